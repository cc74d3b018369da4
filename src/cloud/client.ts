import { ApolloClient, ApolloLink, InMemoryCache, type NormalizedCacheObject } from '@apollo/client/core';

import { snapshot } from '../device/snapshot';
import { inOrder, toServer } from './links.ts';

const stored = 'records';
const quiet = 1000;

/** Remembers records as they were last seen, so that the app opens at once, also without a network. */
class KeptCache extends InMemoryCache {
  #timer: ReturnType<typeof setTimeout> | undefined;
  #person: string;

  constructor(person: string) {
    super({
      typePolicies: {
        NarevoUserConfig: { keyFields: ['userId'] },
        NarevoGroupChat: { keyFields: ['groupId'] },
        NarevoChatGPTResponse: { keyFields: ['storybookId'] },
        // Signed addresses belong to their record and are replaced as a whole.
        NarevoSignedMedia: { keyFields: false },
      },
    });
    this.#person = person;
  }

  async load(): Promise<void> {
    const text = await snapshot.load(stored);
    if (!text) return;
    const kept = JSON.parse(text) as { person: string; records: NormalizedCacheObject };
    // What somebody else has seen on this device is not shown to the next person.
    if (kept.person === this.#person) this.restore(kept.records);
  }

  forget(): void {
    clearTimeout(this.#timer);
    this.#person = '';
  }

  // Every write ends here. The cache is kept once the writing pauses.
  protected override broadcastWatches(...watches: Parameters<InMemoryCache['broadcastWatches']>): void {
    super.broadcastWatches(...watches);
    if (this.#timer || !this.#person) return;
    this.#timer = setTimeout(() => {
      this.#timer = undefined;
      const text = JSON.stringify({ person: this.#person, records: this.extract() });
      snapshot.save(stored, text).catch((error: unknown) => console.warn('The cache could not be kept.', error));
    }, quiet);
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
    link: ApolloLink.from([inOrder, toServer]),
    // A list that is fetched again after a write must not be answered by a request from before it.
    queryDeduplication: false,
    defaultOptions: { watchQuery: { fetchPolicy: 'cache-and-network' } },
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
