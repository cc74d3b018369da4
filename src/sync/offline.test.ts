/*
 * Runs the offline queue against an imitated server and device under fake timers, and compares
 * what has arrived with what was written. Stored texts and files belong to the device and not to
 * the process, so a second boot plays a restart or another page of the browser. Requests pass
 * through travel, which takes 100 ms each way and may lose them, and the times at which the tests
 * look are counted from that. The signed-in user and the network state are shared by all devices,
 * so each test begins by setting them anew.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { dice } from '../../scripts/dice.ts';
import { RequestFailure, type FailureName } from '../cloud/request.ts';
import type { KeptFile } from '../device/upload';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { keptOn } from '../state/kept.ts';
import { mainReducer } from '../state/main.ts';
import { createOfflineQueue, type Unseen } from './offline.ts';
import type { QueuedInput, QueuedMutation, QueuedMutationName } from './queue.ts';

/** What can happen to a request on its way. */
type Fate = 'fine' | 'cut' | 'replyLost' | 'busy' | 'faulty';

const fail = (code: FailureName): ApiResult => _formatData(false, new RequestFailure(code, code));
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** The server's rules for writes: creates and deletions may come twice, and a photo needs its moment. */
function createServer() {
  type Row = QueuedInput & { momentId?: string; _deleted?: boolean };
  const records = new Map<string, Row>();
  const files = new Map<string, string>();

  // Rows are never taken out: a deletion only marks one, so that it may come twice, and a later
  // change is told "gone" where an unknown id gives "notFound". A creation whose parent is unknown
  // or deleted is refused, which makes the order of a moment and its photo matter.
  function write(mutationName: QueuedMutationName, input: QueuedInput): ApiResult {
    const stored = records.get(input.id);
    if (mutationName.startsWith('create')) {
      const { momentId } = input as Row;
      const parent = momentId === undefined ? undefined : records.get(momentId);
      if (momentId !== undefined && (!parent || parent._deleted)) return fail('notFound');
      // A person likes a moment once.
      const liked =
        mutationName === 'createNarevoLike' &&
        [...records.values()].find((like) => like['like'] && like.momentId === momentId);
      // The reply carries the id of the earlier like and not the one that was asked for. From this
      // the queue can learn which record it has to delete later.
      if (liked) return { success: true, data: { ...liked } };
      // A creation that comes again after a lost reply leaves the row as it is, so changes made in
      // between are not undone.
      if (!stored) records.set(input.id, { ...input });
    } else if (!stored) {
      return fail('notFound');
    } else if (mutationName.startsWith('delete')) {
      stored._deleted = true;
    } else {
      if (stored._deleted) return fail('gone');
      Object.assign(stored, input);
    }
    // A copy, since a later change writes into the stored row itself. Without it the reply to a
    // creation would show the title of a change that came afterwards.
    return { success: true, data: { ...records.get(input.id) } };
  }

  /** What people still see: a photo goes with its moment. */
  function live() {
    // A row without a moment asks for the id "undefined", which no record has, and so counts as
    // there. Only a parent that is marked as deleted hides its photos.
    const there = (id: unknown) => records.get(String(id))?._deleted !== true;
    return Object.fromEntries([...records].filter(([id, { momentId }]) => there(id) && there(momentId)));
  }
  // Tests switch room on this object while requests are running, so an upload has to read it from
  // here each time.
  return { records, files, write, live, room: true };
}

