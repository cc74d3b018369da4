import { useEffect } from 'react';

import { firstShown } from '../navigation/screens.tsx';
import { registerDevice } from '../session/session.ts';
import { writes } from '../sync/writes.ts';

/** Begins something; what has an end gives the way to it. */
type Task = () => (() => void) | Promise<unknown>;

/** Milliseconds in which whatever somebody presses first has the device for itself. */
const PAUSE = 1000;

/** Fetches a task once the first page has been there for a moment, and begins it. Gives what ends it. */
function afterFirstPage(fetch: () => Promise<Task>, complaint: string): () => void {
  let left = false;
  let stop = () => {};
  const begin = async () => {
    await firstShown;
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    if (left) return;
    const task = await fetch();
    if (left) return;
    const begun = task();
    if (typeof begun === 'function') stop = begun;
    else await begun;
  };
  begin().catch((error: unknown) => console.warn(complaint, error));
  return () => {
    left = true;
    stop();
  };
}

/** What goes on behind every page for as long as somebody is signed in. `turn` says that the tabs are drawn. */
export function useBackgroundTasks({ isChild, turn }: { isChild: boolean; turn: boolean }): void {
  useEffect(() => writes.start(), []);
  // The numbers come after the journals, which are what somebody opens the app for.
  useEffect(() => {
    const fetchFigures = async () => (await import('../api/figures.ts')).followFigures;
    return turn ? afterFirstPage(fetchFigures, 'Nothing is counted yet.') : undefined;
  }, [turn]);
  useEffect(() => {
    const fetchBooks = async () => (await import('../screens/start/followEbook.ts')).followEbook;
    return afterFirstPage(fetchBooks, 'Nobody hears of finished books yet.');
  }, []);
  useEffect(() => {
    const fetchDraft = async () => (await import('../session/offerDraft.ts')).offerDraft;
    return afterFirstPage(fetchDraft, 'A draft has to wait.');
  }, []);
  useEffect(() => {
    const fetchCategories = async () => (await import('../api/categories.ts')).keepCategories;
    return afterFirstPage(fetchCategories, 'The categories have to wait.');
  }, []);
  useEffect(() => {
    const fetchChat = async () => (await import('../api/chat.ts')).followChat;
    return isChild ? undefined : afterFirstPage(fetchChat, 'Messages have to wait.');
  }, [isChild]);
  useEffect(() => {
    registerDevice().catch((error: unknown) => console.warn('This device gets no messages.', error));
  }, []);
}
