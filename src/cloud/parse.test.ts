import { addTypenameToDocument } from '@apollo/client/utilities';
import { parse as whole } from 'graphql';
import { expect, test } from 'vitest';

import { mutations } from '../graphql/mutations.ts';
import { queries } from '../graphql/queries.ts';
import { subscriptions } from '../graphql/subscriptions.ts';
import { print } from '../lib/print.ts';
import { parse } from './parse.ts';

const fragment = 'fragment New on NarevoMoment { id media { items { id } nextToken } }';
const other =
  'query A($a: [ID!]!) { b: c(d: $a, e: 1, f: -2.5, g: DESC, h: "i j", k: true, l: [], m: { n: {} }) { id } }';
const texts = [...Object.values({ ...queries, ...mutations, ...subscriptions }), fragment, other];

test('every document is read as the library would read it', () => {
  for (const text of texts) expect(parse(text)).toEqual(whole(text, { noLocation: true }));
});

test('every document is written so that the server reads the same', () => {
  for (const text of texts) {
    const document = addTypenameToDocument(parse(text));
    expect(parse(print(document))).toEqual(document);
  }
});
