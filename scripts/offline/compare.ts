import { isDeepStrictEqual } from 'node:util';

import { seen, type Device } from './devices.ts';
import type { Play } from './play.ts';
import type { Shown } from './truth.ts';
import type { World } from './world.ts';

/** The journals and moments that the server has. */
export async function storedOn({ db }: World['server']): Promise<Shown[]> {
  const journals = await db.query<Shown>(
    `select "id", json_build_object('name', "name") as texts, 0 as photos from "NarevoStorybook"
     where "_deleted" is not true and "deleteFlag" is not true`,
  );
  const moments = await db.query<Shown>(
    `select "id", "storybookId" as journal, json_build_object('title', "title", 'description', "description") as texts,
       (select count(*)::int from "MomentMedia" f where f."momentId" = m."id" and f."_deleted" is not true) as photos
     from "NarevoMoment" m where "_deleted" is not true`,
  );
  return [...journals, ...moments];
}

const sorted = (list: readonly Shown[]) => list.map((record) => ({ ...record })).sort((a, b) => (a.id < b.id ? -1 : 1));
const missing = (from: Shown[], list: Shown[]) =>
  list.filter((record) => !from.some((other) => isDeepStrictEqual(record, other)));

/** Milliseconds that somebody looks at a list until it is right. */
const timeout = 5000;

/** What a device shows wrongly to somebody who opens every journal. */
export async function compare(
  device: Device,
  stored: readonly Shown[],
  { journals, moments }: Play,
): Promise<string[]> {
  const faults: string[] = [];
  for (const journal of [undefined, ...journals.flatMap((made) => made?.id ?? [])]) {
    if (journal) await device.call('open', journal);
    const right = sorted(stored.filter((record) => record.journal === journal));
    const look = async () => sorted(await device.call(journal ? 'moments' : 'journals'));
    if (await seen(async () => isDeepStrictEqual(await look(), right), timeout)) continue;
    const shown = await look();
    for (const record of missing(right, shown))
      faults.push(`shows ${JSON.stringify(record)}, which the server doesn't have`);
    for (const record of missing(shown, right)) faults.push(`doesn't show ${JSON.stringify(record)}`);
  }
  for (const moment of moments) {
    if (!moment?.colour || !stored.some(({ id }) => id === moment.id)) continue;
    await device.call('open', moment.journal!);
    const colours = async () => (await device.call('photos', moment.id)).join();
    if (!(await seen(async () => (await colours()) === moment.colour, timeout)))
      faults.push(`shows the photo of ${moment.id} as ${await colours()} instead of ${moment.colour}`);
  }
  return faults;
}
