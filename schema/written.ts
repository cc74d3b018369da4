/**
 * What people write into a moment. A field that stands here is in every copy, in drafts made of a refused moment, and on
 * public pages.
 */
export const written = {
  title: 'String',
  description: 'String',
  location: 'String',
  date: 'Time',
  colorTheme: 'String',
  /** The place in an order made by hand, from 1. */
  position: 'Float',
} as const;

export type Written = keyof typeof written;
export const writtenFields = Object.keys(written) as Written[];

/** What stands in a moment by its writer's hand, without the rest of the record. */
export const writtenIn = <Moment extends { [Name in Written]: unknown }>(moment: Moment): Pick<Moment, Written> =>
  Object.fromEntries(writtenFields.map((name) => [name, moment[name]])) as Pick<Moment, Written>;
