import { Hosts } from '../components/alerts/Hosts.tsx';
import { PollingModal } from '../components/ebooks/PollingModal.tsx';
import { NoInternetModal } from '../components/notices/NoInternetModal.tsx';
import { AuthHost } from '../screens/auth/AuthHost.tsx';

/** What can lie over every page. It comes once the first page is there. */
export default function Extras() {
  return (
    <>
      <NoInternetModal />
      <PollingModal />
      <AuthHost />
      <Hosts />
    </>
  );
}
