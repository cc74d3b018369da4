import { Screen } from '../../components/screen/Screen.tsx';
import { useParams } from '../../navigation/navigation.ts';
import { Preview } from './Preview.tsx';

/** The journal that somebody makes with the assistant, as it is now. */
export default function PreviewPage() {
  const { storyDetail } = useParams('PreviewPage');
  return (
    <Screen header={null}>
      <Preview journal={storyDetail} />
    </Screen>
  );
}
