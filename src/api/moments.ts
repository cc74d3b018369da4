import { writtenIn, type Written } from '../../schema/written.ts';
import { orderedId, randomId } from '../device/ids.ts';
import type { ShownMedia, ShownMoment } from '../graphql/records.ts';
import type { MutationInput } from '../graphql/types.ts';
import { sortMoments } from '../lib/momentOrder.ts';
import { momentTitle } from '../lib/momentTitle.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { MainContext } from '../state/main.ts';
import { momentsWithPending, PendingContext, pendingOf } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { getColorEnumfromIndex } from '../theme/pickers.ts';
import { getCurrentIsoDate } from './dates.ts';
import { hasMedia, NO_COLOR, pageOfMoment, type MomentDraft } from './momentPages.ts';
import { keepForVisitor } from './visitors.ts';

type MomentWrite = Parameters<typeof writes.keepTogether>[0][number];
/** All that people write into a moment on its page; its place among the others is given elsewhere. */
type Fields = Required<Pick<MutationInput['createNarevoMoment'], Exclude<Written, 'position'>>>;

/** Whoever has no account yet writes into the journal on their device. */
const keep = (mutations: readonly MomentWrite[]): Promise<ApiResult> =>
  MainContext.get().awsUser ? writes.keepTogether(mutations) : keepForVisitor(mutations);

/** What a record holds of a page. A moment without a title has its writer's name. */
const fieldsOf = (
  { title, description, location, date, colorTheme }: MomentDraft,
  writer: { fullName?: string | null } | null = MainContext.get().awsUser,
) =>
  ({
    title: title.trim() || (writer?.fullName ?? ''),
    description,
    location,
    date: date ?? getCurrentIsoDate(),
    colorTheme: getColorEnumfromIndex(colorTheme ?? NO_COLOR),
  }) satisfies Fields;

/** The writes for a page's new file, which replaces the one that the moment had. */
function mediaWrites(page: MomentDraft, before?: Pick<ShownMedia, 'id' | '_version'>): MomentWrite[] {
  const { id: momentId, path, objectName: filename, fileType } = page;
  if (!hasMedia(page)) {
    if (!before) return [];
    return [{ mutationName: 'deleteMomentMedia', variables: { id: before.id, _version: before._version } }];
  }
  if (!path || !filename || fileType === 'text') return [];
  const file = { momentId, filename, mediatype: fileType, created: getCurrentIsoDate(), aurl: '' };
  if (before) {
    const variables = { id: before.id, _version: before._version, ...file };
    return [{ mutationName: 'updateMomentMedia', variables, path }];
  }
  return [{ mutationName: 'createMomentMedia', variables: { id: randomId(), ...file }, path }];
}

/** The writes that make a moment of every page. */
export function newMoments(storybookId: string, pages: readonly MomentDraft[]): MomentWrite[] {
  const userId = MainContext.get().awsUser?.id ?? '';
  const created = getCurrentIsoDate();
  return pages.flatMap((page, place): MomentWrite[] => {
    // Journals go by date, so of pages with one time each is a little younger than the one before.
    const date = new Date(Date.parse(page.date ?? created) + place).toISOString();
    const fields = { ...fieldsOf(page), date };
    const variables = { id: page.id, storybookId, userId, created, modified: created, published: true, ...fields };
    return [{ mutationName: 'createNarevoMoment', variables }, ...mediaWrites(page)];
  });
}

/**
 * Two tabs may go on with the same draft. The server takes each id once, so what says something else than the moment that
 * the other tab has made of it becomes another one.
 */
function apartFromSaved(storybookId: string, pages: readonly MomentDraft[]): MomentDraft[] {
  const pending = pendingOf(PendingContext.get(), MainContext.get().awsUser?.id);
  const saved = new Map(momentsWithPending(undefined, pending, storybookId).map((moment) => [moment.id, moment]));
  return pages.map((page) => {
    const other = saved.get(page.id);
    const same = other?.title === fieldsOf(page).title && other.description === page.description;
    return !other || same ? page : { ...page, id: orderedId() };
  });
}

