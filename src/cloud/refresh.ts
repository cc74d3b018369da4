import { MainContext } from '../state/main.ts';

const pause = 250;
let waiting: ReturnType<typeof setTimeout> | undefined;

/** Has the open lists fetched again, once nothing more comes for a moment. */
export function refreshLists(): void {
  clearTimeout(waiting);
  waiting = setTimeout(() => {
    MainContext.get()
      .appoloClient?.refetchQueries({ include: 'active' })
      .catch((error: unknown) => console.warn('The lists could not be fetched again.', error));
  }, pause);
}
