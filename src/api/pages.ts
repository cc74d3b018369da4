import type { ApolloClient, DocumentNode, ObservableQuery } from '@apollo/client/core';
import { useMemo, useSyncExternalStore } from 'react';

import type { Page } from '../../schema/types.ts';

interface Part<Item> {
  query: ObservableQuery<Record<string, Page<Item>>>;
  page?: Page<Item>;
  loading: boolean;
  failed: boolean;
  stop: () => void;
}

interface Read<Item> {
  /** All that has been read so far. */
  page?: Page<Item>;
  loading: boolean;
  failed: boolean;
}

/**
 * A long list, read on as somebody comes near its end. Each page is a query of its own: a write has all of them fetched
 * again, and the next page leaves alone what the others have become.
 */
export class Pages<Item> {
  readonly #query: (nextToken: string | null) => Part<Item>['query'];
  readonly #listeners = new Set<() => void>();
  #parts: Part<Item>[] = [];
  #read: Read<Item> = { loading: true, failed: false };

  constructor(client: ApolloClient, query: DocumentNode, variables: Record<string, unknown>) {
    this.#query = (nextToken) => client.watchQuery({ query, variables: { ...variables, nextToken } });
  }

  get = (): Read<Item> => this.#read;

  subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    if (!this.#parts.length) this.#open(null);
    return () => {
      this.#listeners.delete(listener);
      if (!this.#listeners.size) this.#close(0);
    };
  };

  /** Reads the next page, unless there is none or it is on its way. */
  more = (): void => {
    const last = this.#parts.at(-1);
    if (last?.failed) last.query.refetch().catch(() => undefined);
    else if (last?.page?.nextToken && !last.loading) this.#open(last.page.nextToken);
  };

  again = (): void => {
    // The query tells its watcher, too, what went wrong.
    for (const { query } of this.#parts) query.refetch().catch(() => undefined);
  };

  #open(nextToken: string | null): void {
    const part: Part<Item> = { query: this.#query(nextToken), loading: true, failed: false, stop: () => undefined };
    this.#parts.push(part);
    const watch = part.query.subscribe(({ data, loading, error }) => {
      const [page] = Object.values((data ?? {}) as Record<string, Page<Item>>);
      if (page) part.page = page;
      part.loading = loading;
      part.failed = Boolean(error);
      if (page) this.#follow(part, page.nextToken);
      this.#tell();
    });
    part.stop = () => watch.unsubscribe();
  }

  /** Where a page ends may move when records come or go; the next one begins there. */
  #follow(part: Part<Item>, nextToken: string | null | undefined): void {
    const after = this.#parts.indexOf(part) + 1;
    const next = this.#parts[after];
    if (!next) return;
    const { variables } = next.query;
    if (!nextToken) this.#close(after);
    else if (variables['nextToken'] !== nextToken)
      next.query.reobserve({ variables: { ...variables, nextToken } }).catch(() => undefined);
  }

  #close(from: number): void {
    for (const { stop } of this.#parts.splice(from)) stop();
  }

  #tell(): void {
    const pages = this.#parts.flatMap(({ page }) => page ?? []);
    const [first] = this.#parts;
    this.#read = {
      ...(pages.length && {
        page: {
          items: pages.flatMap(({ items }) => items),
          nextToken: pages.at(-1)!.nextToken ?? null,
          startedAt: Math.min(...pages.map(({ startedAt }) => startedAt ?? 0)),
        },
      }),
      loading: first?.loading ?? true,
      failed: first?.failed ?? false,
    };
    for (const listener of this.#listeners) listener();
  }
}

export function usePages<Item>(client: ApolloClient, query: DocumentNode, variables: Record<string, unknown>) {
  const key = JSON.stringify(variables);
  const pages = useMemo(
    () => new Pages<Item>(client, query, JSON.parse(key) as typeof variables),
    [client, query, key],
  );
  return { ...useSyncExternalStore(pages.subscribe, pages.get, pages.get), more: pages.more, again: pages.again };
}