/**
 * Makes moments of pages. Resolves once the device has kept all of them with their files, so that nothing can get lost;
 * the way to the server is the same with and without a network.
 */
export const createMoments = (storybookId: string, pages: readonly MomentDraft[]): Promise<ApiResult> =>
  keep(newMoments(storybookId, apartFromSaved(storybookId, pages)));

/** The moments of a template as they begin in somebody's journal: today, in their order. */
export function fromToday(moments: readonly ShownMoment[]): ShownMoment[] {
  const now = Date.now();
  return sortMoments(moments, 'date_asc').map((moment, place) => ({
    ...moment,
    date: new Date(now - moments.length + place).toISOString(),
  }));
}

/**
 * Writes the same moments into a new journal. They share the files that they have; `waiting` is the address of one that
 * only this device has.
 */
export function copyMoments(moments: readonly ShownMoment[], storybookId: string, userId: string): MomentWrite[] {
  const created = getCurrentIsoDate();
  return moments.flatMap((moment): MomentWrite[] => {
    const title = momentTitle(moment, null) || MainContext.get().awsUser?.fullName;
    const id = orderedId();
    const fields = { ...writtenIn(moment), title, created, modified: created };
    return [
      { mutationName: 'createNarevoMoment', variables: { id, storybookId, userId, published: true, ...fields } },
      ...moment.media.map(({ filename, mediatype, waiting }): MomentWrite => ({
        mutationName: 'createMomentMedia',
        variables: { id: randomId(), momentId: id, filename, mediatype, created, aurl: '' },
        ...(waiting && { path: waiting }),
      })),
    ];
  });
}

/** A moment with what this device has written since. Browsers lead forward to a page with what it once began with. */
export function withOwnWrites(moment: ShownMoment): ShownMoment {
  const { media, ...fields } = moment;
  const page = { items: [{ ...fields, media: { items: media, nextToken: null, startedAt: null } }], nextToken: null };
  const pending = pendingOf(PendingContext.get(), MainContext.get().awsUser?.id);
  return momentsWithPending({ ...page, startedAt: Infinity }, pending, moment.storybookId)[0] ?? moment;
}

/** Sends only what differs from `before`, which its writer saw: another device may have changed the rest. */
export async function changeMoment(
  moment: ShownMoment,
  page: MomentDraft,
  before: MomentDraft = pageOfMoment(moment),
): Promise<ApiResult> {
  const { id, _version, storybookId } = moment;
  const fields = fieldsOf(page, moment.narevoUser ?? undefined);
  const changes = Object.fromEntries(
    (Object.keys(fields) as (keyof typeof fields)[])
      .filter((name) => page[name] !== before[name])
      .map((name) => [name, fields[name]]),
  );
  const me = MainContext.get().awsUser;
  const extraParams = JSON.stringify({ updatedBy: me?.id, updatedByName: me?.fullName ?? '' });
  // The journal's name stays with the words: they go back to it as a draft where the moment is gone.
  const variables = { id, _version, storybookId, ...changes, extraParams, modified: getCurrentIsoDate() };
  const seen = 'description' in changes ? { seen: before.description } : {};
  const [medium] = moment.media;
  const all: MomentWrite[] = [
    ...(Object.keys(changes).length ? [{ mutationName: 'updateNarevoMoment' as const, variables, ...seen }] : []),
    ...(medium && page.fileType === before.fileType && !page.path ? [] : mediaWrites(page, medium)),
  ];
  return all.length ? keep(all) : _formatData();
}

export const deleteMoment = ({ id, _version }: ShownMoment): Promise<ApiResult> =>
  keep([{ mutationName: 'deleteNarevoMoment', variables: { id, _version } }]);
