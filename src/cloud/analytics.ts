import { Platform } from 'react-native';

import { env, serverUrl } from '../device/config.ts';
import type { FBA_EVENT } from '../lib/constants.ts';

type EventName = (typeof FBA_EVENT)[keyof typeof FBA_EVENT];

/** Services elsewhere that count what people do. Without their addresses nothing is sent. */
const analyticsUrl = process.env.EXPO_PUBLIC_ANALYTICS_URL as string | undefined;
const pageViewUrl = process.env.EXPO_PUBLIC_PAGE_VIEW_URL as string | undefined;

function post(address: string, body: object): void {
  // Whoever counts and mends gets no session. Nobody waits for reports, and nobody misses one.
  const init: RequestInit = { method: 'POST', credentials: 'omit', headers: { 'content-type': 'application/json' } };
  fetch(address, { ...init, body: JSON.stringify(body) }).catch((error: unknown) =>
    console.debug('A report was not sent.', error),
  );
}

/** Counts what somebody did; in the published app only. */
export function trackFAEvent(event: EventName, parameters: Record<string, unknown>): void {
  if (env === 'PROD' && analyticsUrl)
    post(analyticsUrl, { event, parameters: { platform: Platform.OS, ...parameters } });
}

/** Tells the advertising network that the app was opened. */
export function trackPageView(): void {
  if (pageViewUrl)
    post(pageViewUrl, { application_tracking_enabled: '1', custom_events: [{ _eventName: 'PageView' }] });
}

/** Tells the server that the app broke, so that somebody can mend it. */
export function reportCrash(error: unknown): void {
  const { message, stack } = error instanceof Error ? error : { message: String(error), stack: undefined };
  post(`${serverUrl()}/v1/crashes`, { message, stack, platform: Platform.OS });
}
