import { expect, test } from 'vitest';

import { isHeard } from './pageMessage.ts';

const server = 'https://journal.example.org';
const rewards = `${server}/how-to-earn-rewards?hideHeader=true`;

test.each([
  { speaker: 'the page that was opened', address: rewards, heard: true },
  { speaker: 'the same at another place in it', address: `${rewards}&lang=fr#stars`, heard: true },
  { speaker: 'another page of the server', address: `${server}/about-us`, heard: false },
  { speaker: 'a page elsewhere with the same path', address: rewards.replace('journal', 'evil'), heard: false },
  { speaker: 'a document without an address', address: 'null', heard: false },
  {
    speaker: 'a foreign page that was opened',
    address: `${server}.evil.com/`,
    opened: `${server}.evil.com/`,
    heard: false,
  },
  { speaker: 'a document of the app', address: 'about:blank', opened: undefined, heard: false },
])('$speaker is heard: $heard', ({ address, heard, ...page }) => {
  expect(isHeard(address, 'opened' in page ? page.opened : rewards, server)).toBe(heard);
});
