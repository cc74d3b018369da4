import { createStore, useStore } from '../state/store.ts';
import { tellFirst } from './first.ts';
import { createStack } from './topmost.ts';

type Waiting<Asked, Answer> = Asked & {
  id: number;
  /** Lets whoever asked go on, and whatever waits behind it come. */
  settle: (answer: Answer) => void;
};

/** What waits for somebody's answer, one after another. */
export function createWaiting<Asked extends object, Answer>() {
  type Entry = Waiting<Asked, Answer>;
  const waiting = createStore<readonly Entry[], { add: Entry } | { settled: number }>([], (queue, change) =>
    'add' in change ? [...queue, change.add] : queue.filter(({ id }) => id !== change.settled),
  );
  const useTopmost = createStack();
  let last = 0;

  const ask = (asked: Asked): Promise<Answer> =>
    new Promise((resolve) => {
      tellFirst();
      const id = ++last;
      const settle = (answer: Answer) => {
        waiting.dispatch({ settled: id });
        resolve(answer);
      };
      waiting.dispatch({ add: { ...asked, id, settle } });
    });

  /** For the hosts: what this one has to show now. */
  const useFirst = (paused: boolean): Entry | undefined => {
    const first = useStore(waiting, ([entry]) => entry);
    return useTopmost() && !paused ? first : undefined;
  };

  return { waiting, ask, useFirst };
}
