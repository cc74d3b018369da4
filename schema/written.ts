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

export const writtenFields = Object.keys(written);
