import { expect, test } from 'vitest';

import { permissionsOf } from '../../api/permissions.ts';
import { actionsOf } from './actions.ts';
import type { ShownJournal } from './shown.ts';

const here = { isChild: false };
const own = { may: { role: 'owner', edit: true, setState: true, chat: 'open' } } as Partial<ShownJournal>;
const reading = { may: { role: 'reader' } } as Partial<ShownJournal>;
const running = { may: { role: null, edit: true } } as Partial<ShownJournal>;
const answering = { may: { role: null, edit: true, setState: true } } as Partial<ShownJournal>;
const asking = { may: { role: null, chat: 'ask' } } as Partial<ShownJournal>;

test.each<[string, Partial<ShownJournal>, Partial<typeof here>, string]>([
  [
    'the owner of a private journal',
    { astate: 'private', ...own },
    {},
    'sort background prompt chat ebook astate editGuestTemplate',
  ],
  ['a reader of a public one whose people talk', { astate: 'public', ...asking }, {}, 'chat -astate'],
  ['a reader of one without a conversation', { astate: 'public', ...reading }, {}, '-astate'],
  [
    'a child',
    { astate: 'public', may: { ...own.may!, chat: null } },
    { isChild: true },
    'sort background prompt ebook editGuestTemplate',
  ],
  [
    'a reader of one that is a book, too',
    { astate: 'public', ...asking, narevoUserEbook: { ebookPath: 'j_1.pdf' } },
    {},
    'chat ebook -astate',
  ],
  ['whoever runs its team', { astate: 'team', ...running }, {}, 'ebook -astate editGuestTemplate'],
  [
    'the parent account of the child who wrote it',
    { astate: 'team', ...answering },
    {},
    'ebook astate editGuestTemplate',
  ],
  ['somebody with a template', { astate: 'public-template', ...reading }, {}, 'guestTemplate'],
  ['a visitor with a public one', { astate: 'public', isGuestUser: true }, {}, '-astate'],
  ['a visitor with a template', { astate: 'public-template', isGuestUser: true }, {}, 'guestEbook guestTemplate'],
  [
    'a visitor before its moments are there',
    { astate: 'public-template', isGuestUser: true, incomplete: true },
    {},
    'guestEbook -guestTemplate',
  ],
  [
    'its maker',
    { astate: 'public-template', ...own },
    {},
    'sort background prompt chat ebook astate editGuestTemplate',
  ],
])('%s is offered what they may do', (_, journal, around, names) => {
  const shown = { id: 'j', ...journal };
  const actions = actionsOf(shown, permissionsOf(shown), { ...here, ...around });
  expect(actions.map(({ disabled, state }) => (disabled ? '-' : '') + state).join(' ')).toBe(names);
});
