import { readFileSync } from 'node:fs';

import { flicker, gif } from '../../server/testing/gif.ts';
import type { About } from './floods.ts';
import type { Send } from './sender.ts';

/** Pictures of some kilobytes that take gigabytes, hours or a whole disk once somebody opens them. */

const once = <Made>(make: () => Made) => {
  let made: Made | undefined;
  return () => (made ??= make());
};
const vast = once(() => gif([{ width: 16_000, height: 16_000 }]));
const long = once(() => gif(Array.from({ length: 260 }, () => ({ width: 1000, height: 1000 }))));
const hidden = ['heic', 'avif'].map((kind) => once(() => new Uint8Array(readFileSync(`server/media/vast.${kind}`))));
const noisy = once(() => flicker(1000, 120));

/** Sends copies of a picture, and asks for each in every size. */
const send =
  (picture: () => Uint8Array<ArrayBuffer>, count: number) =>
  async (_: Send, { url, account }: About) => {
    const headers = { authorization: `Bearer ${account.token}` };
    const names = Array.from({ length: count }, () => `${crypto.randomUUID()}.gif`);
    const put = (name: string) => fetch(`${url}/media/images/${name}`, { method: 'PUT', headers, body: picture() });
    await Promise.allSettled(names.map((name) => put(name).then((answer) => answer.arrayBuffer())));
    const paths = names.slice(0, 20).map((name) => `path=resizedImages/small/${name}`);
    const answer = await fetch(`${url}/media-address?${paths.join('&')}`, { headers }).catch(() => undefined);
    const { urls = [] } = ((await answer?.json().catch(() => undefined)) ?? {}) as { urls?: (string | null)[] };
    // Nobody waits for them: whoever goes away and comes again costs more.
    const impatient = () => ({ signal: AbortSignal.timeout(2000) });
    await Promise.allSettled(urls.flatMap((address) => (address ? fetch(address, impatient()) : [])));
  };

export const unfolding = {
  'a picture of 256 million dots': send(vast, 6),
  'a photo that hides another one of 256 million dots': send(hidden[0]!, 6),
  'a small picture cut out of one of 256 million dots': send(hidden[1]!, 6),
  'pictures of hundreds of frames': send(long, 50),
  'pictures whose copies fill the disk': send(noisy, 10),
};
