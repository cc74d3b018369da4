import { open, readFile, writeFile, type FileHandle } from 'node:fs/promises';

import { copyOf } from '../../schema/media.ts';
import { badInput } from '../errors.ts';
import { isVast, openPicture, pictureTurns, readPicture } from './copies.ts';

/** Parts of films and recordings in which cameras write down the place; players don't need them. */
const telling = ['udta', 'meta', 'uuid'];
/** What holds such parts: the film, and each track in it. */
const holding = ['moov', 'trak'];
/** Hours of a film have some thousands of parts. */
const mostParts = 50_000;
const zeros = Buffer.alloc(64 * 1024);

/**
 * Takes out of a file what tells where it was taken, for files that others get as they are, and makes vast pictures smaller.
 * Of other kinds than pictures, films and recordings nothing is known, and they stay unchanged.
 */
export async function withoutPlace(file: string, who: string): Promise<void> {
  const picture = await readPicture(file, who);
  if (picture) {
    const { format, compression } = picture;
    // What HEIC and AVIF say of their size may be wrong, and would close the page to whoever sees them.
    if (format !== 'heif' && !picture.exif && !picture.xmp && !picture.iptc && !isVast(picture)) return;
    const known = format === 'heif' ? (compression === 'av1' ? 'avif' : 'jpeg') : format;
    await pictureTurns.take(who, async () => {
      const opened = await openPicture(await readFile(file), who);
      const { width, height } = copyOf(opened, 'original');
      const shown = opened.draw().resize(width, height, { fit: 'fill' });
      // As small as can be, such a picture takes minutes, in which others wait for theirs.
      const quickly = known === 'avif' && { effort: 0 };
      await writeFile(file, await shown.toFormat(known, { quality: 90, ...quickly }).toBuffer());
    });
    return;
  }
  const handle = await open(file, 'r+');
  try {
    const { size } = await handle.stat();
    const { buffer } = await handle.read(Buffer.alloc(8), 0, 8, 0);
    if (buffer.toString('latin1', 4, 8) === 'ftyp') await clear(handle, 0, size);
  } finally {
    await handle.close();
  }
}

/** Such a file is made of parts with their length and name at the head. What is cleared keeps its length. */
async function clear(file: FileHandle, start: number, end: number, depth = 0, seen = { parts: 0 }): Promise<void> {
  const buffer = Buffer.alloc(16);
  for (let at = start; at + 8 <= end;) {
    if (++seen.parts > mostParts) throw badInput('this film is damaged');
    await file.read(buffer, 0, 16, at);
    const short = buffer.readUInt32BE(0);
    const name = buffer.toString('latin1', 4, 8);
    const head = short === 1 ? 16 : 8;
    const length = short === 0 ? end - at : short === 1 ? Number(buffer.readBigUInt64BE(8)) : short;
    if (length < head || at + length > end) return;
    if (name === holding[depth]) await clear(file, at + head, at + length, depth + 1, seen);
    else if (telling.includes(name)) {
      await file.write('free', at + 4, 'latin1');
      for (let to = at + head; to < at + length; to += zeros.length)
        await file.write(zeros, 0, Math.min(zeros.length, at + length - to), to);
    }
    at += length;
  }
}
