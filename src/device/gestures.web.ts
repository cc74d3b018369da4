import type * as System from 'react-native-web/dist/modules/useResponderEvents/ResponderSystem';

import { untilThere } from './untilThere.ts';

/** Milliseconds after the first part of a page: nobody pulls or moves anything before. */
const pause = 1500;

let system: typeof System | undefined;
let wanted = false;
const waiting = new Map<number, [node: HTMLElement | null, config: object]>();

/** Takes the place of the toolkit's system for gestures until that comes: every part of a page names itself to it. */
async function fetchSystem(): Promise<void> {
  await new Promise((resolve) => {
    setTimeout(resolve, pause);
  });
  const load = () => import('react-native-web/dist/modules/useResponderEvents/ResponderSystem');
  system = await untilThere(load);
  system.attachListeners();
  for (const [id, [node, config]] of waiting) system.addNode(id, node, config);
  waiting.clear();
}

export const attachListeners = (): void => undefined;

export function addNode(id: number, node: HTMLElement | null, config: object): void {
  if (system) return system.addNode(id, node, config);
  waiting.set(id, [node, config]);
  if (!wanted) void fetchSystem();
  wanted = true;
}

export function removeNode(id: number): void {
  if (system) system.removeNode(id);
  else waiting.delete(id);
}

export const getResponderNode = (): HTMLElement | null => system?.getResponderNode() ?? null;
