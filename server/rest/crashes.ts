import { atMost, jsonBody, type Http } from '../http.ts';
import { log } from '../log.ts';

const minute = 60_000;
const mostInAMinute = 20;

const cut = (value: unknown, length: number) => (typeof value === 'string' ? value.slice(0, length) : '');

/** Where the app tells that it broke on somebody's device. One device that breaks all the time doesn't fill the log. */
export function serveCrashes(http: Http): void {
  let since = 0;
  let logged = 0;
  http.post('/v1/crashes', atMost(64 * 1024), async (context) => {
    const { message, stack, platform } = await jsonBody(context);
    const now = Date.now();
    if (now - since > minute) [since, logged] = [now, 0];
    if (++logged <= mostInAMinute)
      log.warn(`the app broke (${cut(platform, 20)}): ${cut(message, 300)}`, { stack: cut(stack, 4000) });
    return context.body(null, 204);
  });
}
