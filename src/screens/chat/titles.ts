import { useHidden } from '../../api/blocks.ts';
import { useStrings } from '../../i18n/index.ts';
import { isOfTwo, otherOf, type Conversation } from '../../lib/conversations.ts';
import { useMain } from '../../state/main.ts';

export interface Title {
  name: string;
  /** The stored picture. */
  picture: string | null | undefined;
  /** The address of a journal's cover, or of its first photo. */
  source?: string | null | undefined;
  /** With whom it is, where it is of two people. */
  other?: string | null | undefined;
}

/** Two people see each other's name and picture as they are today; a picture only while neither has blocked the other. */
export function useTitles(): (conversation: Conversation) => Title {
  const me = useMain(({ awsUser }) => awsUser?.id);
  const { formerMember } = useStrings();
  const isHidden = useHidden();
  return (conversation) => {
    const { name, profilePic, user1Id, user2Id, narevoStorybook } = conversation;
    if (!isOfTwo(conversation))
      return { name: name ?? '', picture: profilePic, source: narevoStorybook?.signedImage?.smallImage };
    const person = otherOf(conversation, me);
    const other = user1Id === me ? user2Id : user1Id;
    return {
      name: person?.fullName || formerMember,
      picture: isHidden(other ?? '') ? null : person?.profilePic,
      other,
    };
  };
}
