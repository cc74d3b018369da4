import { fillText } from '../i18n/fillText.ts';
import { Strings } from '../i18n/index.ts';
import { alert } from '../messages/questions.ts';
import { wordsOf } from '../richtext/parse.ts';

/** Words that are typed again in no time. */
const few = 5;

type Written = Partial<Record<'name' | 'title' | 'description' | 'objectName', string | null>>;

/** What somebody has written into a form, whose lists hold pages, moments or files of their own. */
export const textsIn = (fields: object): string[] => {
  const { name, title, description } = fields as Written;
  const own = [name, title, description].flatMap((text) => (text ? wordsOf(text).trim() || [] : []));
  const lists = Object.values(fields).filter((value) => Array.isArray(value)) as object[][];
  return [...own, ...lists.flat().flatMap((entry) => (typeof entry === 'object' ? textsIn(entry) : []))];
};

const hasFiles = (fields: object): boolean =>
  Boolean((fields as Written).objectName) ||
  Object.values(fields).some(
    (value) => Array.isArray(value) && value.some((one) => Object(one) === one && hasFiles(one as object)),
  );

/** Makes sure that somebody wants to throw away what a form holds, unless that is next to nothing. */
export async function askToDiscard(fields: object): Promise<boolean> {
  const words = textsIn(fields).join(' ').split(/\s+/).filter(Boolean);
  return (words.length <= few && !hasFiles(fields)) || askToThrowAway();
}

/** The same for what is always worth a question. */
export const askToThrowAway = async (message = Strings.discardNote): Promise<boolean> =>
  (await alert({
    title: Strings.discardTitle,
    message,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.discard, value: true, style: 'destructive' },
    ],
  })) === true;

/** The same for the journal of a visitor, which is nowhere but on this device. `why` says what ends it, where that is news. */
export const askToEndJournal = ({ name }: Pick<Written, 'name'>, why?: string): Promise<boolean> =>
  askToThrowAway([why, fillText(Strings.discardJournal, { _name: name ?? '' })].filter(Boolean).join('\n'));
