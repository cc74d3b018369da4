import { Refusal } from '../errors.ts';
import type { Http } from '../http.ts';

/** Backgrounds and covers, drawn when somebody first asks for them. */
export function servePictures(http: Http): void {
  const painted = new Map<string, Promise<Uint8Array<ArrayBuffer>>>();
  http.get('/pictures/*', async (context) => {
    const name = context.req.path.slice('/pictures/'.length);
    let picture = painted.get(name);
    if (!picture) {
      const { painters } = await import('../art/app.ts');
      const paint = painters.get(name);
      if (!paint) throw new Refusal('notFound', 'there is no such picture');
      picture = painted.get(name) ?? paint();
      painted.set(name, picture);
      picture.catch(() => painted.delete(name));
    }
    return context.body(await picture, 200, {
      'content-type': 'image/webp',
      'cache-control': 'public, max-age=604800',
    });
  });
}
