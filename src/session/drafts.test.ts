import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { mainReducer } from '../state/main.ts';
import { DraftContext, draftedFiles, draftsOf, dropDraftsOf, recallDrafts, useDraft } from './drafts.ts';

/** The files of this device by their names; an address leads to them as long as the page is open. */
const kept = vi.hoisted(() => new Map<string, string>());
vi.mock('../device/files', () => ({
  keepFile: (path: string, name: string) => Promise.resolve(kept.set(name, path)),
}));
vi.mock('../device/fileAddress', () => ({
  fileAddress: (name: string) =>
    Promise.resolve(kept.has(name) ? { address: `again ${kept.get(name)}`, forget: () => undefined } : null),
}));

interface Form {
  title: string;
  text: string;
  files: readonly { path: string; objectName: string }[];
}
const empty: Form = { title: '', text: '', files: [] };

const signIn = (id: string) => act(() => mainReducer({ type: 'SET_AWS_USER', awsUser: { id } }));
const open = async (name = 'moment', before = empty) => {
  const form = renderHook(() => useDraft(name, before));
  await act(() => Promise.resolve());
  return {
    now: () => form.result.current,
    does: (what: (draft: typeof form.result.current) => void) => act(() => what(form.result.current)),
    close: form.unmount,
  };
};
/** The app as it is after the page was closed or loaded anew. */
const reload = async () => {
  DraftContext.reset();
  await recallDrafts();
};

beforeEach(async () => {
  localStorage.clear();
  await reload();
  signIn('ann');
});

test('what somebody has begun is there again, with its pictures, until it is saved', async () => {
  const form = await open();
  form.does(({ change }) => change({ title: 'First' }));
  form.does(({ change }) => change({ title: 'First snow', files: [{ path: 'blob:1', objectName: 'a.jpg' }] }));
  await reload();
  expect(draftedFiles()).toEqual(['a.jpg']);

  const again = await open();
  expect(again.now()).toMatchObject({
    restored: true,
    changed: true,
    fields: { title: 'First snow', files: [{ path: 'again blob:1', objectName: 'a.jpg' }] },
  });
  expect((await open('another moment')).now().restored).toBe(false);

  again.does(({ settle }) => settle());
  again.does(({ change }) => change({ text: 'the editor says goodbye' }));
  await reload();
  expect(draftsOf('ann')).toEqual([]);
});

test('only what was changed is kept, so that a newer text of somebody else stays', async () => {
  const form = await open('moment', { ...empty, title: 'Sea', text: 'Waves' });
  form.does(({ change }) => change({ title: 'Lake' }));
  await reload();
  const again = await open('moment', { ...empty, title: 'Ocean', text: 'High waves' });
  expect(again.now().fields).toMatchObject({ title: 'Lake', text: 'High waves' });
  // Whoever saves it can tell by this that the title has changed, too.
  expect(again.now().before).toMatchObject({ title: 'Sea', text: 'High waves' });
  again.does(({ discard }) => discard());
  expect(again.now()).toMatchObject({ changed: false, fields: { title: 'Ocean' }, before: { title: 'Ocean' } });
});

test('a draft that is thrown away or undone leaves nothing', async () => {
  const form = await open();
  form.does(({ change }) => change({ title: 'Snow' }));
  form.does(({ change }) => change({ title: '' }));
  expect(draftsOf('ann')).toEqual([]);
  form.does(({ change }) => change({ title: 'Ice' }));
  form.does(({ discard }) => discard());
  expect(form.now().fields).toEqual(empty);
  expect(draftsOf('ann')).toEqual([]);
});

test('each person has their own, and only theirs go when they sign out', async () => {
  (await open()).does(({ change }) => change({ title: 'of Ann' }));
  signIn('bea');
  const form = await open();
  expect(form.now().restored).toBe(false);
  form.does(({ change }) => change({ title: 'of Bea' }));
  dropDraftsOf('ann');
  await reload();
  expect([draftsOf('ann'), draftsOf('bea').length]).toEqual([[], 1]);
});
