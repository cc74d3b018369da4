import { badInput, Refusal } from '../errors.ts';
import { originOf, signedIn, type Http } from '../http.ts';
import type { Database } from '../db/index.ts';
import { readableFiles } from './holders.ts';
import type { Media } from './index.ts';
import { checkName, copyPath, folders, isFolder, placeOf, typeOf, type Place } from './places.ts';

const mostAddresses = 100;

/** The part of a file that a request asks for: all of it when undefined, none that exists when null. */
function partOf(range: string | undefined, size: number): { start: number; end: number } | null | undefined {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  if (!from && !to) return undefined;
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  return start <= end ? { start, end } : null;
}

/** Where a key leads, if anywhere. Of a photo only copies are shown, since the photo tells where it was taken. */
function shownPlace(key: string): Place | undefined {
  try {
    const place = placeOf(key);
    return place.path.startsWith(folders.images.path) ? placeOf(copyPath('original', place.name)) : place;
  } catch (error) {
    if (error instanceof Refusal) return undefined;
    throw error;
  }
}

export function serveMedia(http: Http, db: Database, media: Media, publicUrl: string | undefined): void {
  http.put('/media/:folder/:name', async (context) => {
    const caller = signedIn(context);
    const { folder, name } = context.req.param();
    if (!isFolder(folder)) throw new Refusal('notFound', 'there is no such folder');
    checkName(name);
    if (Number(context.req.header('content-length')) > folders[folder].limit)
      throw new Refusal('tooLarge', 'this file is too large');
    if (!context.req.raw.body) throw badInput('this file is empty');
    await media.upload(caller, folder, name, context.req.raw.body);
    return context.json({ success: true, name });
  });

  /** Addresses of files that no reply has carried, such as pictures of people by the name in their record. */
  http.get('/media-address', async (context) => {
    const caller = signedIn(context);
    const paths = context.req.queries('path') ?? [];
    if (paths.length > mostAddresses) throw badInput(`at most ${mostAddresses} addresses at once`);
    const places = paths.map(shownPlace);
    const asked = places.flatMap((place) => place?.name ?? []);
    const names = await readableFiles(db, caller, asked);
    const origin = originOf(context, publicUrl);
    return context.json({
      urls: places.map((place) => (place && names.has(place.name) ? media.sign(place.path, origin) : null)),
    });
  });

  http.get('/media/*', async (context) => {
    const { pathname, searchParams } = new URL(context.req.url);
    const sealed = pathname.slice('/media/'.length);
    const remaining = media.addresses.remaining(sealed, searchParams);
    if (!remaining) throw new Refusal('notAllowed', 'this address is not good any more');
    const place = placeOf(sealed);
    const { size, version } = await media.find(place);

    const type = typeOf(place);
    const saveAs = searchParams.get('download') ?? (type ? undefined : place.name);
    const headers: Record<string, string> = {
      'content-type': type ?? 'application/octet-stream',
      'x-content-type-options': 'nosniff',
      'cache-control': `private, max-age=${remaining}, immutable`,
      'accept-ranges': 'bytes',
      etag: `"${version}"`,
      ...(saveAs !== undefined && {
        'content-disposition': `attachment; filename*=UTF-8''${encodeURIComponent(saveAs)}`,
      }),
    };
    if (context.req.header('if-none-match') === headers['etag']) return context.body(null, 304, headers);

    const sameVersion = [undefined, headers['etag']].includes(context.req.header('if-range'));
    const part = sameVersion ? partOf(context.req.header('range'), size) : undefined;
    if (part === null) return context.body(null, 416, { 'content-range': `bytes */${size}` });
    const { start, end } = part ?? { start: 0, end: size - 1 };
    headers['content-length'] = String(end - start + 1);
    if (part) headers['content-range'] = `bytes ${start}-${end}/${size}`;
    const body = context.req.method === 'HEAD' ? null : await media.store.read(place.path, start, end);
    return new Response(body, { status: part ? 206 : 200, headers });
  });
}
