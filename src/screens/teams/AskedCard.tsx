/*
 * Draws the card of somebody whose answer is still open, and withdraws the question from the
 * card's menu after a confirmation. Only a failure is shown; success needs no step here.
 */
import { withdraw, type Asked } from '../../api/teamPeople.ts';
import type { Group } from '../../graphql/records.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { askToDelete } from '../../messages/askToDelete.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { ProfileCard } from './ProfileCard.tsx';
import { nameOfRole } from './roleName.ts';

/** Somebody who has been asked to be in a team and hasn't answered yet. The question can be taken back. */
export function AskedCard({ person, groups }: { person: Asked; groups: readonly Group[] }) {
  const texts = useStrings();
  const { narevoUser, emailOrPhone, roleId } = person;
  // Falls back to the address or number that was asked when there is no account name. Only null
  // and undefined are passed over, so an empty name stays empty.
  const fullName = narevoUser?.fullName ?? emailOrPhone ?? '';
  const takeBack = async () => {
    if (!(await askToDelete(texts.delete, fillText(texts.removeFromTeam, { '{_}': fullName })))) return;
    const taken = await withdraw(person);
    if (!taken.success) showFailure(taken.error);
  };
  return (
    <ProfileCard
      person={{ profilePic: null, ...narevoUser, fullName }}
      role={nameOfRole(texts, roleId)}
      groups={groups}
      onMenu={takeBack}
    />
  );
}
