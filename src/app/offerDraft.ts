import { alert } from '../components/alerts/questions.ts';
import { isHeld } from '../device/exclusively.ts';
import { Strings } from '../i18n/index.ts';
import { openPlace } from '../navigation/navigation.ts';
import { wordsOf } from '../richtext/parse.ts';
import { MainContext } from '../state/main.ts';
import { draftsOf, dropDraft, holdName, type Draft } from '../sync/drafts.ts';

const longest = 80;

/** How a draft begins, by which its writer knows it. */
function beginningOf({ fields }: Draft): string {
  const texts = Object.values(fields)
    .flatMap((value: string | { title: string; description: string }[]) =>
      Array.isArray(value) ? value.flatMap(({ title, description }) => [title, description]) : [value],
    )
    .filter((value) => typeof value === 'string');
  const words = texts.map((text) => wordsOf(text).trim()).find(Boolean) ?? '';
  return words.length > longest ? `${words.slice(0, longest)}…` : words;
}

/** Asks whether the person wants to go on with what they began last, unless it is open in some tab. */
export async function offerDraft(): Promise<void> {
  for (const draft of draftsOf(MainContext.get().awsUser?.id)) {
    if (!draft.pages.length || (await isHeld(holdName(draft)))) continue;
    const answer = await alert<'continue' | 'discard'>({
      title: Strings.draftFound,
      message: beginningOf(draft) || Strings.draftHint,
      cancelable: true,
      buttons: [
        { text: Strings.discard, value: 'discard', style: 'destructive' },
        { text: Strings.continue, value: 'continue' },
      ],
    });
    if (answer === 'continue') draft.pages.forEach(openPlace);
    if (answer === 'discard') dropDraft(draft);
    return;
  }
}
