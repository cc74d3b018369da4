import { asGuest, keptTemplates } from '../api/templates.ts';
import { isHeld } from '../device/lock.ts';
import { cameByLink, recall, remember } from '../device/tabMemory';
import { Strings } from '../i18n/index.ts';
import { alert } from '../messages/questions.ts';
import { addressOf } from '../navigation/addresses.ts';
import { arrived } from '../navigation/arrivals.ts';
import { openPages, openPlace, type Place } from '../navigation/navigation.ts';
import { routes } from '../navigation/routes.ts';
import { MainContext } from '../state/main.ts';
import { SearchContext, searchReducer } from '../state/search.ts';
import { askToDiscard, askToEndJournal, textsIn } from './discarding.ts';
import { draftsOf, dropDraft, holdName, type Draft } from './drafts.ts';

const longest = 80;

/** How a draft begins, by which its writer knows it. */
function beginningOf({ fields }: Draft): string {
  const [words = ''] = textsIn(fields);
  return words.length > longest ? `${words.slice(0, longest)}…` : words;
}

const askToContinue = (message: string, cancelable: boolean) =>
  alert<'continue' | 'discard'>({
    title: Strings.draftFound,
    message,
    cancelable,
    buttons: [
      { text: Strings.discard, value: 'discard', style: 'destructive' },
      { text: Strings.continue, value: 'continue' },
    ],
  });

/** Opens the last of these pages above those before it, and of those only what isn't open yet. */
function openAbove(pages: readonly Place[]): void {
  const address = ({ name, params }: Place) => addressOf(name, params);
  const open = openPages().map(address);
  pages.slice(pages.slice(0, -1).findLastIndex((page) => open.includes(address(page))) + 1).forEach(openPlace);
}

/** What somebody has closed the question about. As long as the tab stays, and the draft, they have heard it. */
const PASSED = 'passed drafts';
const asPassed = (draft: Draft) => `${holdName(draft)} ${JSON.stringify(draft.fields).length}`;

/**
 * Asks whether the person wants to go on with what they began last, unless it is open in some tab. What has `just` become
 * a draft concerns them wherever they are.
 */
export async function offerDraft(just = false): Promise<'continue' | 'discard' | undefined> {
  // Visitors begin on one of the ways in, which is open already.
  const isAbove = ({ name }: Place) => !('open' in routes[name]);
  // Whoever follows a link wants to see where it leads.
  if (!just && cameByLink() && openPages().some(isAbove)) return undefined;
  const passed = recall<string[]>(PASSED) ?? [];
  for (const draft of draftsOf(MainContext.get().awsUser?.id ?? '')) {
    if (!draft.pages.length || passed.includes(asPassed(draft)) || (await isHeld(holdName(draft)))) continue;
    const answer = await askToContinue(beginningOf(draft) || Strings.draftHint, true);
    if (answer === 'continue') openAbove(draft.pages.filter(isAbove));
    if (answer === 'discard' && (await askToDiscard(draft.fields))) dropDraft(draft);
    if (!answer) remember(PASSED, [...passed, asPassed(draft)]);
    return answer;
  }
  return undefined;
}

/** A reload opens the templates twice, one in the place of the other, and both ask. */
let offering: Promise<void> | undefined;

/**
 * The same for a visitor. What they made of a template is on this device alone, and the next one would replace it. False if
 * it has to wait: nobody is led away from signing up, which would keep it for good.
 */
export async function offerVisitorsJournal(): Promise<boolean> {
  await arrived();
  const pages = openPages();
  // After a reload it is open already.
  if (pages.some(({ name }) => name === 'NewStoryDetailsContainer')) return true;
  if (pages.at(-1)?.name !== 'LandingPage') return false;
  await (offering ??= offerJournal().finally(() => (offering = undefined)));
  return true;
}

async function offerJournal(): Promise<void> {
  if ((await offerDraft()) === 'continue') return;
  const { guestStories: journal } = SearchContext.get();
  const template = journal && (await keptTemplates()).find(({ id }) => id === journal.id);
  if (!template) return;
  while ((await askToContinue(journal.name ?? Strings.draftHint, false)) !== 'continue')
    if (await askToEndJournal(journal)) return searchReducer({ type: 'SET_GUEST_STORIES', guestStories: null });
  openPlace({ name: 'NewStoryDetailsContainer', params: asGuest(template) });
}
