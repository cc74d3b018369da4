import type { RecordName } from './index.ts';

/**
 * What people hear of within a moment. Nothing travels along: whoever hears it reads again what they see.
 *
 * News either are about a record, and reach everybody who has it open and may read it; then the type of that record
 * stands here. Or they are for a person, and reach all their open apps; then `null` does.
 *
 * A new kind takes three lines: its name here, the records that bring it in `server/live/sources.ts` (or, where nothing
 * of it is a record, `tellPeople(tx, 'chat', members, channelId)` beside the write), and `useNews('chat', (channelId) => …)`
 * in the app.
 */
export const newsKinds = {
  /** A journal, its moments, and what people say and like about them. */
  journal: 'NarevoStorybook',
  /** The comments on a moment. */
  comments: 'NarevoMoment',
  /** The assistant's ideas for a journal. */
  prompts: 'NarevoStorybook',
  notifications: null,
  /** The person's own journals, on their other devices. */
  own: null,
  /** Journals that others share with the person, and ("published") new public ones of people whom they follow. */
  shared: null,
  /** A team that the person is in: its members, roles, groups and journals. */
  teams: null,
  /** The conversations that the person is in, and who else is in them. Messages come by themselves, as records. */
  chats: null,
} as const satisfies Record<string, RecordName | null>;

export type NewsKind = keyof typeof newsKinds;
export const isNewsKind = (name: unknown): name is NewsKind =>
  typeof name === 'string' && Object.hasOwn(newsKinds, name);
