import { useEffect } from 'react';
import { createRoot } from 'react-dom/client';

import { getCurrentIsoDate } from '../../src/api/dates.ts';
import { createJournalFrom, formOf } from '../../src/api/journalForm.ts';
import { useMyJournals, type BookRecord } from '../../src/api/journalLists.ts';
import { binJournal, changeJournal, useMoments } from '../../src/api/journals.ts';
import { newPage, pageOfMoment, type MomentDraft } from '../../src/api/momentPages.ts';
import { changeMoment, createMoments, deleteMoment } from '../../src/api/moments.ts';
import type { Listed } from '../../src/api/read.ts';
import { startIntake } from '../../src/app/intake.ts';
import { start } from '../../src/app/start.ts';
import { randomId } from '../../src/device/ids.ts';
import type { ShownMoment } from '../../src/graphql/records.ts';
import { MainContext } from '../../src/state/main.ts';
import { createStore, useStore } from '../../src/state/store.ts';
import { writes } from '../../src/sync/writes.ts';
import type { Shown } from './truth.ts';

/** The app as it runs in a browser, with this page in the place of its screens: it reads the lists that they show. */
const opened = createStore<string, string>('', (_, journal) => journal);

const nothing = { items: [], loading: true, failed: false };
let journals: Omit<Listed<BookRecord>, 'again'> = nothing;
let moments: Omit<Listed<ShownMoment>, 'again'> = nothing;

function Moments({ journal }: { journal: string }) {
  const list = useMoments(journal);
  useEffect(() => {
    moments = list;
    list.more?.();
    return () => void (moments = nothing);
  }, [list]);
  return null;
}

function Page() {
  const list = useMyJournals();
  const journal = useStore(opened, (id) => id);
  useEffect(() => {
    journals = list;
    list.more?.();
  }, [list]);
  useEffect(() => writes.start(), []);
  return journal && <Moments key={journal} journal={journal} />;
}

const shownJournal = (id: string) => journals.items.find((journal) => journal.id === id);
const shownMoment = (id: string) => moments.items.find((moment) => moment.id === id);

/** A small picture of one colour. */
async function paint(colour: string): Promise<string> {
  const canvas = new OffscreenCanvas(16, 16);
  const context = canvas.getContext('2d')!;
  context.fillStyle = colour;
  context.fillRect(0, 0, 16, 16);
  return URL.createObjectURL(await canvas.convertToBlob({ type: 'image/png' }));
}

/** The colour of a stored picture, or why it can't be seen. */
async function colourAt(address: string | null | undefined): Promise<string> {
  const response = address ? await fetch(address) : undefined;
  if (!response?.ok) return `no picture: ${response?.status ?? 'no address'}`;
  const context = new OffscreenCanvas(1, 1).getContext('2d')!;
  context.drawImage(await createImageBitmap(await response.blob()), 0, 0, 1, 1);
  // Stored pictures are compressed, which changes colours a little.
  const [red, green, blue] = [...context.getImageData(0, 0, 1, 1).data].map((part) => Math.round(part / 36) * 36);
  return `rgb(${red}, ${green}, ${blue})`;
}

const asJournal = ({ id, name }: BookRecord): Shown => ({ id, texts: { name: name! }, photos: 0 });
type MomentText = Pick<MomentDraft, 'title' | 'description'>;
const textsOf = ({ title, description }: ShownMoment): MomentText => ({ title: title!, description: description! });
const asMoment = (moment: ShownMoment): Shown => ({
  id: moment.id,
  journal: moment.storybookId,
  texts: { ...textsOf(moment) },
  photos: moment.media.length,
});

const device = {
  open: opened.dispatch,
  journals: () => journals.items.map(asJournal),
  moments: () => moments.items.map(asMoment),
  find: (id: string) => [...device.journals(), ...device.moments()].find((record) => record.id === id),
  photos: (id: string) =>
    Promise.all((shownMoment(id)?.media ?? []).map(({ signedMedia }) => colourAt(signedMedia?.largeImage))),
  unsent: () => writes.countUnsent(),

  createJournal: async (title: string) => {
    const kept = await createJournalFrom({ ...formOf(), title }, MainContext.get().awsUser!);
    if (!kept.success) throw kept.error;
    return kept.data;
  },
  createMoment: async (journal: string, text: MomentText, colour?: string) => {
    const photo = colour && {
      path: await paint(colour),
      objectName: `${randomId()}.png`,
      fileType: 'image' as const,
    };
    const page = newPage({ ...text, ...photo });
    const kept = await createMoments(journal, [page]);
    if (!kept.success) throw kept.error;
    return page.id;
  },
  /** Gives what the person saw before, or nothing if the record isn't there to be changed. */
  change: (id: string, field: 'name' | 'title' | 'description', text: string): string | undefined => {
    const [journal, moment] = [shownJournal(id), shownMoment(id)];
    if (journal) void changeJournal(journal, { name: text, modified: getCurrentIsoDate() });
    // A form sends all that it shows.
    if (moment) void changeMoment(moment, { ...pageOfMoment(moment), [field]: text });
    return journal ? journal.name! : moment && textsOf(moment)[field as keyof MomentText];
  },
  remove: (id: string): boolean => {
    const [journal, moment] = [shownJournal(id), shownMoment(id)];
    if (journal) void binJournal(journal);
    if (moment) void deleteMoment(moment);
    return Boolean(journal ?? moment);
  },
};
export type Device = typeof device;

declare global {
  interface Window {
    device: Device;
  }
}

await start();
startIntake();
window.device = device;
createRoot(document.body).render(<Page />);
