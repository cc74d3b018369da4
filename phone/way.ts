import { request } from 'playwright-core';

import { codeFor, newEmail, password, signUp } from '../e2e/account.ts';
import { addresses, forPeople, forVisitors, paramsOf } from './pages.ts';
import { Person } from './person.ts';
import { Phone, type System } from './phone.ts';

/** What somebody does with a new phone, from the first start to signing out. */
export async function goAllTheWay(system: System): Promise<void> {
  const { BUNDLES = '', SERVER = '' } = process.env as Partial<Record<string, string>>;
  const elsewhere = await request.newContext({ baseURL: SERVER });
  const ben = await signUp(elsewhere, 'Ben');
  const phone = new Phone(system);
  const { press, fill, sees, misses, open, opens, params } = new Person(phone);

  phone.start(BUNDLES, SERVER);
  await press('Next');
  await press('Sign Up');
  for (const name of forVisitors) await opens(name, () => open(name, paramsOf('none', ben.id)));
  await press('Sign up with Email');
  const email = newEmail('ann');
  await fill('Your Name', 'Ann');
  await fill('Email or Mobile Number', email);
  await fill('Set Password', password);
  await press('Sign Up');
  await fill('Enter code', await codeFor(elsewhere, email));
  await press('Continue');

  // A journal, and a moment with a photo that is cut.
  await press(/^Journal(, tab.*)?$/);
  await press('Blank Journal');
  await fill('Title', 'Summer');
  await press('Save');
  await press('Photo');
  await press('Crop');
  await press('Done');
  await fill('Title', 'At the lake');
  await press('Save');
  await sees('Photo: At the lake');
  const journal = params()['storyId'] as string;

  await press('0 comments');
  await fill('Write a comment here', 'How blue it was');
  await press('Post');
  await press('Delete comment');
  // A link takes back what is being asked, and opens its page above.
  await sees('Do you want to delete this comment?');
  phone.link(`narevo://people/${ben.id}`);

  await press('Chat');
  for (const from of ['Camera', 'Import from Gallery', 'Document']) {
    await press('Attach a file');
    await press(from);
    await press('Send');
    await misses(/^Delete: /);
    await misses('Will be sent as soon as possible');
  }
  phone.connect(false);
  await fill(/^Type Here/, 'In the tunnel');
  await press('Send');
  await sees('Will be sent as soon as possible');
  phone.connect(true);
  await misses('Will be sent as soon as possible');

  phone.link(`narevo://journals/${journal}`);
  await press(/^1 comment/);
  await press('Delete comment');
  await press('Delete');
  await sees('No comments yet.');
  await press('Close');

  // A book takes two moments.
  await press('Note');
  await fill('Title', 'On the way home');
  await press('Save');
  await sees('On the way home');
  await press('eBook');
  await press('Linen');
  await opens('PdfViewer', () => press('View eBook'));

  for (const name of forPeople) await opens(name, () => open(name, paramsOf(journal, ben.id)));
  for (const [name, address] of addresses(journal, ben.id)) await opens(name, () => phone.link(`narevo:/${address}`));

  phone.link('narevo://settings');
  await press('Log Out');
  await sees('Do you want to log out?');
  await press('Log Out');
  await sees('Log in with Email');
  phone.stop();
  await elsewhere.dispose();
}
