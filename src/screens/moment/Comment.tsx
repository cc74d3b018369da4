import { Comments } from '../../components/comments/Comments.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useEscape } from '../../device/escape';
import { useParams } from '../../navigation/navigation.ts';

/** The comments of a moment as a page of their own. */
export default function Comment() {
  const { momentId } = useParams('Comment');
  useEscape(goBack);
  return (
    <Screen header={<></>}>
      <Comments momentId={momentId} onClose={goBack} />
    </Screen>
  );
}
