import { randomId } from '../device/ids.ts';
import type { OpenJournal } from '../graphql/records.ts';
import type { ShownMoment } from '../graphql/records.ts';
import { PRIVATE_STATE } from '../lib/constants.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { _createSlug } from '../lib/text.ts';
import type { SignedInUser } from '../state/main.ts';
import { writes, type Write } from '../sync/writes.ts';
import { coverStyleOf, type CoverStyle } from '../theme/sheets/Book.ts';
import { getCurrentIsoDate } from './dates.ts';
import { storeFileInS3 } from './media.ts';
import type { MomentDraft } from './momentPages.ts';
import { copyMoments, newMoments } from './moments.ts';
import { copyTemplate } from './templates.ts';
import { visibilityFields, type VisibilityChoice } from './visibility.ts';

/** What somebody decides about a journal when they make or change it. */
export interface JournalForm {
  title: string;
  description: string;
  /** The newly picked cover, as a list of at most one. */
  files: readonly { path: string; objectName: string }[];
  /** The cover that it had is taken away. */
  uncovered: boolean;
  visibility: VisibilityChoice;
  /** For a team's journal: the team, and one of its sub-groups. */
  teamId: string | null;
  groupId: string | null;
  /** The other members of the team add moments without asking. */
  openToMembers: boolean;
  allowAIPrompts: boolean;
  coverStyle: CoverStyle;
  /** The ids of up to two categories. */
  categories: readonly string[];
  /** What a new journal begins with, if it was written already. */
  moments: readonly MomentDraft[];
}

export const mostCategories = 2;

/** The chosen ones after a press on one of them: two at most, and a third press changes nothing. */
export const toggleCategory = (chosen: readonly string[], id: string): readonly string[] =>
  chosen.includes(id)
    ? chosen.filter((other) => other !== id)
    : chosen.length < mostCategories
      ? [...chosen, id]
      : chosen;

type Link = { _deleted?: boolean | null };
type Linked<Item> = { items: readonly (Item & Link)[] } | null;

/** What the form takes over from a journal. */
interface Begun {
  name?: string | null;
  description?: string | null;
  astate?: string | null;
  privateStateType?: string | null;
  allowAIPrompts?: boolean | null;
  coverStyle?: string | null;
  narevoStorybookcategories?: Linked<{ categoryId?: string | null }>;
  narevoTeamStorybooks?: Linked<{
    teamId?: string | null;
    groupId?: string | null;
    storybookContributors?: string | null;
  }>;
}

const live = <Item extends Link>(list: { items: readonly Item[] } | null | undefined): Item[] =>
  (list?.items ?? []).filter(({ _deleted }) => !_deleted);

const choiceOf = ({ astate, privateStateType }: Begun): VisibilityChoice => {
  if (astate?.startsWith('public')) return 'public';
  if (astate === 'team') return 'team';
  return privateStateType === PRIVATE_STATE.friends ? 'friends' : 'private';
};

/** What the form begins with: a journal as it is, or a new one. */
export function formOf(journal: Begun = {}): JournalForm {
  const categories = live(journal.narevoStorybookcategories).flatMap(({ categoryId }) => categoryId ?? []);
  const [team] = live(journal.narevoTeamStorybooks);
  return {
    title: journal.name ?? '',
    description: journal.description ?? '',
    files: [],
    uncovered: false,
    visibility: choiceOf(journal),
    teamId: team?.teamId ?? null,
    groupId: team?.groupId ?? null,
    openToMembers: team?.storybookContributors === contributors(true),
    allowAIPrompts: journal.allowAIPrompts ?? true,
    coverStyle: coverStyleOf(journal.coverStyle),
    categories: [...new Set(categories)].slice(0, mostCategories),
    moments: [],
  };
}

const contributors = (open: boolean) => (open ? 'allow_all_members' : 'allow_contribute_request');

const linkTo = (storybookId: string, categoryId: string): Write<'createNarevoStorybookcategory'> => ({
  mutationName: 'createNarevoStorybookcategory',
  variables: { id: randomId(), storybookId, categoryId, created: getCurrentIsoDate() },
});

const fieldsOf = (form: JournalForm) => ({
  name: form.title.trim(),
  slug: _createSlug(form.title.trim()),
  description: form.description.trim(),
  allowAIPrompts: form.allowAIPrompts,
  coverStyle: form.coverStyle,
});

/** What a journal is made from, beside what the form says. */
export interface Source {
  filename?: string | null;
  arrangement?: string | null;
  moments: readonly ShownMoment[];
}

/**
 * Keeps a new journal on the device, from where it goes to the server, and gives its id. Made `from` a template, it
 * begins with that one's cover and moments.
 */
