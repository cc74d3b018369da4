import type { APIRequestContext, Page } from 'playwright-core';

import type { MutationInput } from '../src/graphql/types.ts';

/** Stores or changes a record for the person behind `request`, and gives its id. */
export async function write<Name extends keyof MutationInput>(
  request: APIRequestContext,
  mutation: Name,
  input: MutationInput[Name],
): Promise<string> {
  const type = mutation.replace(/^./, (letter) => letter.toUpperCase());
  const query = `mutation ($input: ${type}Input!) { written: ${mutation}(input: $input) { id } }`;
  const response = await request.post('/graphql', { data: { query, variables: { input } } });
  const { data, errors } = (await response.json()) as { data: { written: { id: string } | null }; errors?: unknown };
  if (!data.written) throw new Error(`${mutation} was refused: ${JSON.stringify(errors)}`);
  return data.written.id;
}

/** What the browser keeps of the records that the app has seen, a moment after they came. */
export const keptRecords = (page: Page) =>
  page.evaluate(async () => {
    // Asking for a database that isn't there would make an empty one.
    if (!(await indexedDB.databases()).some(({ name }) => name === 'snapshots')) return [];
    return new Promise<unknown[]>((resolve) => {
      const opened = indexedDB.open('snapshots');
      opened.onsuccess = () => {
        const asked = opened.result.transaction('texts').objectStore('texts').getAll();
        asked.onsuccess = () => resolve(asked.result);
      };
    });
  });
