import { orderedId } from '../device/ids.ts';
import type { PhotoFacts } from '../device/photoTags.ts';
import { momentTitle } from '../lib/momentTitle.ts';
import { htmlOf, wordsOf } from '../richtext/parse.ts';
import { MainContext } from '../state/main.ts';
import { getIndexFromColorEnum } from '../theme/pickers.ts';

/** A photo, video or recording of this device that belongs to a page. */
export interface PickedFile {
  /** Where it lies on this device. */
  path: string;
  /** The name under which it is stored, drawn when it was picked. */
  objectName: string;
  mediatype: 'image' | 'video' | 'sound';
  /** How long a new recording is, as its recorder showed it. */
  duration?: string;
}

/** One page of the editor. Each becomes a moment of its own. */
export interface MomentDraft {
  id: string;
  title: string;
  description: string;
  location: string;
  /** The place of its colour in the list; without one it has the theme's own ground. */
  colorTheme: number | null;
  /** Where its photo was taken, until that has a name. */
  place?: PhotoFacts['place'];
  /** When it happened; without a date it is happening now. */
  date: string | null;
  /** When its photo was taken, if that is why it has this date. */
  taken?: string;
  fileType: 'text' | PickedFile['mediatype'];
  /** Both are null without a new file. A saved moment that is changed still has its own then, unless it is a "text". */
  path: string | null;
  objectName: string | null;
  duration?: string | undefined;
}

/** Stands for the theme's own ground, in the list of colours and in records. */
export const NO_COLOR = 11;

export const newPage = (fields: Partial<MomentDraft> = {}): MomentDraft => ({
  id: orderedId(),
  title: '',
  description: '',
  location: '',
  colorTheme: null,
  date: null,
  fileType: 'text',
  path: null,
  objectName: null,
  ...fields,
});

/** A place that nobody has a name for, to a kilometre, since others read where somebody lives: "48.86° N, 2.35° E". */
export const positionText = ({ latitude, longitude }: NonNullable<PhotoFacts['place']>): string =>
  [
    [latitude, 'N', 'S'],
    [longitude, 'E', 'W'],
  ]
    .map(([value, above, below]) => `${Math.abs(Number(value)).toFixed(2)}° ${Number(value) < 0 ? below : above}`)
    .join(', ');

/** A page for a file that was just picked, with what the camera knew. */
export const pageOf = (
  { path, objectName, mediatype, duration }: PickedFile,
  { date, place }: PhotoFacts = {},
): MomentDraft =>
  newPage({
    path,
    objectName,
    fileType: mediatype,
    duration,
    date: date ?? null,
    ...(date && { taken: date }),
    ...(place && { place, location: positionText(place) }),
  });

/** A page with the words that were read from a photographed one. */
export const pageOfText = (text: string): MomentDraft => newPage({ description: htmlOf(text) });

interface Saved {
  id: string;
  title?: string | null;
  narevoUser: { fullName?: string | null } | null | undefined;
  description?: string | null;
  location?: string | null;
  colorTheme?: string | null;
  date?: string | null;
  media: readonly { mediatype?: string | null }[];
}

/** The page on which a saved moment is changed. */
export function pageOfMoment(moment: Saved): MomentDraft {
  const { id, description, location, colorTheme, date, media } = moment;
  const kind = media[0]?.mediatype;
  return {
    id,
    title: momentTitle(moment, MainContext.get().awsUser),
    description: description ?? '',
    location: location ?? '',
    colorTheme: getIndexFromColorEnum(colorTheme),
    date: date ?? null,
    fileType: kind === 'image' || kind === 'video' ? kind : kind ? 'sound' : 'text',
    path: null,
    objectName: null,
  };
}

export const hasMedia = ({ fileType }: MomentDraft): boolean => fileType !== 'text';
const hasWords = ({ title, description }: MomentDraft) => Boolean(title || description);

/** Whether leaving it behind would lose something. */
export const isWorthKeeping = (page: MomentDraft): boolean =>
  hasMedia(page) || Boolean(page.title.trim() || wordsOf(page.description).trim());

/** What another page brings joins what somebody has written already. */
const joined = (page: MomentDraft, added: MomentDraft): MomentDraft => ({
  ...page,
  title: page.title || added.title,
  description: page.description + added.description,
  location: added.location || page.location,
  ...(added.place && { place: added.place }),
  date: page.date ?? added.date,
  ...(!page.date && added.taken && { taken: added.taken }),
  ...(hasMedia(added) && mediaOf(added)),
});

const mediaOf = ({ path, objectName, fileType, duration }: MomentDraft) => ({ path, objectName, fileType, duration });

/** Puts new pages behind those that are there. The first one fills the only page if that has no picture yet. */
export function addPages(pages: readonly MomentDraft[], added: readonly MomentDraft[]): MomentDraft[] {
  const [only, another] = pages;
  const [first, ...others] = added;
  if (!first || !only || another || hasMedia(only)) return [...pages, ...added];
  return [joined(only, first), ...others];
}

type Taken = Pick<MomentDraft, 'location' | 'place' | 'date' | 'taken'>;

/** Where and when a photo was taken goes with it, and those of the next one come. A date that somebody chose stays. */
function retaken({ place: _, taken: before, ...page }: MomentDraft, { location, place, date, taken }: Taken) {
  const chosen = page.date === before ? null : page.date;
  return { ...page, location, ...(place && { place }), date: chosen ?? date, ...(!chosen && taken && { taken }) };
}

/** The photo, video or recording of `added` in place of the one that a page had. */
export const replaceMedia = (pages: readonly MomentDraft[], id: string, added: MomentDraft): MomentDraft[] =>
  pages.map((page) => (page.id === id ? { ...retaken(page, added), ...mediaOf(added) } : page));

/** The same picture, turned or cut. */
export const redraw = (pages: readonly MomentDraft[], id: string, file: PickedFile): MomentDraft[] =>
  pages.map((page) => (page.id === id ? { ...page, ...mediaOf(pageOf(file)) } : page));

/** Takes the picture off a page. Of several, a page without words goes with it. */
export function removeMedia(pages: readonly MomentDraft[], id: string): MomentDraft[] {
  const page = pages.find((one) => one.id === id);
  if (pages.length > 1 && page && !hasWords(page)) return pages.filter((one) => one !== page);
  const none = { fileType: 'text', path: null, objectName: null } as const;
  return pages.map((one) => (one === page ? { ...retaken(one, { location: '', date: null }), ...none } : one));
}
