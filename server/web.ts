import { createHash } from 'node:crypto';
import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import path from 'node:path';
import { Readable } from 'node:stream';

import { partOf, type Http } from './http.ts';
import type { Settings } from './settings.ts';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.wasm': 'application/wasm',
  '.webmanifest': 'application/manifest+json',
};

const packed = [
  ['br', '.br'],
  ['gzip', '.gz'],
] as const;

const found = async (file: string) => {
  const entry = await stat(file).catch(() => undefined);
  return entry?.isFile() ? entry : undefined;
};

/** Has browsers run the scripts that a page was built with and no others, whatever the texts that people write may hold. */
function policyOf(html: string): string {
  const inline = [...html.matchAll(/<script(?![^>]*\ssrc=)[^>]*>([^]*?)<\/script>/g)].map(
    ([, code = '']) => `'sha256-${createHash('sha256').update(code).digest('base64')}'`,
  );
  return `script-src 'self' ${inline.join(' ')}; object-src 'none'; base-uri 'none'; frame-ancestors 'self'`;
}

/** The browser app. Every address that is not a file belongs to one of its screens. */
export function serveWeb(http: Http, { webFolder: folder, production }: Settings): void {
  http.get('*', async (context) => {
    const wanted = path.normalize(new URL(context.req.url).pathname);
    const asked = path.join(folder, wanted);
    const inside = asked.startsWith(folder + path.sep) && !/\.(br|gz)$/.test(asked);
    const isFile = inside && (await found(asked)) !== undefined;
    if (!isFile && path.extname(wanted)) return context.text('There is no such file.', 404);
    const file = isFile ? asked : path.join(folder, 'index.html');

    const headers: Record<string, string> = {
      'content-type': types[path.extname(file)] ?? 'application/octet-stream',
      // Built files carry a hash in their names and never change; pages are asked for each time.
      'cache-control': /[-.][0-9a-f]{12,32}\./.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
      vary: 'accept-encoding',
    };
    if (file.endsWith('.html')) {
      headers['x-frame-options'] = 'SAMEORIGIN';
      headers['referrer-policy'] = 'strict-origin-when-cross-origin';
      // Tools that look at a page on one's own machine put scripts of theirs into it.
      if (production) headers['content-security-policy'] = policyOf(await readFile(file, 'utf8').catch(() => ''));
    }
    const accepted = context.req.header('accept-encoding') ?? '';
    let sent = file;
    for (const [encoding, ending] of packed)
      if (accepted.includes(encoding) && (await found(file + ending))) {
        sent = file + ending;
        headers['content-encoding'] = encoding;
        break;
      }
    const entry = await found(sent);
    if (!entry) return context.text('The app has not been built yet: run "npm run build".', 503);
    const tag = `"${entry.size.toString(36)}-${entry.mtimeMs.toString(36)}"`;
    headers['etag'] = tag;
    if (context.req.header('if-none-match') === tag) return context.body(null, 304, headers);
    const part = partOf(context, entry.size, headers);
    if (!part) return context.body(null, 416, headers);
    return context.body(
      Readable.toWeb(createReadStream(sent, entry.size ? part : {})) as ReadableStream,
      part.status,
      headers,
    );
  });
}
