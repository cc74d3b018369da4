import { useEffect } from 'react';

import { appSheet, appSheets } from '../components/alerts/appSheets.tsx';
import { Hosts } from '../components/alerts/Hosts.tsx';
import { PollingModal } from '../components/ebooks/PollingModal.tsx';
import { NoInternetModal } from '../components/notices/NoInternetModal.tsx';
import { authSheets, resumeSigningIn } from '../screens/auth/sheets.ts';
import { useMain } from '../state/main.ts';

const useOfflineNote = () => useMain(({ manualNetState }) => !manualNetState);
appSheets.dispatch([appSheet(useOfflineNote, NoInternetModal), ...authSheets]);

/** What can lie over every page. It comes once the first page is there. */
export default function Extras() {
  useEffect(resumeSigningIn, []);
  return (
    <>
      <PollingModal />
      <Hosts />
    </>
  );
}