/** A device whose storage outlives its process, on a line with a will of its own. */
function createDevice(server = createServer(), fate: (request: string) => Fate = () => 'fine') {
  const texts = new Map<string, string>();
  /** Characters that it can store. */
  const disk = { room: Infinity };
  // From the name under which a file is kept to the address that it was picked from, which later
  // shows whether the right file has reached the server.
  const kept = new Map<string, string>();
  // Holds only what has reached the server: a request that was cut off, or met a busy or faulty
  // server, is missing here, while one whose reply was lost is listed.
  const log: string[] = [];
  const refusals: unknown[] = [];
  const announced: string[] = [];
  /** The names of the files that drafts hold. */
  const drafted: string[] = [];
  /** Files that were still there for whoever wants to send them again. */
  const takenBack: string[] = [];
  let unseen: Unseen = { accepted: [], writes: [], uploads: [] };

  // The fate is drawn when the request leaves. A failure on the way there is known after 100 ms,
  // an answer after 200 ms. With "replyLost" the server has done its work although the sender
  // hears "offline", so the same request will come a second time.
  async function travel(name: string, arrive: () => ApiResult): Promise<ApiResult> {
    const what = fate(name);
    await pause(100);
    if (what === 'cut') return fail('offline');
    if (what === 'busy') return fail('unavailable');
    if (what === 'faulty') return fail('server');
    log.push(name);
    const reply = arrive();
    await pause(100);
    return what === 'replyLost' ? fail('offline') : reply;
  }

  // Starts a process on the storage of this device. After each write to the storage mayDie is
  // asked, and once it has agreed, every further access to texts or files is rejected. A request
  // that is already travelling still arrives, as it would after a real end.
  function boot(mayDie: () => boolean = () => false) {
    const life = { ended: false };
    const living = <Result>(work: () => Result): Promise<Result> =>
      life.ended ? Promise.reject(new Error('The process has ended')) : Promise.resolve(work());
    const write = (all: [key: string, text: string][]) =>
      living(() => {
        const after = new Map([...texts, ...all]);
        // Joining the entries counts keys and separating commas, too: the key "a" with the text
        // "xy" takes four characters. The sum is taken before anything is set, so a write that
        // does not fit changes nothing.
        if ([...after].join('').length > disk.room) throw new Error('the quota has been exceeded');
        for (const [key, text] of all) texts.set(key, text);
        // Set after the texts, so the last write is kept and reported as done, and only the next
        // step finds the process ended.
        life.ended = mayDie();
      });
    const queue = createOfflineQueue(
      {
        send: ({ mutationName, variables }) =>
          travel(`${mutationName} ${variables.id}`, () => server.write(mutationName, variables)),
        upload: async (file, { mediaName }) => {
          // Longer than a later message in the same channel waits for this one, which the test of
          // what is said after a photo relies on.
          if (mediaName.startsWith('slow')) await pause(20_000);
          return travel(`upload ${mediaName}`, () => {
            // These refusals come from the server itself, chosen by the beginning of the file's
            // name. So they are in the log and take 200 ms, unlike a "faulty" fate, which strikes
            // before the request arrives.
            if (mediaName.startsWith('torn')) return fail('badInput');
            if (mediaName.startsWith('faulty')) return fail('server');
            if (mediaName.startsWith('large') && !server.room) return fail('full');
            server.files.set(mediaName, (file as KeptFile & { uri: string }).uri);
            return { success: true, data: null };
          });
        },
        news: (write) => void (write && announced.push(write.variables.id)),
        refused: async (error, write) => {
          refusals.push((error as RequestFailure).code);
          // The code that takes back what was written may have to come first.
          await pause(100);
          // Only a file that has outlasted the pause is noted, so the queue must not clear it away
          // before this promise has settled.
          if (write?.path && kept.has(write.path)) takenBack.push(write.path);
        },
        // The queue may tell of one list alone, and the others keep their last state. Several
        // processes on one device write to the same place, so the latest word counts.
        show: (part) => void (unseen = { ...unseen, ...part }),
        alsoHeld: () => [...drafted],
      },
      keptOn({
        get: (key) => living(() => texts.get(key) ?? null),
        getAll: (keys) => living(() => keys.map((key) => [key, texts.get(key) ?? null])),
        keys: () => living(() => [...texts.keys()]),
        set: (key, text) => write([[key, text]]),
        setAll: write,
        remove: (...keys) => living(() => keys.forEach((key) => texts.delete(key))),
      }),
      {
        // The address "full" plays a device that cannot keep the file. Otherwise the result is the
        // name, since setting an entry gives back the map, which is truthy.
        keepFile: async (uri, name) => {
          if (uri === 'full') throw new Error('the disk is full');
          return living(() => kept.set(name, uri) && name);
        },
        openFile: (name) => living(() => (kept.has(name) ? { uri: kept.get(name)!, type: 'image/jpeg' } : null)),
        listFiles: () => living(() => [...kept.keys()]),
        deleteFiles: (names) => living(() => names.forEach((name) => kept.delete(name))),
      },
    );
    return { ...queue, life, stop: queue.start() };
  }
  /** What a list has to show beside the server's records. */
  const shown = () => [...unseen.accepted, ...unseen.writes].map(({ variables }) => variables.id);
  return { boot, log, refusals, takenBack, announced, drafted, kept, texts, disk, server, shown };
}

