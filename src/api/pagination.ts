import type { ApolloClient, DocumentNode, ObservableQuery } from '@apollo/client/core';
import { startTransition, useEffect, useMemo, useState } from 'react';

import type { Page } from '../../schema/types.ts';
import type { Known } from '../graphql/records.ts';
import { bridge, keepWhole, lastWhole, type Answer, type Ask } from './bridge.ts';
import { useFresh } from './fresh.ts';

/** So many pages, and the last one, are read again at a time while somebody looks at a long list. */
const some = 5;
/** Milliseconds without an answer, after which a list that was read again is settled. */
const pause = 250;
/** Milliseconds without a page that the device doesn't know, after which what was written here shows in its place. */
const timeout = 2500;

const startOf = (page: Page<unknown> | undefined): number => page?.startedAt ?? 0;

interface Part<Item> {
  query: ObservableQuery<Answer<Item>>;
  page?: Page<Item>;
  /** When the page came. */
  came: number;
  /** It is from the server, and not what the device knew of this place. */
  read: boolean;
  loading: boolean;
  failed: boolean;
  /** It could not be read, or takes long. */
  late: boolean;
  stop: () => void;
}

/** What stands after a last page that isn't there: it is on its way, or could not be read. */
function endOf<Item>({ page, loading, failed }: Part<Item>): 'loading' | 'failed' | undefined {
  if (failed) return 'failed';
  return page && (page.items.length > 0 || !loading) ? undefined : 'loading';
}

/** The list in an answer, by its name. One of which the device knows no record whole isn't empty: it has yet to be read. */
function listIn<Item>({ data, dataState }: ObservableQuery.Result<Answer<Item>>): [name?: string, page?: Page<Item>] {
  const [[name, page] = []] = Object.entries((data ?? {}) as Answer<Item>);
  return page && (page.items.length || dataState === 'complete') ? [name, page] : [];
}

export interface Read<Item> {
  /**
   * All that has been read so far, each record once. It started at 0 while its next page doesn't come and has never been
   * read: anything that was written on this device may stand there.
   */
  page?: Page<Item>;
  /** What was read and isn't kept. */
  others?: Item[];
  /** The first page is on its way. */
  loading: boolean;
  /** The last reading of the first page failed. */
  failed: boolean;
  /** What stands at the end: the next page is on its way, or could not be read. */
  end?: 'loading' | 'failed';
}

/**
 * A long list, read on as somebody comes near its end. Each page is a query of its own: reading again has all of them
 * fetched, and the next page leaves alone what the others have become. Where only some records are kept, a page without
 * any leads on to the next by itself.
 */
export class Pages<Item extends Known> {
  readonly #client: ApolloClient;
  readonly #ask: Ask;
  readonly #keep: (item: Item) => boolean;
  readonly #listeners = new Set<(later: boolean) => void>();
  /** The ids of the records that somebody sees, kept by whoever draws them. */
  readonly drawn = new Set<string>();
  #parts: Part<Item>[] = [];
  #pages: Page<Item>[] = [];
  #startedAt = 0;
  /** The last page is late, and the device doesn't know what stood there. */
  #gap = false;
  /** The field of the answer that holds the list. */
  #name = '';
  /** The list as it was when nothing could be missing in it. */
  #whole: Page<Item> | undefined;
  #looks = 0;
  #read: Read<Item> = { loading: true, failed: false };
  #settling: ReturnType<typeof setTimeout> | undefined;

