import type { ApolloClient, DocumentNode } from '@apollo/client/core';

import type { RecordName } from '../../schema/index.ts';
import { MainContext } from '../state/main.ts';
import { isListOf } from './connections.ts';

/**
 * The record cache holds what the server knows. Whatever a write answers goes into it by id, so every list and page that
 * shows the record follows by itself. Only lists that gained or lost a record are read again.
 */
export function keepAnswer(client: ApolloClient, query: DocumentNode, data: Record<string, unknown>): void {
  const { cache } = client;
  cache.batch({
    update: () => {
      cache.write({ dataId: 'ROOT_MUTATION', query, result: data });
      // Only the records are of interest, not who wrote them when.
      cache.modify({
        id: 'ROOT_MUTATION',
        fields: (value: unknown, { fieldName, DELETE }): unknown => (fieldName === '__typename' ? value : DELETE),
      });
    },
  });
}

/** A write by which lists gain or lose its record. */
export interface Listed {
  mutationName: string;
  variables: { id: string; [field: string]: unknown };
}

/** Whether a list that was asked for with these values may show a record with those. */
const mayShow = (asked: Record<string, unknown>, fields: Record<string, unknown>): boolean =>
  Object.entries(asked).every(
    ([name, value]) => !(name in fields) || typeof value !== 'string' || fields[name] === value,
  );

/**
 * The lists that a write concerns: those within other records change at once, whole lists are read again. So is a new
 * record whose page asked for it before the server had it.
 */
export async function followWrite({ mutationName, variables }: Listed): Promise<void> {
  const client = MainContext.get().appoloClient;
  if (!client) return;
  const [, kind, record] = /^(create|update|delete)(.+)$/.exec(mutationName) ?? [];
  if (kind === 'create') (await import('./join.ts')).join(client, record as RecordName, variables);
  const reads = [...client.getObservableQueries('active')].filter((query) => {
    const asked = query.variables as Record<string, unknown>;
    const answers = Object.values((query.getCurrentResult().data ?? {}) as Record<string, unknown>);
    if (kind === 'create' && asked['id'] === variables.id && answers[0] === null) return true;
    const list = answers.find((answer) => isListOf(answer, record!));
    // In a long list, pages in the middle only move: they are read again when somebody comes back to them.
    return list && !(asked['nextToken'] && list.nextToken) && (answers.length > 1 || mayShow(asked, variables));
  });
  // Nobody waits for these: until they come, what was written shows by itself.
  for (const query of reads)
    query.refetch().catch((error: unknown) => {
      // Its page has been closed meanwhile.
      if (error instanceof Error && error.name === 'AbortError') return;
      console.warn('A list is not read again.', error);
    });
}
