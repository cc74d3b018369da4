import { expect, test, type BrowserContext, type Page } from '@playwright/test';

import { journalKinds, people, rightsIn, type JournalKind, type Visiting } from '../server/testing/journalRights.ts';
import { signUp } from './account.ts';
import { write } from './records.ts';

const moment = 'First snow';

/** The owner's journals, each with one moment, as the table of rights describes them. */
async function makeJournals({ request }: BrowserContext, teamId: string, ids: Record<Visiting, string>) {
  const userId = ids.owner;
  const states = {
    friends: { astate: 'private', privateStateType: 'private_friends' },
    team: { astate: 'team' },
    public: { astate: 'public' },
  };
  const made: Partial<Record<JournalKind, string>> = {};
  for (const [kind, state] of Object.entries(states)) {
    const storybookId = await write(request, 'createNarevoStorybook', { userId, name: `Winter for ${kind}`, ...state });
    await write(request, 'createNarevoMoment', { storybookId, userId, title: moment, published: true });
    const storybookContributors = 'allow_all_members';
    await write(request, 'createNarevoTeamStorybooks', { teamId, storybookId, groupId: teamId, storybookContributors });
    for (const [who, permission] of [
      ['editor', 'edit_storybook'],
      ['contributor', 'write_book'],
      ['reader', 'read_storybook'],
    ] as const) {
      const share = { storybookId, shareFromUserID: userId, shareToUserID: ids[who], permission };
      await write(request, 'createNarevoStorybookSharesAndInvites', share);
    }
    made[kind as JournalKind] = storybookId;
  }
  return { ...made, template: 'template-school-year' } as Record<JournalKind, string>;
}

/** Opens a journal and compares what is offered with the letters of the table. */
async function follows(page: Page, kind: JournalKind, id: string, who: Visiting) {
  const rights = rightsIn(kind, who);
  const offers = (name: string, right: boolean) =>
    expect(page.getByRole('button', { name, exact: true }), `${who}, ${kind}: ${name}`).toHaveCount(right ? 1 : 0);

  await page.goto(`/journals/${id}`);
  if (who === 'visitor' && !rights) {
    // The slides for newcomers, or the templates.
    await expect(page.getByRole('heading').first()).toBeVisible();
    return expect(page.getByText('Winter for')).toHaveCount(0);
  }
  if (!rights) {
    const instead = page.getByRole('button', { name: 'Request Read' });
    await expect(instead.or(page.getByText('no longer available'))).toBeVisible();
    return expect(page.getByRole('article')).toHaveCount(0);
  }
  await expect(page.getByRole('article').first(), `${who} reads a journal for ${kind}`).toBeVisible();
  await expect(page.getByTestId('addMoment')).toHaveCount(rights.includes('M') ? 1 : 0);
  for (const name of ['Background', 'Arrange']) await offers(name, rights.includes('E'));
  await offers('More options', !rights.includes('E'));
  await offers('Use Template', kind === 'template');
  if (kind !== 'team') await offers('Contribute', !rights.includes('M') && kind !== 'template' && who !== 'visitor');
  if (!rights.includes('E')) return;
  await page.getByRole('button', { name: 'Edit', exact: true }).first().click();
  await expect(page.getByText('Editing journal')).toBeVisible();
  await offers('Delete Journal', rights.includes('D'));
}

test('a journal offers everybody what they may do in it', async ({ browser, baseURL }) => {
  const contexts = new Map<Visiting, BrowserContext>();
  const ids = {} as Record<Visiting, string>;
  let teamId = '';
  for (const who of people) {
    const context = await browser.newContext({ baseURL: baseURL!, locale: 'en-US' });
    contexts.set(who, context);
    const team = { teamId, by: contexts.get('owner')!.request };
    if (who !== 'visitor') ids[who] = (await signUp(context.request, who, who === 'member' ? team : undefined)).id;
    if (who === 'owner')
      teamId = await write(context.request, 'createNarevoTeam', {
        createdByUserId: ids.owner,
        teamMemberVisibility: 'visible_all',
      });
  }
  const journals = await makeJournals(contexts.get('owner')!, teamId, ids);
  // The template belongs to nobody here.
  const concerns = (kind: JournalKind, who: Visiting) => kind !== 'template' || ['stranger', 'visitor'].includes(who);
  for (const who of people) {
    const page = await contexts.get(who)!.newPage();
    for (const kind of journalKinds.filter((kind) => concerns(kind, who)))
      await follows(page, kind, journals[kind], who);
    await page.close();
  }
});
