import { afterAll, beforeAll, expect, it } from 'vitest';

import { mutations } from '../../src/graphql/mutations.ts';
import { queries } from '../../src/graphql/queries.ts';
import { spareQueries } from '../../src/graphql/spare.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let ann: Person;
beforeAll(async () => {
  server = await testServer();
  ann = await server.person('Ann');
});
afterAll(() => server.stop());

it('answers every read that the app sends, and those of older apps', async () => {
  for (const [name, query] of Object.entries({ ...queries, ...spareQueries })) {
    const names = Array.from(query.matchAll(/\$(\w+): (?:ID|String)!?/g), (found) => found[1]!).filter(
      (name) => name !== 'nextToken',
    );
    const ids = Object.fromEntries(names.map((name) => [name, ann.id]));
    await expect(ann.graphql(query, { ...ids, limit: 500_000 }), name).resolves.toBeTruthy();
  }
});

it('takes every write that the app sends: what it refuses, it refuses for a reason', async () => {
  for (const [name, query] of Object.entries(mutations)) {
    const code = await ann.refusal(query, {
      input: { id: 'nothing-here', groupId: 'nothing-here', storybookId: 'nothing-here', _version: 1 },
    });
    expect(code, name).not.toBe('internal');
  }
});
