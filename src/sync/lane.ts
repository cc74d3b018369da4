import { randomId } from '../device/ids.ts';
import { withLock } from '../device/lock.ts';
import type { ApiResult } from '../lib/records.ts';
import type { KeptEntries } from '../state/kept.ts';
import { judge, nextToSend, pauseAfter, type Waiting } from './queue.ts';
import { storedList } from './storedList.ts';

type List<Entry> = readonly Waiting<Entry>[];

export interface LaneOptions<Entry> {
  /** Where the device keeps the list. */
  kept: KeptEntries<{ key: string }>;
  /** The signed-in user, while there is a way to the server. */
  sender: () => string | undefined;
  deliver: (entry: Waiting<Entry>) => Promise<ApiResult>;
  /** Whether an entry may leave already, given those before it; others go before it. */
  isReady?: (entry: Entry, before: List<Entry>) => boolean;
  /** What still has to be stored before an entry may leave. */
  handOver?: (entry: Waiting<Entry>, reply: ApiResult) => Promise<void>;
  /** Which entries the server's last word on one of them removes. */
  leaving: (entries: List<Entry>, entry: Waiting<Entry>, reply: ApiResult) => List<Entry>;
  /** Told of the server's last word on an entry, which waits until whoever shows the record has it, too. */
  report: (entry: Waiting<Entry>, reply: ApiResult) => void | Promise<void>;
  /** Told of the list whenever it has changed. */
  changed: (entries: List<Entry>) => void;
  /** Called when nothing more can be sent for now. */
  rest: () => Promise<void>;
  /** How many entries may be on their way side by side; one where their order counts. */
  atOnce?: number;
}

/** A stored list that is sent to the server in its order. */
export function createLane<Entry>(options: LaneOptions<Entry>) {
  const { kept, sender, deliver, isReady, handOver, leaving, report, changed, rest, atOnce = 1 } = options;
  let running = false;
  let again = false;
  /** Told that there may be more to send. */
  let more = () => {};
  /** The records whose entries are on their way. */
  const leavingNow = new Set<string>();
  /** Until the pause is over, an unreachable server gets nothing, one that fails at some records nothing for those. */
  let unreachable = false;
  let stuck: string[] = [];
  let failures = 0;
  let pause: ReturnType<typeof setTimeout> | undefined;
  let callers: { key: string; answer: (reply?: ApiResult) => void }[] = [];

  const stored = storedList<Waiting<Entry>>(kept, changed);
  const { read, change } = stored;

  /** Stores entries, all or none, and has them sent. The reply to the first is empty when that will take longer. */
  async function store(
    added: readonly Omit<Waiting<Entry>, 'key' | 'tried'>[],
    place: (entries: List<Entry>, entry: Waiting<Entry>) => List<Entry>,
  ): Promise<{ reply: Promise<ApiResult | undefined> }> {
    const entries = await change((before) =>
      added.reduce(
        (queue, entry) => place(queue, { ...entry, key: randomId(), tried: false } as Waiting<Entry>),
        before,
      ),
    );
    const [first] = added;
    // It may have been merged into one that waited already, or have made one needless and itself with it.
    const waiting = entries.find(
      ({ ids, userId, tried }) => ids[0] === first?.ids[0] && userId === first?.userId && !tried,
    );
    const reply = new Promise<ApiResult | undefined>((resolve) => {
      if (waiting) callers.push({ key: waiting.key, answer: resolve });
      else resolve(undefined);
    });
    void run();
    return { reply };
  }

  function answer(waiting: typeof callers, reply?: ApiResult): void {
    callers = callers.filter((caller) => !waiting.includes(caller));
    for (const caller of waiting) caller.answer(reply);
  }

  /** The next entry, stored as tried before anything leaves the device. */
  async function take(): Promise<Waiting<Entry> | undefined> {
    const userId = sender();
    if (userId === undefined) return undefined;
    const next = (entries: List<Entry>) => nextToSend(entries, userId, [...stuck, ...leavingNow], isReady);
    const entries = await change((before) => {
      const found = next(before);
      return !found || found.tried
        ? before
        : before.map((entry) => (entry === found ? { ...found, tried: true } : entry));
    });
    return next(entries);
  }

  async function send(entry: Waiting<Entry>): Promise<void> {
    const { key, userId, ids } = entry;
    const reply = await deliver(entry).catch((error: unknown): ApiResult => ({ success: false, error }));
    const verdict = judge(reply);
    if (verdict === 'stuck') {
      stuck.push(ids[0]);
      return;
    }
    // Once the writer has signed out, a refusal may only mean that the request went out in another name.
    if (verdict === 'later' || (verdict === 'refused' && sender() !== userId)) {
      unreachable = true;
      return;
    }
    // Where some requests get through, what waits must not have to wait longer each time.
    failures = 0;

    if (!(await read()).some((other) => other.key === key)) return;
    await handOver?.(entry, reply);
    try {
      await report(entry, reply);
    } catch (error) {
      // A fault in what the app does with the answer must not have the entry sent again.
      console.error(error);
    }
    let gone: List<Entry> = [];
    await change((entries) => {
      gone = leaving(entries, entry, reply);
      return entries.filter((other) => !gone.includes(other));
    });
    answer(
      callers.filter((caller) => gone.some((other) => other.key === caller.key)),
      reply,
    );
  }

  async function pass(): Promise<void> {
    const sending = new Set<Promise<void>>();
    try {
      for (;;) {
        again = false;
        const entry = unreachable || sending.size === atOnce ? undefined : await take();
        if (entry) {
          const [record] = entry.ids;
          leavingNow.add(record);
          const sent = send(entry).finally(() => {
            leavingNow.delete(record);
            sending.delete(sent);
          });
          sending.add(sent);
        } else if (!sending.size) return;
        // Another one may be stored while there is room beside those.
        else if (!again) await Promise.race([...sending, new Promise<void>((resolve) => (more = resolve))]);
      }
    } finally {
      await Promise.allSettled(sending);
    }
  }

  async function run(): Promise<void> {
    again = true;
    more();
    if (running) return;
    running = true;
    while (again && !unreachable) {
      again = false;
      await withLock(`${kept.key}.replay`, pass).catch((error: unknown) => {
        console.error(error);
        unreachable = true;
      });
      if (unreachable || stuck.length) pause ??= setTimeout(wake, pauseAfter(++failures));
      else failures = 0;
    }
    running = false;
    answer(callers);
    await rest().catch(console.error);
  }

  function wake(): void {
    clearTimeout(pause);
    pause = undefined;
    unreachable = false;
    stuck = [];
    void run();
  }

  /** Tries again at once, since something has changed for the better. */
  function resume(): void {
    failures = 0;
    wake();
  }

  return { ...stored, resume, store };
}
