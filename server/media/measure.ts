import { randomUUID } from 'node:crypto';
import { rm } from 'node:fs/promises';
import path from 'node:path';

import type { Measures } from '../../schema/media.ts';
import type { Database, Querier } from '../db/index.ts';
import { measuresOf, readPicture, type Copies } from './copies.ts';
import { videoKey } from './holders.ts';
import { folders, videoOf } from './places.ts';
import type { FileStore } from './store.ts';

const none: Measures = { width: 0, height: 0 };
const atOnce = 100;

/** Notes how large a stored picture is, also where it stands in moments. */
export async function keepMeasures(on: Querier, name: string, isStill: boolean, measures: Measures): Promise<void> {
  const { width, height } = measures;
  await on.query(`update "MediaFile" set "width" = $2, "height" = $3 where "name" = $1`, [name, width, height]);
  if (!width) return;
  const shown = isStill ? `select "name" from "MediaFile" where ${videoKey('"name"')} = $1` : 'select $1';
  await on.query(
    `update "MomentMedia" set "width" = $2, "height" = $3 where "filename" in (${shown})
       and ("width", "height") is distinct from ($2::bigint, $3::bigint)`,
    [isStill ? videoOf(name) : name, width, height],
  );
}

/** Measures some of the pictures that were stored before anybody did so. Gives whether there may be more. */
export async function measureOld(db: Database, store: FileStore, copies: Copies, workFolder: string): Promise<boolean> {
  const stills = folders['video-thumbs'].path;
  const files = await db.query<{ name: string; path: string }>(
    `select "name", "path" from "MediaFile" where "width" is null
       and ("path" like '${folders.images.path}%' or "path" like '${stills}%') limit ${atOnce}`,
  );
  for (const { name, path: stored } of files) {
    const file = path.join(workFolder, randomUUID());
    try {
      const picture = (await store.copy(stored, file)) ? await readPicture(file, '') : undefined;
      const measures = picture ? measuresOf(picture) : none;
      await keepMeasures(db, name, stored.startsWith(stills), measures);
      // Copies of long pictures used to be too small to be read.
      if (Math.max(measures.width, measures.height) > 2 * Math.min(measures.width, measures.height))
        await copies.remove(name);
    } finally {
      await rm(file, { force: true });
    }
  }
  return files.length === atOnce;
}
