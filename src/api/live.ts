import { NavigationContext, type NavigationProp } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

import type { NewsKind } from '../../schema/news.ts';
import type * as Line from '../cloud/live.ts';
import type { SubscriptionName } from '../graphql/subscriptions.ts';
import { MainContext } from '../state/main.ts';
import { ShownContext } from './fresh.ts';

/** Milliseconds between two looks at what others have done, where no news come through. */
const nowAndThen = 15_000;
/** After which the server surely tells of what it was asked to follow. */
const settling = 1000;

/** Told what is to be read again: the part that has changed, such as one of several teams, or null for all of it. */
type Again = (what: string | null) => unknown;

/** Its code comes once the first page is there. */
let line: typeof Line | undefined;
let mayFetch = false;
const waiting = new Set<() => void>();

export async function goLive(): Promise<void> {
  mayFetch = true;
  if (!waiting.size) return;
  try {
    line ??= await import('../cloud/live.ts');
  } catch {
    return; // There is no network: those who wait look now and then, and ask for it again.
  }
  for (const begin of waiting) begin();
  waiting.clear();
}

export interface Followed {
  /** The record that it is about; news for the signed-in person need none. */
  id?: string | undefined;
  /** The page that shows it. */
  page?: Pick<NavigationProp<object>, 'isFocused' | 'addListener'> | undefined;
}

/**
 * Keeps a line open while somebody sees the page. `begin` opens it, told since when nothing was heard; where none gets
 * through, `again` looks now and then. Gives what ends it.
 */
function whileSeen(
  begin: (on: typeof Line, since: number) => () => void,
  again: () => unknown,
  page?: Followed['page'],
): () => void {
  let since = Date.now();
  let end: (() => void) | undefined;
  const open = () => {
    if (line) end = begin(line, since);
    else {
      waiting.add(open);
      end = () => waiting.delete(open);
      if (mayFetch) void goLive();
    }
  };
  const look = () => {
    const seen = AppState.currentState === 'active' && page?.isFocused() !== false;
    if (seen === Boolean(end)) return;
    if (seen) return open();
    since = Date.now();
    end?.();
    end = undefined;
  };
  look();
  const looks = setInterval(() => {
    if (!end || line?.isLive() || MainContext.get().netState === false) return;
    again();
    if (!line && mayFetch) void goLive();
  }, nowAndThen);
  const app = AppState.addEventListener('change', look);
  const stops = [
    () => app.remove(),
    () => clearInterval(looks),
    page?.addListener('focus', look),
    page?.addListener('blur', look),
    () => end?.(),
  ];
  return () => stops.forEach((stop) => stop?.());
}

/**
 * Has something read again as soon as there is news of it, while somebody sees the page. They hear at once of what came
 * while they didn't. Gives what ends it.
 */
export const followNews = (about: NewsKind, again: Again, { id, page }: Followed = {}): (() => void) =>
  whileSeen(
    (on, since) => on.listen(about, id, since, again),
    () => again(null),
    page,
  );

/**
 * Hands over each record of some kinds as it is written, while somebody uses the app. `missed` is called whenever others
 * may have come unheard.
 */
export function followRecords<Heard>(
  names: readonly SubscriptionName[],
  heard: (record: Heard) => void,
  missed: () => void,
): () => void {
  let begun = false;
  let later: ReturnType<typeof setTimeout> | undefined;
  const lookTwice = () => {
    missed();
    clearTimeout(later);
    later = setTimeout(missed, settling);
  };
  return whileSeen((on) => {
    const stops = names.map((name, at) => on.hear(name, heard, at ? () => undefined : lookTwice));
    // Others may have opened the line before.
    if (begun || on.isLive()) lookTwice();
    begun = true;
    return () => {
      clearTimeout(later);
      stops.forEach((stop) => stop());
    };
  }, missed);
}

/** The same for what a component shows. Without a kind there is nothing to hear of. */
export function useNews(about: NewsKind | undefined, again: Again, id?: string): void {
  const page = useContext(NavigationContext);
  const shown = useContext(ShownContext);
  const hear = useEffectEvent(again);
  useEffect(
    () => (about && shown ? followNews(about, (what) => hear(what), { id, page }) : undefined),
    [about, id, page, shown],
  );
}
