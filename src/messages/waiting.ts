import { createStore, useStore } from '../state/store.ts';
import { tellFirst } from './first.ts';
import { createStack } from './topmost.ts';

type Waiting<Asked, Answer> = Asked & {
  id: number;
  /** It needs nobody's answer any more, so no other host shows it. */
  leave: () => void;
  /** Lets whoever asked go on. */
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
      const leave = () => waiting.dispatch({ settled: id });
      const settle = (answer: Answer) => {
        leave();
        resolve(answer);
      };
      waiting.dispatch({ add: { ...asked, id, leave, settle } });
    });

  /** For the hosts: what this one has to show now. */
  const useFirst = (paused: boolean): Entry | undefined => {
    const first = useStore(waiting, ([entry]) => entry);
    return useTopmost() && !paused ? first : undefined;
  };

  return { waiting, ask, useFirst };
}
