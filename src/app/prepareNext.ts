import { preloadScreen } from '../navigation/screens.tsx';

/** Most people open a journal next: what that takes is there before they do. */
export async function prepareNext(): Promise<void> {
  for (const name of ['NewStoryDetailsContainer', 'Comment', 'Setting'] as const) await preloadScreen(name);
}
