import { expect, test } from 'vitest';

import { sortMoments } from '../lib/momentOrder.ts';
import {
  addPages,
  newPage,
  pageOf,
  pageOfText,
  redraw,
  removeMedia,
  replaceMedia,
  type MomentDraft,
} from './momentPages.ts';

const photo = (name: string, fields: Partial<MomentDraft> = {}): MomentDraft => ({
  ...pageOf({ path: name, objectName: name, mediatype: 'image' }, { place: { latitude: -33.9, longitude: 18.4 } }),
  ...fields,
});
/** Each page by its title and picture. */
const shown = (pages: readonly MomentDraft[]) => pages.map(({ title, path }) => [title, path ?? '-'].join(' '));

test('moments of one time stand in the order in which they were written', () => {
  const pages = Array.from({ length: 20 }, () => newPage({ date: '2027-01-01T10:00:00.000Z' }));
  expect(sortMoments([...pages].reverse(), 'date_asc')).toEqual(pages);
});

test.each([
  ['the only page takes the first one and keeps its words', [newPage({ title: 'Cape' })], ['Cape a', ' b']],
  ['a page with a picture stays as it is', [photo('x', { title: 'Cape' })], ['Cape x', ' a', ' b']],
  ['several pages stay as they are', [photo('x'), newPage({ title: 'Cape' })], [' x', 'Cape -', ' a', ' b']],
])('new photos: %s', (_, pages, expected) => {
  expect(shown(addPages(pages, [photo('a'), photo('b')]))).toEqual(expected);
});

test('a photo brings its place along, and a scanned page its words behind those that are there', () => {
  const [page] = addPages([newPage({ description: '<div>Mine</div>' })], [pageOfText('a < b\n\nc')]);
  expect(page?.description).toBe('<div>Mine</div><div>a &lt; b</div><div><br /></div><div>c</div>');
  expect(addPages([page!], [photo('a')])).toMatchObject([{ location: '33.90° S, 18.40° E', path: 'a' }]);
});

test('the place of a photo goes with it, unless it is only turned or cut', () => {
  const page = photo('a');
  const none = newPage({ path: 'b', objectName: 'b', fileType: 'image' });
  expect(redraw([page], page.id, { path: 'c', objectName: 'c', mediatype: 'image' })).toEqual([
    { ...page, path: 'c', objectName: 'c' },
  ]);
  for (const [after] of [removeMedia([page], page.id), replaceMedia([page], page.id, none)]) {
    expect(after).toMatchObject({ location: '' });
    expect(after).not.toHaveProperty('place');
  }
});

test('the date of a photo goes with it, one that somebody chose stays', () => {
  const [summer, winter, chosen] = ['2023-07-04T16:05:09.000Z', '2022-12-24T19:00:00.000Z', '2020-01-01T10:00:00.000Z'];
  const taken = (date: string) => pageOf({ path: 'a', objectName: 'a', mediatype: 'image' }, { date });
  const [page] = addPages([newPage()], [taken(summer)]);
  const again = (fields: Partial<MomentDraft> = {}) =>
    addPages(removeMedia([{ ...page!, ...fields }], page!.id), [taken(winter)])[0]?.date;
  expect(page?.date).toBe(summer);
  expect([again(), again({ date: chosen })]).toEqual([winter, chosen]);
  expect(replaceMedia([page!], page!.id, taken(winter))[0]?.date).toBe(winter);
});

test('a page without its picture goes if it has no words and is not the last one', () => {
  const [a, b] = [photo('a'), photo('b', { title: 'Cape' })];
  expect(shown(removeMedia([a, b], a.id))).toEqual(['Cape b']);
  expect(shown(removeMedia([a, b], b.id))).toEqual([' a', 'Cape -']);
  expect(shown(removeMedia([a], a.id))).toEqual([' -']);
});
