import { CreateMoment } from '../../components/capture/CreateMoment.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { replaceWith, useParams } from '../../navigation/navigation.ts';

/** Asks how a new moment begins. */
export default function NewMoment() {
  const { storyId } = useParams('CreateMoment');
  const { addMoment } = useStrings();
  return (
    <Screen scrolls title={addMoment}>
      <CreateMoment
        storyId={storyId}
        onPages={(momentsArray) => replaceWith('ManageMoment', { storyId, momentsArray })}
      />
    </Screen>
  );
}
