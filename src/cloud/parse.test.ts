import { parse as whole } from 'graphql';
import { expect, test } from 'vitest';

import { mutations } from '../graphql/mutations.ts';
import { queries } from '../graphql/queries.ts';
import { subscriptions } from '../graphql/subscriptions.ts';
import { parse } from './parse.ts';

test('every document is read as the library would read it', () => {
  const fragment = 'fragment New on NarevoMoment { id media { items { id } nextToken } }';
  const other = 'query A($a: [ID!]!) { b: c(d: $a, e: 1, f: -2.5, g: DESC, h: "i j", k: true) { id } }';
  for (const text of [...Object.values({ ...queries, ...mutations, ...subscriptions }), fragment, other])
    expect(parse(text)).toEqual(whole(text, { noLocation: true }));
});
