import type { Browser, Locator, Page } from 'playwright-core';

/** Others may use the machine as well: the best of several turns tells what the app can do. */
const turns = 3;

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds for which the thread computed. */
  tdur?: number;
  args: { name?: string };
}

/**
 * The longest that the page could not answer while something was done, in milliseconds. Only the page's own work counts,
 * not the time for which the system let other programs run.
 */
export async function longestTask(browser: Browser, page: Page, work: () => Promise<unknown>): Promise<number> {
  await browser.startTracing(page, { categories: ['toplevel'] });
  await work();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid}:${tid}`;
  const pages = new Set(traceEvents.filter(({ args }) => args.name === 'CrRendererMain').map(threadOf));
  const tasks = traceEvents.filter((event) => event.name.endsWith('RunTask') && pages.has(threadOf(event)));
  if (!tasks.length) throw new Error('the browser tells nothing about the tasks of its pages');
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000;
}

/** Milliseconds from a press until the page has been painted with the answer, which a function finds in the page. */
export async function answerTime<Answer>(
  press: Locator,
  isAnswered: (pressed: HTMLElement, answer: Answer) => boolean,
  answer: Answer,
): Promise<number> {
  const inPage = await press.page().evaluateHandle<typeof isAnswered>(`(${isAnswered.toString()})`);
  return press.evaluate(
    (pressed: HTMLElement, { isAnswered, answer }) =>
      new Promise<number>((resolve, reject) => {
        const began = performance.now();
        const look = () =>
          requestAnimationFrame(() => {
            if (performance.now() - began > 10_000) reject(new Error('the page does not answer'));
            else if (!isAnswered(pressed, answer as Answer)) look();
            // What comes after a frame's callbacks waits for its painting.
            else setTimeout(() => resolve(performance.now() - began));
          });
        pressed.click();
        look();
      }),
    { isAnswered: inPage, answer },
  );
}

export async function best(measure: () => Promise<number>): Promise<number> {
  let least = Infinity;
  for (let turn = 0; turn < turns; turn++) least = Math.min(least, await measure());
  return least;
}
