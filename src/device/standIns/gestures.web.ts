import type * as System from 'react-native-web/dist/modules/useResponderEvents/ResponderSystem';

import { lazyImport } from '../lazyImport.ts';

/** Milliseconds after the first list: browsers scroll by themselves, and only end a gesture for it. */
const pause = 1500;

let system: typeof System | undefined;
let fetching: Promise<void> | undefined;
let later: ReturnType<typeof setTimeout> | undefined;
const waiting = new Map<number, [node: HTMLElement | null, config: System.Config]>();

/** Takes the place of the toolkit's system for gestures until that comes: what hears of them names itself to it. */
async function fetchSystem(): Promise<void> {
  const load = () => import('react-native-web/dist/modules/useResponderEvents/ResponderSystem');
  system = await lazyImport(load);
  system.attachListeners();
  for (const [id, [node, config]] of waiting) system.addNode(id, node, config);
  waiting.clear();
}
const begin = () => void (fetching ??= fetchSystem());

export const attachListeners = (): void => undefined;

export function addNode(id: number, node: HTMLElement | null, config: System.Config): void {
  if (system) return system.addNode(id, node, config);
  waiting.set(id, [node, config]);
  if (config.onScrollShouldSetResponder) later ??= setTimeout(begin, pause);
  // A slider, or whatever else can be pulled, is there to be used.
  else begin();
}

export function removeNode(id: number): void {
  if (system) system.removeNode(id);
  else waiting.delete(id);
}

export const getResponderNode = (): HTMLElement | null => system?.getResponderNode() ?? null;
