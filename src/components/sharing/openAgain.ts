import { changeJournal } from '../../api/journals.ts';
import { holdersNow, type Holder } from '../../api/shares.ts';
import { refreshLists } from '../../cloud/refresh.ts';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { PRIVATE_STATE, TEMP_ROLES } from '../../lib/constants.ts';
import { alert } from '../../messages/questions.ts';

interface Closed {
  id: string;
  astate?: string | null;
  privateStateType?: string | null;
  _version?: number | null;
}

/** Whether a journal is for its owner's eyes only. */
export const isClosed = ({ astate, privateStateType }: Closed) =>
  (astate === 'private' || astate === TEMP_ROLES.PRIVATE) && privateStateType !== PRIVATE_STATE.friends;

const mostNamed = 5;
const nameOf = ({ person, share }: Holder) => share.shareToUser?.fullName || share.sharedToFullName || person;

/**
 * Asks whether whoever had access to a journal before it was closed is to have it again, now that it opens. Gives what the
 * change of the journal says about them; nothing when the person would rather leave it as it is.
 */
export async function askWhoReturns(
  journal: Closed,
  decided: readonly string[] = [],
  holders?: ReturnType<typeof holdersNow>,
): Promise<{ letBackIn?: boolean } | undefined> {
  if (!isClosed(journal)) return {};
  const former = (await (holders ?? holdersNow(journal.id)))?.filter(({ person }) => !decided.includes(person));
  if (former?.length === 0) return { letBackIn: false };
  const names = former?.slice(0, mostNamed).map(nameOf).join(', ');
  const more = (former?.length ?? 0) > mostNamed ? '…' : '';
  const letBackIn = await alert<boolean>({
    title: Strings.letBackInTitle,
    message: names ? fillText(Strings.letBackIn, { '{names}': names + more }) : Strings.letBackInUnknown,
    cancelable: true,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.keepThemOut, value: false },
      { text: Strings.letThemIn, value: true },
    ],
  });
  return letBackIn === undefined ? undefined : { letBackIn };
}

/** Shows a closed journal to friends again; `former` says what becomes of those who had access before. */
export async function reopen({ id, _version }: Closed, former: { letBackIn?: boolean }): Promise<void> {
  await changeJournal({ id, _version: _version ?? 1 }, { privateStateType: PRIVATE_STATE.friends, ...former });
  // Those who stay out are no longer among the people with access.
  refreshLists();
}

/** Opens a closed journal to the people and links that come next. False when it stays closed. Nobody asks about those who are `decided` on. */
export async function openAgain(journal: Closed, decided?: readonly string[]): Promise<boolean> {
  if (!isClosed(journal)) return true;
  const answer = await askWhoReturns(journal, decided);
  if (!answer) return false;
  await reopen(journal, answer);
  return true;
}