  constructor(
    client: ApolloClient,
    query: DocumentNode,
    variables: Record<string, unknown>,
    keep: (item: Item) => boolean = () => true,
  ) {
    this.#client = client;
    this.#ask = (nextToken) => ({ query, variables: { ...variables, nextToken } });
    this.#keep = keep;
    // What the device knows is drawn at once, and not only after something in its place.
    const [name, page] = listIn(this.#watch(null).getCurrentResult());
    if (!name || !page) return;
    this.#name = name;
    this.#pages = [page];
    this.#read = { ...this.#join([page]), loading: true, failed: false };
  }

  get = (): Read<Item> => this.#read;

  /** The listener hears whether the news can wait until nobody scrolls. */
  subscribe = (listener: (later: boolean) => void): (() => void) => {
    this.#listeners.add(listener);
    if (!this.#parts.length) this.#open(null);
    return () => {
      this.#listeners.delete(listener);
      if (!this.#listeners.size) this.#close(0);
    };
  };

  /**
   * Reads the next page, unless there is none or it is on its way. It doesn't wait for one that is only read again.
   * After a failure it is tried again.
   */
  more = (): void => {
    const last = this.#parts.at(-1);
    const token = last?.page?.nextToken;
    // Where records have moved, what the device knows of several pages may lead in a circle.
    if (token && !this.#parts.some(({ query }) => query.variables['nextToken'] === token)) this.#open(token);
    else if (last?.failed) void this.#refetch(last);
  };

  again = (): void => {
    for (const part of this.#parts) void this.#refetch(part);
  };

  /**
   * Sees what others have done meanwhile: to a record that `changed` and keeps its place, or else first to what is drawn,
   * then to a long list in turns, and always to its end, where new records come. One page follows the other, so that nobody
   * who scrolls is held up.
   */
  look = async (changed?: string | null): Promise<void> => {
    const { length } = this.#parts;
    const having = (ids: ReadonlySet<string>) =>
      this.#parts.filter(({ page }) => page?.items.some(({ id }) => id && ids.has(id)));
    if (changed) {
      const one = new Set([changed]);
      for (const part of having(one)) await this.#refetch(part);
      if (having(one).length) return;
    }
    const seen = having(this.drawn);
    const turn = Array.from({ length: length && some }, () => this.#parts[this.#looks++ % length]!);
    for (const part of new Set([...seen, ...turn, ...this.#parts.slice(-1)]))
      if (this.#parts.includes(part)) await this.#refetch(part);
  };

  // The query tells its watcher, too, what went wrong.
  #refetch = ({ query }: Part<Item>): Promise<unknown> => query.refetch().catch(() => undefined);

  /** Where the device knows some records only in part, the others show until all have been read. */
  #watch = (nextToken: string | null): ObservableQuery<Answer<Item>> =>
    this.#client.watchQuery<Answer<Item>>({ ...this.#ask(nextToken), returnPartialData: true });

  #open(nextToken: string | null): void {
    const query = this.#watch(nextToken);
    const part: Part<Item> = {
      query,
      came: 0,
      read: false,
      loading: true,
      failed: false,
      late: false,
      stop: () => undefined,
    };
    this.#parts.push(part);
    const watch = part.query.subscribe((result) => {
      const { loading, error } = result;
      const [name, page] = listIn(result);
      const further = !part.page && part !== this.#parts[0];
      if (name && page) {
        this.#name = name;
        bridge(this.#client, this.#ask, name, page, part.page);
        if (startOf(page) !== startOf(part.page)) {
          if (part.page && part !== this.#parts[0]) this.#settle();
          part.came = Date.now();
        }
        part.page = page;
      }
      part.loading = loading;
      part.failed = Boolean(error);
      part.late ||= part.failed;
      part.read ||= !loading && !error;
      if (page) this.#follow(part, page.nextToken);
      this.#tell(further);
      // After a failure it is up to the person to try again.
      if (page && !loading && !error && part === this.#parts.at(-1) && !page.items.some(this.#keep)) this.more();
    });
    const wait = setTimeout(() => {
      part.late = true;
      this.#tell(true);
    }, timeout);
    part.stop = () => {
      clearTimeout(wait);
      watch.unsubscribe();
    };
    this.#tell(this.#parts.length > 1);
  }

  /** Where a page ends may move when records come or go; the next one begins there. */
  #follow(part: Part<Item>, nextToken: string | null | undefined): void {
    const after = this.#parts.indexOf(part) + 1;
    const next = this.#parts[after];
    if (!next) return;
    const { variables } = next.query;
    if (!nextToken) this.#close(after);
    else if (variables['nextToken'] !== nextToken) {
      next.read = false;
      next.query.reobserve({ variables: { ...variables, nextToken } }).catch(() => undefined);
    }
  }

  #close(from: number): void {
    for (const { stop } of this.#parts.splice(from)) stop();
    if (!from) clearTimeout(this.#settling);
  }

  /** Reads the first page once more after the others: whatever has moved to it meanwhile is in none of them. */
  #settle(): void {
    clearTimeout(this.#settling);
    this.#settling = setTimeout(() => {
      const [first] = this.#parts;
      if (first) void this.#refetch(first);
    }, pause);
  }

  #tell(later: boolean): void {
    const pages = this.#parts.flatMap(({ page }) => page ?? []);
    const [first] = this.#parts;
    const last = this.#parts.at(-1);
    const { loading = true, failed = false } = first ?? {};
    // The query has yet to say what is known.
    if (loading && !pages.length && this.#pages.length) return;

    const end = last && last !== first ? endOf(last) : undefined;
    const gap = Boolean(last?.late && !last.page);
    const before = this.#read;
    const samePages =
      gap === this.#gap && pages.length === this.#pages.length && pages.every((page, at) => page === this.#pages[at]);
    if (samePages && loading === before.loading && failed === before.failed && end === before.end) return;

    this.#gap = gap;
    this.#pages = pages;
    // The token of a last page that could not be read yet.
    const unread = end && last?.page?.items.length === 0 ? (last.query.variables['nextToken'] as string) : undefined;
    const same = samePages && before.page && (unread ?? before.page.nextToken) === before.page.nextToken;
    this.#read = {
      ...(same ? { page: before.page!, others: before.others! } : this.#join(pages, unread)),
      loading,
      failed,
      ...(end && { end }),
    };
    for (const listener of this.#listeners) listener(later);
  }

  /** Makes one list of the pages. */
  #join(pages: Page<Item>[], unread?: string): Pick<Read<Item>, 'page' | 'others'> {
    const [first] = pages;
    if (!first) return {};
    const nextToken = pages.at(-1)!.nextToken ?? null;
    const complete = pages.length > 1 && !nextToken;
    // While a page is read again, a record may stand at the end of one and the beginning of the next.
    const records = new Map(pages.flatMap((page) => page.items).map((item) => [item.id, item]));
    const asked = Math.min(...pages.map(startOf));
    // Nothing leaves the list until all pages have been read, the first one last: it may only have moved.
    const moving = this.#parts.slice(1).some(({ read, came }) => !read || startOf(first) < came);
    const startedAt = moving ? this.#addFormer(records, asked, complete) : asked;
    this.#startedAt = startedAt;

    const items = [...records.values()];
    if (complete) this.#keepWhole({ ...first, items, nextToken, startedAt });
    return {
      others: items.filter((item) => !this.#keep(item)),
      page: { items: items.filter(this.#keep), nextToken: unread ?? nextToken, startedAt: this.#gap ? 0 : startedAt },
    };
  }

  /**
   * Adds what the list showed until now and, at its end, what it held when it was last whole. Gives the time
   * from which on something may be missing.
   */
  #addFormer(records: Map<Item['id'], Item>, asked: number, complete: boolean): number {
    const { size } = records;
    const { page: shown, others = [] } = this.#read;
    if (complete) this.#whole ??= lastWhole(this.#client, this.#ask, this.#name);
    const whole = complete ? this.#whole : undefined;
    for (const item of [...(shown?.items ?? []), ...others, ...(whole?.items ?? [])])
      if (!records.has(item.id)) records.set(item.id, item);
    const startedAt = Math.min(asked, shown ? this.#startedAt : asked, whole ? startOf(whole) : asked);
    const allRead = this.#parts.slice(1).every(({ read }) => read);
    if (complete && allRead && (records.size > size || startedAt < asked)) this.#settle();
    return startedAt;
  }

  #keepWhole(page: Page<Item>): void {
    const { items, startedAt } = this.#whole ?? {};
    const same = items?.length === page.items.length && page.items.every(({ id }, at) => id === items[at]!.id);
    if (same && startedAt === page.startedAt) return;
    this.#whole = page;
    keepWhole(this.#client, this.#ask, this.#name, page);
  }
}

/** Whoever scrolls isn't held up by a further page: it is drawn bit by bit. */
function useRead<Item extends Known>(pages: Pages<Item>): Read<Item> {
  const [shown, show] = useState(() => ({ pages, read: pages.get() }));
  useEffect(() => {
    const take = () => {
      const read = pages.get();
      show((before) => (before.pages === pages && before.read === read ? before : { pages, read }));
    };
    const stop = pages.subscribe((later) => (later ? startTransition(take) : take()));
    take();
    return stop;
  }, [pages]);
  return shown.pages === pages ? shown.read : pages.get();
}

/** `keep` is a function that stays the same, such as one of a module. */
export function usePagination<Item extends Known>(
  client: ApolloClient,
  query: DocumentNode,
  variables: Record<string, unknown>,
  keep?: (item: Item) => boolean,
) {
  const key = JSON.stringify(variables);
  const pages = useMemo(
    () => new Pages<Item>(client, query, JSON.parse(key) as typeof variables, keep),
    [client, query, key, keep],
  );
  useFresh(pages.again);
  const { more, again, look, drawn } = pages;
  return { ...useRead(pages), more, again, look, drawn };
}
