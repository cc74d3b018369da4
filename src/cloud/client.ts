import { ApolloClient, InMemoryCache, type Cache, type NormalizedCacheObject } from '@apollo/client/core';

import { snapshot } from '../device/snapshot';
import { completeIn } from './complete.ts';
import { mergeCopies } from './copies.ts';
import { forgetOld } from './forgetOld.ts';
import { toServer } from './links.ts';

const stored = 'records';
const quiet = 1000;
const some = 100;

interface Kept {
  person: string;
  records: Record<string, unknown>;
}

/** Stands before the name of a list among the records that are kept. */
const list = 'ROOT_QUERY ';

/** Kept records as the cache takes them. */
function together(kept: Record<string, unknown>): NormalizedCacheObject {
  const records: Record<string, unknown> = {};
  const lists: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(kept))
    if (name.startsWith(list)) lists[name.slice(list.length)] = value;
    else records[name] = value;
  return { ROOT_QUERY: lists, ...records } as NormalizedCacheObject;
}

/**
 * All records of a long journal at once would hold up the page, so each line has some of them, in the order in which they
 * came. Records never change, they are replaced: where all are the same as the last time, so is their line. The lists
 * that were ever asked for are one record, which grows with them, so each of them is kept like a record.
 */
function lineMaker() {
  const names = new Set<string>();
  const last: { part: unknown[]; line: string }[] = [];
  return function* (person: string, records: NormalizedCacheObject): Generator<string> {
    const lists = records['ROOT_QUERY'] ?? {};
    // Going through the names alone takes a tenth of the time.
    for (const name of Object.keys(records)) if (name !== 'ROOT_QUERY') names.add(name);
    for (const name of Object.keys(lists)) names.add(list + name);
    const all = [...names];
    for (let at = 0; at < all.length; at += some) {
      const these = all.slice(at, at + some);
      const part = these.map((name) => (name.startsWith(list) ? lists[name.slice(list.length)] : records[name]));
      const before = last[at / some];
      const same = before?.part.length === part.length && part.every((value, n) => value === before.part[n]);
      const kept = () => Object.fromEntries(these.map((name, n) => [name, part[n]]));
      const line = same ? before.line : JSON.stringify({ person, records: kept() } satisfies Kept);
      last[at / some] = { part, line };
      yield line;
    }
  };
}

/** Remembers records as they were last seen, so that the app opens at once, also without a network. */
class KeptCache extends InMemoryCache {
  #timer: ReturnType<typeof setTimeout> | undefined;
  #person: string;
  #pause = quiet;
  #cleared = false;
  readonly #lines = lineMaker();

  constructor(person: string) {
    super({
      possibleTypes: { Connection: ['Model\\w+Connection'] },
      typePolicies: {
        NarevoUserConfig: { keyFields: ['userId'] },
        NarevoGroupChat: { keyFields: ['groupId'] },
        NarevoChatGPTResponse: { keyFields: ['storybookId'] },
        NarevoSignedMedia: { keyFields: false, merge: mergeCopies },
        // Documents ask for different parts of the same list, and none may take away what another one shows.
        Connection: { merge: true },
        NarevoStorybookRights: { merge: true },
        NarevoUserRights: { merge: true },
      },
    });
    this.#person = person;
  }

  async load(): Promise<void> {
    const kept = (await snapshot.load(stored)).map((line) => JSON.parse(line) as Kept);
    // What somebody else has seen on this device is not shown to the next person, nor left there by a page that was closed early.
    const own = kept.filter(({ person }) => person === this.#person);
    if (own.length < kept.length) await snapshot.remove(stored);
    if (!own.length) return;
    const records = together(Object.assign({}, ...own.map((line) => line.records)) as Kept['records']);
    forgetOld(records, this.#person);
    this.restore(records);
  }

  /**
   * Records that lack something are no part of an answer, so that whoever asks for `returnPartialData` gets all that their
   * types promise. It still counts as incomplete: the library fetches the rest where there is a network.
   */
  override diff<Data>(options: Cache.DiffOptions<Data>): Cache.InternalDiffResultWithDataState<Data> {
    const found = super.diff(options) as Cache.InternalDiffResultWithDataState<Data>;
    if (found.complete || !found.result || !found.missing) return found;
    const result = completeIn(found.result, found.missing.missing);
    return result ? { ...found, result, dataState: 'partial' } : { ...found, result: null, dataState: 'empty' };
  }

  /** What is read from the device alone is worth as much. */
  override read<Data>(options: Cache.ReadOptions<Data>): Data | null {
    if (options.returnPartialData) return super.read(options);
    const { rootId, ...rest } = options;
    return this.diff<Data>({ ...rest, ...(rootId && { id: rootId }) }).result as Data | null;
  }

  forget(): void {
    clearTimeout(this.#timer);
    this.#person = '';
  }

  // Every write ends here. The cache is kept a little later, and the less often the longer that takes.
  protected override broadcastWatches(...watches: Parameters<InMemoryCache['broadcastWatches']>): void {
    super.broadcastWatches(...watches);
    if (this.#timer || !this.#person) return;
    this.#timer = setTimeout(() => {
      this.#timer = undefined;
      const began = performance.now();
      // What no list shows any more goes, once: at the start somebody would wait for it.
      if (!this.#cleared) this.gc();
      this.#cleared = true;
      snapshot.save(stored, this.#lines(this.#person, this.extract())).then(
        () => (this.#pause = Math.max(quiet, 10 * (performance.now() - began))),
        (error: unknown) => console.warn('The cache could not be kept.', error),
      );
    }, this.#pause);
  }
}

let open: { client: ApolloClient; cache: KeptCache } | undefined;

/** The client of the person who is signed in ("" for a visitor), with what it remembers of the last time. */
export async function openClient(person: string): Promise<ApolloClient> {
  const cache = new KeptCache(person);
  await cache.load().catch((error: unknown) => console.warn('The kept cache cannot be read and is dropped.', error));
  close();
  const client = new ApolloClient({
    cache,
    link: toServer,
    // A list that is fetched again after a write must not be answered by a request from before it.
    queryDeduplication: false,
    // What is read again would otherwise take away the fields that only other documents ask for.
    defaultOptions: { watchQuery: { fetchPolicy: 'cache-and-network', refetchWritePolicy: 'merge' } },
  });
  open = { client, cache };
  return client;
}

function close(): void {
  open?.cache.forget();
  open?.client.stop();
  open = undefined;
}

/** Forgets everything that the person who leaves has seen. */
export async function clearClient(): Promise<void> {
  close();
  await snapshot.remove(stored);
}