const online = (payload: boolean) => mainReducer({ type: 'SET_NET_STATE', payload });
const signIn = (id: string | null) => mainReducer({ type: 'SET_AWS_USER', awsUser: id === null ? null : { id } });
/**
 * Moves the fake clock and lets promises settle on the way. With 0 no time passes, but storage
 * steps that wait for nothing else get done.
 */
const later = (ms: number) => vi.advanceTimersByTimeAsync(ms);

const moment = (id: string, more = {}) => ({
  mutationName: 'createNarevoMoment' as const,
  variables: { id, storybookId: 'j', title: id, ...more },
});
/**
 * The file is named after the id, so photo('torn', 'm1') uploads torn.jpg and meets the refusal
 * that the server has for such names.
 */
const photo = (id: string, momentId: string) => ({
  mutationName: 'createMomentMedia' as const,
  variables: { id, momentId, filename: `${id}.jpg`, mediatype: 'image' },
  path: `picked/${id}`,
});

const change = (mutationName: QueuedMutationName, id: string, values = {}) => ({
  mutationName,
  variables: { id, ...values },
});

beforeEach(() => {
  vi.useFakeTimers();
  signIn('ada');
  online(true);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('what was written offline is sent when the network returns, in order, each file before its record', async () => {
  const device = createDevice();
  const queue = device.boot();
  online(false);
  // Offline the answer comes without the clock being moved: success with null as data means that
  // the device has taken it in, not the server.
  await expect(queue.enqueueOptimisticMutation(moment('m1'))).resolves.toEqual({ success: true, data: null });
  await queue.enqueueOptimisticMutation(photo('p1', 'm1'));
  await queue.enqueueOptimisticMutation(moment('m2'));
  expect(await queue.countUnsent()).toBe(3);

  online(true);
  await later(5000);
  const order = ['createNarevoMoment m1', 'upload p1.jpg', 'createMomentMedia p1'];
  // Files travel beside the records, so where the upload falls among the moments is not fixed.
  // What is checked is each order that matters: the file before its record, m1 before m2, and m1
  // before the photo that belongs to it.
  expect(device.log.filter((name) => order.slice(1).includes(name))).toEqual(order.slice(1));
  expect(device.log.filter((name) => !order.slice(1).includes(name))).toEqual([order[0], 'createNarevoMoment m2']);
  expect(device.log.indexOf('createMomentMedia p1')).toBeGreaterThan(device.log.indexOf(order[0]!));
  expect(device.server.files.get('p1.jpg')).toBe('picked/p1');
  expect(await queue.countUnsent()).toBe(0);
  expect(device.kept.size).toBe(0);
});

test('a moment and its photo are kept together, or not at all', async () => {
  const device = createDevice();
  const queue = device.boot();
  online(false);
  const full = new Error('the disk is full');
  // The moment alone could have been kept. It must not be, or the person would see a failure and
  // write it a second time.
  expect(await queue.keepTogether([moment('m1'), { ...photo('p1', 'm1'), path: 'full' }])).toEqual({
    success: false,
    error: full,
  });
  expect(device.shown()).toEqual([]);
  expect(await queue.keepTogether([moment('m1'), photo('p1', 'm1')])).toMatchObject({ success: true });
  expect(device.shown()).toEqual(['m1', 'p1']);
  queue.stop();
});

test('a photo that is put into a draft while kept files are cleared away stays', async () => {
  const device = createDevice();
  const queue = device.boot();
  const { drafted, kept, texts } = device;
  const read = texts.get.bind(texts);
  // Each read of a stored text stands for another photo being put into a draft in that very
  // moment: 0.jpg at the first read, 1.jpg at the second. If the queue compared the files with a
  // list of held names older than the list of files, it would delete one of these.
  vi.spyOn(texts, 'get').mockImplementation((key) => {
    const name = `${drafted.length}.jpg`;
    drafted.push(name);
    kept.set(name, name);
    return read(key);
  });
  kept.set('left.jpg', 'left by a sudden end');
  await queue.dropUnsent();
  // Without a single read both lists would be empty, and the comparison below would hold for no
  // reason.
  expect(drafted.length).toBeGreaterThan(0);
  expect([...kept.keys()]).toEqual(drafted);
  queue.stop();
});

test('a photo whose record waited for days is sent again first, since the server clears away what nobody names', async () => {
  let down = true;
  // Reads "down" anew for each request. Until it is over, the moment and the file get through, and
  // only the record that names the file does not.
  const device = createDevice(undefined, (request) => (down && request === 'createMomentMedia p1' ? 'cut' : 'fine'));
  const queue = device.boot();
  await queue.keepTogether([moment('m1'), photo('p1', 'm1')]);
  await later(300);
  expect([...device.server.files.keys()]).toEqual(['p1.jpg']);
  online(false);
  await later(8 * 86_400_000);
  device.server.files.clear();
  down = false;
  online(true);
  await later(5000);
  // The log has the upload of the first day as well, so only its end shows that the file went
  // again, ahead of its record.
  expect(device.log.slice(-2)).toEqual(['upload p1.jpg', 'createMomentMedia p1']);
  expect([...device.server.files.keys()]).toEqual(['p1.jpg']);
  expect(device.kept.size).toBe(0);
  queue.stop();
});

test('a message leaves once its file is there, and comes back with its words when the server does not take the file', async () => {
  const device = createDevice();
  const queue = device.boot();
  const message = (id: string, name = id) => ({
    mutationName: 'createNarevoChannelMessage' as const,
    variables: { id, channelId: 'c', content: id, filename: `${name}.pdf`, attachmentName: 'Report.pdf' },
    path: `picked/${id}`,
  });
  await queue.enqueueOptimisticMutation(message('m1'));
  await queue.enqueueOptimisticMutation(message('m2', 'torn'));
  await later(5000);
  expect(device.log.indexOf('createNarevoChannelMessage m1')).toBeGreaterThan(device.log.indexOf('upload m1.pdf'));
  expect(device.server.records.get('m1')).toMatchObject({ content: 'm1' });
  expect(device.server.records.has('m2')).toBe(false);
  // A message does not go without its file and has a code of its own here. A photo or cover whose
  // file is turned down gives "fileRefused" in the tests below.
  expect(device.refusals).toEqual(['fileUnusable']);
  expect(device.takenBack).toEqual(['torn.pdf']);
  expect(await queue.countUnsent()).toBe(0);
});

// Words wait for an earlier photo in the same channel, but not for good: after 14 s they are still
// held, after 16 s they have gone ahead. A torn photo is refused and lets them go at once. The
// message in the other channel waits for neither and arrives first, since a photo has to be
// uploaded before its record.
test.each([
  ['quick', 1000, 'elsewhere, photo, words'],
  ['torn', 1000, 'elsewhere, words'],
  ['slow', 16_000, 'elsewhere, words'],
  ['faulty', 16_000, 'elsewhere, words'],
  ['faulty', 14_000, 'elsewhere'],
])('what is said after a photo whose way is %s has left after %i ms as: %s', async (way, ms, left) => {
  const device = createDevice();
  const queue = device.boot();
  const say = (id: string, channelId: string, file = {}) =>
    ({ mutationName: 'createNarevoChannelMessage', variables: { id, channelId, content: id, ...file } }) as const;
  await queue.keepTogether([{ ...say('photo', 'c', { filename: `${way}.jpg` }), path: 'picked' }]);
  await queue.keepTogether([say('words', 'c')]);
  await queue.keepTogether([say('elsewhere', 'd')]);
  await later(ms);
  expect([...device.server.records.keys()].join(', ')).toBe(left);
  // What is on its way would hold up the next device.
  await queue.dropUnsent();
  // A slow upload begins its journey after 20 s, so 16 s and these 10 s together see it through.
  await later(10_000);
  queue.stop();
});

test('several files are on their way at once, also when they come one after the other', async () => {
  const device = createDevice();
  const queue = device.boot();
  const names = ['a.jpg', 'b.jpg', 'c.jpg', 'd.jpg'];
  for (const mediaName of names) {
    await queue.enqueueMediaUpload({ mediaUrl: mediaName, mediaName, mediatype: 'image' });
    await later(10);
  }
  // Each takes 200 ms.
  await later(200);
  // They start at 0, 10 and 20 ms and arrive 100 ms later. The fourth has to wait until the first
  // is answered at 200 ms and would arrive at 300 ms, so at 240 ms it is not in the log. By 440 ms
  // it has its answer, too.
  expect(device.log).toEqual(names.slice(0, 3).map((name) => `upload ${name}`));
  await later(200);
  expect(await queue.countUnsent()).toBe(0);
  expect(device.server.files.size).toBe(4);
});

test('what the server has accepted still shows, also after a restart', async () => {
  const device = createDevice();
  const queue = device.boot();
  // Not awaited, since the answer of the server takes time and the clock stands still until it is
  // moved.
  void queue.enqueueOptimisticMutation(moment('m1'));
  await later(0);
  expect(device.shown()).toEqual(['m1']);
  await later(5000);
  expect(await queue.countUnsent()).toBe(0);
  queue.stop();
  device.boot();
  await later(0);
  expect(device.shown()).toEqual(['m1']);
});

test('what the server has accepted takes little room on the device', async () => {
  const device = createDevice();
  const queue = device.boot();
  for (const id of ['m1', 'm2', 'm3']) {
    void queue.enqueueOptimisticMutation(moment(id, { description: 'long '.repeat(40_000) }));
    await later(5000);
  }
  // Each description has 200,000 characters. Two accepted moments of that size are still
  // remembered, and the third pushes out the oldest.
  expect(device.shown()).toEqual(['m2', 'm3']);
});

test('what waits on a device without any room left is sent all the same, which makes room', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const device = createDevice();
  const queue = device.boot();
  online(false);
  await queue.keepTogether(['m1', 'm2', 'm3'].map((id) => moment(id, { description: 'long '.repeat(1000) })));
  // Exactly as much as is stored now, counted in the way the device counts it, so any write that
  // makes the texts longer fails until something has left.
  device.disk.room = [...device.texts].join('').length;
  online(true);
  await later(5 * 60_000);
  expect([...device.server.records.keys()]).toEqual(['m1', 'm2', 'm3']);
  expect(await queue.countUnsent()).toBe(0);
  queue.stop();
});

test('whoever has to make room on the server for a film hears of it once, and it leaves when there is some', async () => {
  const device = createDevice();
  const queue = device.boot();
  device.server.room = false;
  await queue.keepTogether([moment('m1'), photo('large', 'm1')]);
  await later(10 * 60_000);
  expect(device.refusals).toEqual(['full']);
  device.server.room = true;
  // Nothing is written and the network does not change in the meantime: the queue has to ask again
  // by itself within these two minutes.
  await later(2 * 60_000);
  expect([...device.server.records.keys()]).toEqual(['m1', 'large']);
  queue.stop();
});

test('a new picture takes the place of the old one once the server has it, and nothing else waits for that', async () => {
  const device = createDevice();
  const queue = device.boot();
  const journal = { id: 'j', name: 'Lake', filename: 'old.jpg' };
  device.server.write('createNarevoStorybook', journal);
  device.server.write('createNarevoMoment', { id: 'm1' });
  device.server.write('createMomentMedia', { id: 'p1', momentId: 'm1', filename: 'p1.jpg' });
  const cover = (filename: string, name: string) => ({
    ...change('updateNarevoStorybook', 'j', { filename, name }),
    path: filename,
  });
  await queue.keepTogether([
    cover('torn.jpg', 'Sea'),
    { ...change('updateMomentMedia', 'p1', { filename: 'torn2.jpg' }), path: 'torn2.jpg' },
  ]);
  await later(5000);
  expect(device.refusals).toEqual(['fileRefused', 'fileRefused']);
  // The name has arrived although its picture was refused, and the journal keeps the picture it
  // had, since the new filename may only follow its file.
  expect(device.server.records.get('j')).toEqual({ ...journal, name: 'Sea' });
  expect(device.server.records.get('p1')).toMatchObject({ filename: 'p1.jpg' });

  await queue.keepTogether([cover('new.jpg', 'Ocean')]);
  // The name arrives after 100 ms. The file is answered after 200 ms, and the change that names it
  // could arrive after 300 ms at the earliest, so at 250 ms the old picture is still in place.
  await later(250);
  expect(device.server.records.get('j')).toEqual({ ...journal, name: 'Ocean' });
  await later(5000);
  expect(device.server.records.get('j')).toMatchObject({ filename: 'new.jpg' });

  // Taken away again while it is still on its way.
  online(false);
  await queue.keepTogether([cover('late.jpg', 'Ocean')]);
  await queue.keepTogether([change('updateNarevoStorybook', 'j', { filename: null })]);
  online(true);
  await later(5000);
  expect(device.server.records.get('j')).toMatchObject({ filename: null });
  expect(await queue.countUnsent()).toBe(0);
});

test('a file that the server cannot use leaves no record of itself', async () => {
  const device = createDevice();
  const queue = device.boot();
  await queue.keepTogether([moment('m1'), photo('torn', 'm1'), photo('p1', 'm1')]);
  await later(5000);
  expect(device.refusals).toEqual(['fileRefused']);
  // Asks what people see and not which rows exist, since a record that was created and deleted
  // again would do as well.
  expect(Object.keys(device.server.live())).toEqual(['m1', 'p1']);
  expect(await queue.countUnsent()).toBe(0);
  expect(device.kept.size).toBe(0);
});

test('what another page of the browser has written shows here too', async () => {
  const device = createDevice();
  const queue = device.boot();
  const other = device.boot();
  online(false);
  await queue.enqueueOptimisticMutation(moment('m1'));
  await other.enqueueOptimisticMutation(moment('m2'));
  // The second process stored its moment into the list that already held m1, so what it tells to
  // show has both.
  expect(device.shown()).toEqual(['m1', 'm2']);
  await queue.enqueueOptimisticMutation(change('deleteNarevoMoment', 'm2'));
  // A browser sends this event to the other pages when one has written. Here it is sent by hand
  // and makes the processes read the stored list again.
  window.dispatchEvent(new StorageEvent('storage', { key: 'mutationQueue.version' }));
  await later(0);
  expect(device.shown()).toEqual(['m1']);
  queue.stop();
  other.stop();
});

test('it is told which records lists have gained or lost', async () => {
  const device = createDevice();
  const queue = device.boot();
  void queue.enqueueOptimisticMutation(moment('m1'));
  void queue.enqueueOptimisticMutation(change('updateNarevoMoment', 'm1', { title: 'Lake' }));
  await later(5000);
  expect(device.announced).toEqual(['m1']);
});

test('a like that was given on another device already is the one that is taken back', async () => {
  const device = createDevice();
  const queue = device.boot();
  device.server.write('createNarevoMoment', { id: 'm1' });
  device.server.write('createNarevoLike', { id: 'there', momentId: 'm1', like: true });
  void queue.enqueueOptimisticMutation(change('createNarevoLike', 'here', { momentId: 'm1', like: true }));
  // By now the creation has left but not arrived, so the queue does not know yet that the like
  // exists as "there". Deleting "here" would be refused with "notFound" and leave the other like
  // standing.
  await later(50);
  void queue.enqueueOptimisticMutation(change('deleteNarevoLike', 'here'));
  await later(5000);
  expect(device.refusals).toEqual([]);
  expect(Object.keys(device.server.live())).toEqual(['m1']);
});

test('what an earlier version of the app has stored is sent', async () => {
  const device = createDevice();
  const stored = {
    mutationName: 'createMomentMedia',
    variables: { id: 'p1', momentId: 'm1', filename: 'p1.jpg', mediatype: 'image' },
    path: 'p1.jpg',
    userId: 'ada',
    key: 'k',
    ids: ['p1', 'm1'],
    tried: true,
  };
  const upload = {
    mediaUrl: 'face.jpg',
    mediaName: 'face.jpg',
    mediatype: 'image',
    userId: 'ada',
    key: 'u',
    ids: ['face.jpg'],
    tried: false,
  };
  device.server.write('createNarevoMoment', { id: 'm1' });
  // Here each list is one JSON text under a single key. The texts and the files they name have to
  // be in place before the boot, as the queue looks for them when it starts.
  device.texts.set('mutationQueue', JSON.stringify([stored]));
  device.texts.set('mediaQueue', JSON.stringify([upload]));
  device.texts.set('acceptedMutations', JSON.stringify([{ ...moment('m1'), userId: 'ada', version: 1, at: 0 }]));
  for (const name of ['p1.jpg', 'face.jpg']) device.kept.set(name, name);
  const queue = device.boot();
  await later(5000);
  expect([...device.server.records.keys()]).toEqual(['m1', 'p1']);
  expect([...device.server.files.keys()].sort()).toEqual(['face.jpg', 'p1.jpg']);
  expect(device.shown()).toEqual(['m1', 'p1']);
  expect(await queue.countUnsent()).toBe(0);
});

test('a device that cannot tell whether it is connected tries', async () => {
  const device = createDevice();
  mainReducer({ type: 'SET_NET_STATE', payload: null });
  void device.boot().enqueueOptimisticMutation(moment('m1'));
  await later(5000);
  expect(device.log).toEqual(['createNarevoMoment m1']);
});

test('a write while online gives the answer of the server', async () => {
  const device = createDevice();
  const queue = device.boot();
  const written = Promise.all([
    queue.enqueueOptimisticMutation(moment('m1')),
    queue.enqueueOptimisticMutation(change('updateNarevoMoment', 'm1', { title: 'Lake' })),
  ]);
  await later(5000);
  expect(await written).toMatchObject([{ data: { title: 'm1' } }, { data: { title: 'Lake' } }]);
});

test('a refusal is told once, takes along what hangs on it, and holds nobody up', async () => {
  const device = createDevice();
  const queue = device.boot();
  online(false);
  await queue.enqueueOptimisticMutation(photo('p1', 'nowhere'));
  await queue.enqueueOptimisticMutation(change('updateMomentMedia', 'p2'));
  await queue.enqueueOptimisticMutation(moment('m1'));
  online(true);
  await later(5000);
  // One for the photo whose moment is unknown and one for the change to an unknown photo. The
  // moment written after them arrives all the same.
  expect(device.refusals).toEqual(['notFound', 'notFound']);
  expect([...device.server.records.keys()]).toEqual(['m1']);
  expect(await queue.countUnsent()).toBe(0);
  expect(device.kept.size).toBe(0);

  const written = queue.enqueueOptimisticMutation(change('updateMomentMedia', 'p3'));
  await later(5000);
  expect(await written).toMatchObject({ success: false, error: { code: 'notFound' } });
});

test('an unreachable server is asked again after growing pauses, and at once when the network returns', async () => {
  let fate: Fate = 'cut';
  const asked = vi.fn(() => fate);
  const queue = createDevice(undefined, asked).boot();
  const written = queue.enqueueOptimisticMutation(moment('m1'));
  await later(200);
  // The request was cut off after 100 ms. The caller is not left waiting for the next attempt, but
  // is told that the write is kept.
  expect(await written).toEqual({ success: true, data: null });
  await queue.enqueueOptimisticMutation(moment('m2'));
  // The second moment is stored during the pause and must not cause a request of its own.
  expect(asked).toHaveBeenCalledTimes(1);
  await later(60_000);
  const attempts = asked.mock.calls.length;
  expect(attempts).toBeGreaterThan(4);
  expect(attempts).toBeLessThan(9);

  fate = 'fine';
  // The state was online all the time, so it has to go offline first for there to be a return that
  // the queue can notice.
  online(false);
  online(true);
  await later(1000);
  expect(await queue.countUnsent()).toBe(0);
});

test('while every second request gets through, the pauses stay short', async () => {
  let requests = 0;
  // Twelve moments need 24 requests, which spend about 3.6 s on the way one after the other. The
  // twelve pauses have to share the remaining 26 s, some 2 s each, which works only if counting
  // the failures begins anew after each success.
  const device = createDevice(undefined, () => (requests++ % 2 ? 'fine' : 'busy'));
  const queue = device.boot();
  await queue.keepTogether(Array.from({ length: 12 }, (_, n) => moment(`m${n}`)));
  await later(30_000);
  expect(device.server.records.size).toBe(12);
});

test('a file that was not stored stays, and one write that the server fails at holds only its own record', async () => {
  const fates = new Map<string, Fate>([
    ['createNarevoMoment m1', 'faulty'],
    ['upload p1.jpg', 'cut'],
  ]);
  const device = createDevice(undefined, (request) => {
    const fate = fates.get(request) ?? 'fine';
    // Each fate strikes once, so the second attempt gets through.
    fates.delete(request);
    return fate;
  });
  const queue = device.boot();
  online(false);
  await queue.enqueueOptimisticMutation(moment('m1'));
  await queue.enqueueOptimisticMutation(photo('p1', 'm1'));
  await queue.enqueueOptimisticMutation(moment('m2'));
  online(true);
  await later(500);
  // The failing creation holds back its own photo, too, but not the second moment. Neither it nor
  // the cut upload has reached the server, so both are missing here.
  expect(device.log).toEqual(['createNarevoMoment m2']);
  await later(60_000);
  expect(device.server.files.has('p1.jpg')).toBe(true);
  expect(device.refusals).toEqual([]);
});

test("a person's writes wait for that person, and go when they sign out for good", async () => {
  const device = createDevice();
  const queue = device.boot();
  online(false);
  await queue.enqueueOptimisticMutation(photo('p1', 'm1'));
  signIn(null);
  online(true);
  expect(await queue.enqueueOptimisticMutation(moment('m1'))).toMatchObject({ success: false });
  signIn('bob');
  await queue.enqueueMediaUpload({ mediaUrl: 'picked/face', mediaName: 'face.jpg', mediatype: 'image' });
  await later(5000);
  expect(device.log).toEqual(['upload face.jpg']);

  // Offline before the first person returns, or the photo would leave at once and there would be
  // nothing to count or to drop.
  online(false);
  signIn('ada');
  expect(await queue.countUnsent()).toBe(1);
  await queue.dropUnsent();
  expect(await queue.countUnsent()).toBe(0);
  expect(device.kept.size).toBe(0);
});

// Plays 300 random steps of writing, lost requests, changing network and sudden ends, while a
// plain map notes what the person should see. The same seed gives the same rolls, so a failing run
// can be repeated by its number.
test.each([1, 2, 3, 4, 5, 6, 7, 8])(
  'whatever happens on the way, the server ends with what the user wrote (seed %i)',
  async (seed) => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { roll, pick } = dice(seed);
    let calm = false;
    const fates = ['fine', 'fine', 'fine', 'cut', 'replyLost', 'busy', 'faulty'] as const;
    const device = createDevice(undefined, () => (calm ? 'fine' : pick(fates)));
    let dangerous = false;
    // While it is dangerous, about one storage write in twenty is the last one of the process.
    const boot = () => device.boot(() => dangerous && roll() < 0.05);
    let queue = boot();

    const expected = new Map<string, Record<string, unknown>>();
    const ids = (kind: string) => [...expected.keys()].filter((id) => id.startsWith(kind));
    const write = (step: number) => {
      const [m, p] = [pick(ids('m')), pick(ids('p'))];
      const added = `${step}.jpg`;
      // Only records that the person still sees are changed or deleted. At the start a new moment
      // is the only choice. Once there are a moment and a photo, there are seven choices, two of
      // them a new moment.
      return pick<QueuedMutation>([
        moment(`m${step}`),
        moment(`m${step}`),
        ...(m ? [photo(`p${step}`, m), change('updateNarevoMoment', m, { [pick(['title', 'location'])]: added })] : []),
        ...(m ? [change('deleteNarevoMoment', m)] : []),
        ...(p ? [{ ...change('updateMomentMedia', p, { filename: added }), path: added }] : []),
        ...(p ? [change('deleteMomentMedia', p)] : []),
      ]);
    };

    for (let step = 0; step < 300; step += 1) {
      const entry = write(step);
      const { id } = entry.variables;
      if (entry.mutationName.startsWith('delete')) {
        // A deleted moment takes its photos along, just as the server's view of live records
        // leaves them out. A map may lose entries while it is being walked through.
        for (const [other, { momentId }] of expected) if (other === id || momentId === id) expected.delete(other);
      } else {
        expected.set(id, { ...expected.get(id), ...entry.variables });
      }
      // What the device has taken in has to arrive, so it lives until then.
      dangerous = false;
      void queue.enqueueOptimisticMutation(entry);
      await later(0);

      if (roll() < 0.2) online(roll() < 0.6);
      dangerous = true;
      // A request takes 200 ms there and back: 50 ms leaves it on its way, 300 ms completes it,
      // and 5 s also gives room for another attempt after a pause.
      await later(pick([0, 50, 300, 5000]));
      if (queue.life.ended) {
        queue.stop();
        queue = boot();
      }
    }

    dangerous = false;
    calm = true;
    online(false);
    online(true);
    await later(20 * 60_000);
    expect(device.server.live()).toEqual(Object.fromEntries(expected));
    const files = [...expected.values()].flatMap(({ filename }) => filename ?? []);
    // The server may hold more files than that, such as those of replaced pictures or deleted
    // photos, so only the ones still named have to be there.
    expect([...device.server.files.keys()]).toEqual(expect.arrayContaining(files));
    // Repeated requests and changes overtaken by a deletion are part of the game, and the person
    // must not hear of them as refusals.
    expect(device.refusals).toEqual([]);
    expect(await queue.countUnsent()).toBe(0);
    expect(device.kept.size).toBe(0);
  },
);
