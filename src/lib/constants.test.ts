/*
 * Goes through the states of a journal and who can see it in each.
 */
import { expect, test } from 'vitest';

import { checkPrivateState } from './constants.ts';

// The choice of friends counts only for the state “private”: a team stays a team, and a template
// stays private despite it.
test.each([
  [{ astate: 'blocked' }, 'blocked'],
  [{ astate: 'team', privateStateType: 'private_friends' }, 'team'],
  [{ astate: 'public' }, 'public'],
  [{ astate: 'private', privateStateType: 'private_friends' }, 'friends'],
  [{ astate: 'private', privateStateType: 'private_onlyme' }, 'private'],
  [{ astate: 'private' }, 'private'],
  [{ astate: 'public-template', privateStateType: 'private_friends' }, 'private'],
  [undefined, 'private'],
])('%o is seen as %s', (journal, expected) => expect(checkPrivateState(journal)).toBe(expected));
