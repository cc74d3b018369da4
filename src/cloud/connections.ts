import type { Reference } from '@apollo/client/core';

/** A list of records as the cache holds it. */
export interface Connection {
  __typename?: string;
  items?: Reference[];
  nextToken?: string | null;
}

export const isListOf = (value: unknown, record: string): value is Connection =>
  typeof value === 'object' && (value as Connection | null)?.__typename === `Model${record}Connection`;

/** Stands in place of a token for a list as it was when all of it was known. */
export const whole = 'whole';
