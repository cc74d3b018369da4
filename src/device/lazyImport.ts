import { withRetry } from './withRetry.ts';

/**
 * Fetches a part of the app's code for as long as it takes, so that one that can't come costs nothing else. `onFailure`
 * hears of the first failure.
 */
export const lazyImport: typeof withRetry = withRetry;
