/*
 * Checks how a draft of unsaved sharing changes is laid over the holders that the server reports.
 * The first test follows one draft through two later answers, the second looks for people by
 * different marks, and the third compares the rights of an owner, an editor and a reader. All of
 * it is plain data, so no server or screen is needed.
 */
import { expect, it } from 'vitest';

import type { Holder, Permission } from '../../api/shares.ts';
import { add, entriesOf, isListed, remove, untouched } from './draft.ts';

/**
 * The share carries little more than an id, hence the cast. Without shareToUser, such a holder
 * counts as invited and is named by the person string unless more is given.
 */
const holder = (person: string, permission: Permission, share: object = {}) =>
  ({ person, permission, share: { id: person, ...share } }) as Holder;
const owner = { id: 'willa', owns: true, edits: true };
const guest = (person: string, more: object = {}) => ({ person, name: person, ...more });

it('keeps what is not saved when a late answer brings others', () => {
  const otto = holder('otto', 'read_storybook');
  const mila = holder('mila', 'read_storybook');
  // Holders keep their order in the result, so the first entry is Otto's.
  const [first] = entriesOf([otto, mila], untouched, owner);
  // Otto has a holder and therefore goes into removed, while Pip, whom no holder matches, stays in
  // added.
  let draft = remove(add(untouched, guest('pip')), first!);
  draft = { ...draft, permissions: { mila: 'edit_storybook' } };
  const later = [otto, mila, holder('noor', 'write_book')];
  expect(
    entriesOf(later, draft, owner).map(({ person, permission, unSaved }) => [person, permission, unSaved]),
  ).toEqual([
    ['mila', 'edit_storybook', true],
    ['noor', 'write_book', false],
    ['pip', 'read_storybook', true],
  ]);
  // Somebody else has let Pip in meanwhile, with more.
  const [, , pip] = entriesOf([mila, holder('noor', 'write_book'), holder('pip', 'edit_storybook')], draft, owner);
  // Pip is among the holders now, so the added copy is dropped. The draft holds no permission for
  // Pip, which leaves the server's edit_storybook in force and nothing unsaved.
  expect(pip).toMatchObject({ person: 'pip', permission: 'edit_storybook', unSaved: false });
});

it('finds somebody who is there already by id, address or number', () => {
  const there = [holder('otto', 'edit_storybook', { sharedToEmailAddress: 'Otto@example.com' })];
  const draft = add(untouched, guest('+41791112233', { phone: '+41791112233' }));
  expect(isListed(guest('otto'), there, draft)).toBe(true);
  expect(isListed(guest('otto@example.com', { email: 'otto@example.com' }), there, draft)).toBe(true);
  // The id x matches nobody; the number alone finds the guest who was added to the draft.
  expect(isListed(guest('x', { phone: '+41791112233' }), there, draft)).toBe(true);
  expect(isListed(guest('pip', { email: 'pip@example.com' }), there, draft)).toBe(false);
  // Whoever was taken out can come back, as they were.
  const without = remove(untouched, entriesOf(there, untouched, owner)[0]!);
  expect(isListed(guest('otto'), there, without)).toBe(false);
  // Adding Otto again only strikes him from removed. His role comes from the holder, not from the
  // read_storybook that newcomers start with.
  expect(entriesOf(there, add(without, guest('otto')), owner)).toMatchObject([{ permission: 'edit_storybook' }]);
});

// Each code is one row in the order Otto, Noor, Mila: c for may change, r for may remove. Otto as
// an editor gets -r for himself, since an edit role is beyond other editors but he can still
// leave.
it.each([
  ['the owner', owner, ['cr', 'cr', 'cr']],
  ['an editor', { id: 'otto', owns: false, edits: true }, ['-r', '--', 'cr']],
  ['a reader', { id: 'mila', owns: false, edits: false }, ['--', '--', '-r']],
])('%s may change and remove whom their role allows', (_, viewer, expected) => {
  const all = [holder('otto', 'edit_storybook'), holder('noor', 'edit_storybook'), holder('mila', 'read_storybook')];
  expect(
    entriesOf(all, untouched, viewer).map(
      ({ mayChange, mayRemove }) => `${mayChange ? 'c' : '-'}${mayRemove ? 'r' : '-'}`,
    ),
  ).toEqual(expected);
});