export async function createJournalFrom(
  form: JournalForm,
  person: SignedInUser,
  from?: Source,
): Promise<ApiResult<string>> {
  const id = randomId();
  const now = getCurrentIsoDate();
  const [cover] = form.files;
  const visibility = visibilityFields(form.visibility, person);
  // What children write belongs to their team.
  const astate = person.acccountType === 'child' ? 'team' : visibility.astate;
  const kept = await writes.keepTogether([
    {
      mutationName: 'createNarevoStorybook',
      variables: {
        ...fieldsOf(form),
        ...visibility,
        astate,
        id,
        userId: person.id,
        created: now,
        modified: now,
        arrangement: from?.arrangement ?? '',
        commenting: 'true',
        isPublic: false,
        filename: cover?.objectName ?? (form.uncovered ? null : from?.filename),
        ...(from && { isCreatedFromTemplate: true }),
      },
      ...(cover && { path: cover.path }),
    },
    ...form.categories.map((category) => linkTo(id, category)),
    ...(astate === 'team' && form.teamId ? [linkToTeam(id, form, form.teamId, person)] : []),
    ...copyMoments(from?.moments ?? [], id, person.id),
    ...newMoments(id, form.moments),
  ]);
  return kept.success ? _formatData(true, id) : kept;
}

function linkToTeam(
  storybookId: string,
  { groupId, openToMembers }: JournalForm,
  teamId: string,
  { acccountType }: SignedInUser,
): Write<'createNarevoTeamStorybooks'> {
  const now = getCurrentIsoDate();
  const variables = {
    id: randomId(),
    storybookId,
    teamId,
    // The team's own id stands for all of it. What a child writes lies in its own sub-group: where this device doesn't
    // know that one yet, the server does.
    groupId: groupId ?? (acccountType === 'child' ? null : teamId),
    storybookContributors: contributors(openToMembers),
    created: now,
    modified: now,
  };
  return { mutationName: 'createNarevoTeamStorybooks', variables };
}

/** Sends what the form changes about a journal, and nothing else: somebody may have changed the rest meanwhile. */
export function changeJournalFrom(
  journal: OpenJournal,
  form: JournalForm,
  before: JournalForm,
  person: SignedInUser,
  former: { letBackIn?: boolean } = {},
): Promise<ApiResult> {
  const [cover] = form.files;
  const old = fieldsOf(before);
  const changes = Object.fromEntries(
    Object.entries(fieldsOf(form)).filter(([name, value]) => value !== old[name as keyof typeof old]),
  );
  const gone = live(journal.narevoStorybookcategories).filter(
    // One that the form didn't show has come since.
    ({ categoryId }) => before.categories.includes(categoryId) && !form.categories.includes(categoryId),
  );
  const [team] = live(journal.narevoTeamStorybooks);
  return writes.keepTogether([
    {
      mutationName: 'updateNarevoStorybook',
      variables: {
        ...changes,
        ...(form.visibility !== before.visibility && visibilityFields(form.visibility, person)),
        ...former,
        ...(form.uncovered && { filename: null }),
        ...(cover && { filename: cover.objectName }),
        id: journal.id,
        _version: journal._version ?? 1,
        modified: getCurrentIsoDate(),
      },
      ...(cover && { path: cover.path }),
    },
    ...gone.map(({ id }): Write<'deleteNarevoStorybookcategory'> => ({
      mutationName: 'deleteNarevoStorybookcategory',
      variables: { id },
    })),
    ...form.categories.filter((id) => !before.categories.includes(id)).map((id) => linkTo(journal.id, id)),
    ...(team && form.openToMembers !== before.openToMembers
      ? [
          {
            mutationName: 'updateNarevoTeamStorybooks',
            variables: { id: team.id, storybookContributors: contributors(form.openToMembers) },
          } satisfies Write<'updateNarevoTeamStorybooks'>,
        ]
      : []),
  ]);
}

/** Has the server make the person's own journal of a template of which this device hasn't read every moment. */
export async function copyTemplateAs(
  template: string,
  form: JournalForm,
  person: SignedInUser,
): Promise<ApiResult<string>> {
  const [cover] = form.files;
  const filename = cover && (await storeFileInS3(cover.path, cover.objectName));
  if (cover && !filename) return _formatData(false, 'offline');
  const id = randomId();
  const copied = await copyTemplate(template, person.id, {
    id,
    name: form.title.trim(),
    description: form.description.trim(),
    coverStyle: form.coverStyle,
    categories: form.categories,
    ...(filename && { filename }),
  });
  return copied.success ? _formatData(true, copied.data.story.id) : copied;
}
