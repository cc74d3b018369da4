import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { inTurn, originOf, partOf, signedIn, type Http } from '../http.ts';
import { mayView, readableFiles } from './holders.ts';
import type { Media } from './index.ts';
import { books, checkName, copyPath, folders, isFolder, placeOf, typeOf, type Place } from './places.ts';

/**
 * Web views of phones read books and pictures from a page without an origin. Whoever has an address may see the file, and
 * no cookie is asked for.
 */
export const fromAnywhere = {
  'access-control-allow-origin': '*',
  'access-control-expose-headers': 'accept-ranges, content-length, content-range, etag',
};

const mostAddresses = 100;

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
  http.get('/media-address', inTurn, async (context) => {
    const caller = signedIn(context);
    const paths = context.req.queries('path') ?? [];
    if (paths.length > mostAddresses) throw badInput(`at most ${mostAddresses} addresses at once`);
    const places = paths.map(shownPlace);
    const asked = places.flatMap((place) => place?.name ?? []);
    const names = await readableFiles(db, caller, asked);
    const origin = originOf(context, publicUrl);
    return context.json({
      urls: places.map((place) => (place && names.has(place.name) ? media.sign(place.path, origin, caller) : null)),
    });
  });

  http.get('/media/*', async (context) => {
    const { pathname, searchParams } = new URL(context.req.url);
    const sealed = pathname.slice('/media/'.length);
    const opened = media.addresses.open(sealed, searchParams);
    const place = placeOf(sealed);
    if (!opened || !(await mayView(db, opened.viewer, place)))
      throw new Refusal('notAllowed', 'this address is not good any more');
    const { size, version } = await media.find(place, opened.viewer ?? 'visitors');

    const type = typeOf(place);
    const saveAs = searchParams.get('download') ?? (type ? undefined : place.name);
    const headers: Record<string, string> = {
      'content-type': type ?? 'application/octet-stream',
      ...fromAnywhere,
      // A book that is made anew keeps its address.
      'cache-control': place.path.startsWith(books)
        ? 'private, no-cache'
        : `private, max-age=${opened.remaining}, immutable`,
      etag: `"${version}"`,
      ...(saveAs !== undefined && {
        'content-disposition': `attachment; filename*=UTF-8''${encodeURIComponent(saveAs)}`,
      }),
    };
    if (context.req.header('if-none-match') === headers['etag']) return context.body(null, 304, headers);

    const part = partOf(context, size, headers);
    if (!part) return context.body(null, 416, headers);
    const body = context.req.method === 'HEAD' ? null : await media.store.read(place.path, part.start, part.end);
    return new Response(body, { status: part.status, headers });
  });
}
