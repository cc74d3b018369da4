import type { OpenJournal } from '../graphql/records.ts';
import type { SignedInUser } from '../state/main.ts';
import { writes, type Write } from '../sync/writes.ts';
import { getCurrentIsoDate } from './dates.ts';
import { randomId } from './ids.ts';
import { storeFileInS3 } from './media.ts';
import { _formatData, type ApiResult } from './records.ts';
import { copyTemplate } from './templates.ts';
import { _createSlug } from './text.ts';
import { visibilityFields, type VisibilityChoice } from './visibility.ts';

export type CoverStyle = 'card' | 'book' | 'cover';

/** What somebody decides about a journal when they make or change it. */
export interface JournalForm {
  title: string;
  description: string;
  /** The newly picked cover, as a list of at most one. */
  files: readonly { path: string; objectName: string }[];
  visibility: VisibilityChoice;
  allowAIPrompts: boolean;
  coverStyle: CoverStyle;
  /** The ids of up to two categories. */
  categories: readonly string[];
}

export const mostCategories = 2;

/** The chosen ones after a press on one of them: two at most, and a third press changes nothing. */
export const toggleCategory = (chosen: readonly string[], id: string): readonly string[] =>
  chosen.includes(id)
    ? chosen.filter((other) => other !== id)
    : chosen.length < mostCategories
      ? [...chosen, id]
      : chosen;

const linkTo = (storybookId: string, categoryId: string): Write<'createNarevoStorybookcategory'> => ({
  mutationName: 'createNarevoStorybookcategory',
  variables: { id: randomId(), storybookId, categoryId, created: getCurrentIsoDate() },
});

const fieldsOf = (form: JournalForm, person: SignedInUser) => ({
  name: form.title.trim(),
  slug: _createSlug(form.title.trim()),
  description: form.description.trim(),
  ...visibilityFields(form.visibility, person),
  allowAIPrompts: form.allowAIPrompts,
  coverStyle: form.coverStyle,
  modified: getCurrentIsoDate(),
});

/** Keeps a new journal on the device, from where it goes to the server. Gives its id. */
export async function createJournalFrom(form: JournalForm, person: SignedInUser): Promise<ApiResult<string>> {
  const id = randomId();
  const [cover] = form.files;
  const fields = fieldsOf(form, person);
  const kept = await writes.keepTogether([
    {
      mutationName: 'createNarevoStorybook',
      variables: {
        ...fields,
        id,
        userId: person.id,
        created: fields.modified,
        arrangement: '',
        commenting: 'true',
        isPublic: false,
        ...(cover && { filename: cover.objectName }),
      },
      ...(cover && { path: cover.path }),
    },
    ...form.categories.map((category) => linkTo(id, category)),
  ]);
  return kept.success ? _formatData(true, id) : kept;
}

/** Sends what the form changes about a journal; a cover that stayed is not uploaded again. */
export function changeJournalFrom(
  journal: OpenJournal,
  form: JournalForm,
  before: JournalForm,
  person: SignedInUser,
): Promise<ApiResult> {
  const [cover] = form.files;
  const { astate, privateStateType, ...fields } = fieldsOf(form, person);
  const links = journal.narevoStorybookcategories?.items ?? [];
  const gone = links.filter(({ _deleted, categoryId }) => !_deleted && !form.categories.includes(categoryId));
  return writes.keepTogether([
    {
      mutationName: 'updateNarevoStorybook',
      variables: {
        ...fields,
        ...(form.visibility !== before.visibility && { astate, privateStateType }),
        id: journal.id,
        _version: journal._version ?? 1,
        ...(cover && { filename: cover.objectName }),
      },
      ...(cover && { path: cover.path }),
    },
    ...gone.map(({ id }): Write<'deleteNarevoStorybookcategory'> => ({
      mutationName: 'deleteNarevoStorybookcategory',
      variables: { id },
    })),
    ...form.categories.filter((id) => !before.categories.includes(id)).map((id) => linkTo(journal.id, id)),
  ]);
}

/** Has the server make the person's own journal of a template. */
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
    ...(filename && { filename }),
  });
  return copied.success ? _formatData(true, copied.data.story.id) : copied;
}
