import { spawn } from 'node:child_process';
import { once } from 'node:events';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

import { request } from 'playwright-core';

import { codeFor, newEmail, password, signUp } from '../e2e/account.ts';
import type { Facts } from './again.ts';
import { forVisitors, paramsOf } from './pages.ts';
import { Person } from './person.ts';
import { Phone, type System } from './phone.ts';
import { fileOn, photo } from './pickers.ts';

/** What somebody does with a new phone, from the first start to signing out and in again. */
export async function goAllTheWay(system: System): Promise<void> {
  const { BUNDLES = '', SERVER = '' } = process.env as Partial<Record<string, string>>;
  const elsewhere = await request.newContext({ baseURL: SERVER });
  const ben = await signUp(elsewhere, 'Ben');
  const phone = new Phone(system);
  const { press, pressTwice, back, fill, sees, misses, keeps, open, opens, params } = new Person(phone);

  // What another app shared before has been cleared away since.
  phone.shared = [{ value: 'file:///gone.jpg', shareType: 'image', mimeType: 'image/jpeg' }];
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
  await pressTwice('Blank Journal');
  await fill('Title', 'Summer');
  await press('Save');
  await pressTwice('Photo');
  await pressTwice('Crop');
  await press('Done');
  await fill('Title', 'At the lake');
  await press('Save');
  await sees('Photo: At the lake');
  const journal = params()['storyId'] as string;

  // The next one is pulled away, and never says so.
  phone.presenting.silent = true;
  await press('Gallery');
  await pause(2000);
  await pressTwice('Gallery');
  await fill('Title', 'The pier');
  await press('Save');
  await sees('Photo: The pier');

  await pressTwice('Audio');
  await press('Start recording');
  await press('Stop recording');
  await fill('Title', 'The frogs');
  await press('Save');
  await sees('The frogs');

  // A photo from another app, and on Android one that was taken when the phone had no memory left for this one.
  if (system === 'ios') phone.shared = [{ value: fileOn(phone, ''), shareType: 'image', mimeType: 'image/jpeg' }];
  else phone.left = photo(phone);
  phone.comeBack();
  await sees('Add moment to');
  await pressTwice('Summer');
  await fill('Title', 'The boat');
  await press('Save');
  await misses('Save');

  phone.link(`narevo://journals/${journal}/friends`);
  await pressTwice('Contacts');
  // Which of the ways to reach them?
  await press('cleo@example.com');
  await press('Save');
  await misses('Save');
  phone.allows = false;
  phone.link(`narevo://journals/${journal}/friends`);
  await pressTwice('Contacts');
  await sees('Allow access to your contacts in your device settings.');
  await back('Cancel');
  await back('Back');
  phone.allows = true;

  phone.link('narevo://settings/profile');
  await pressTwice('Change picture');
  await pressTwice('Gallery');
  await press('Done');
  await pressTwice('Date of Birth');
  if (system === 'ios') await press('Done');
  await press('Save');
  await misses('Save');

  await pressTwice('0 comments');
  await fill('Write a comment here', 'How blue it was');
  await press('Post');
  await press('Delete comment');
  // A link takes back what is being asked, and opens its page above.
  await sees('Do you want to delete this comment? It will be gone for good.');
  phone.link(`narevo://people/${ben.id}`);

  await pressTwice('Chat');
  for (const from of ['Camera', 'Import from Gallery', 'Document']) {
    await pressTwice('Attach a file');
    await pressTwice(from);
    await press('Send');
    await misses(/^Delete: /);
    await misses('Will be sent as soon as possible');
    if (phone.screen.keyboard) throw new Error('The keyboard covers what was sent');
  }
  phone.connect(false);
  await fill(/^Type Here/, 'In the tunnel');
  await press('Send');
  await sees('Will be sent as soon as possible');
  phone.connect(true);
  await misses('Will be sent as soon as possible');

  // The phone needs the memory while somebody writes on the train.
  phone.connect(false);
  phone.link(`narevo://journals/${journal}`);
  await pressTwice('Note');
  await fill('Title', 'Between two stations');
  await press('Save');
  await misses('Save');
  await pressTwice('Note');
  await fill('Title', 'On the way home');
  await keeps('On the way home');
  phone.end();
  await elsewhere.dispose();

  const facts: Facts = { system, folder: phone.folder, journal, friend: ben.id, email };
  const again = spawn(process.execPath, [path.join(import.meta.dirname, 'again.ts'), JSON.stringify(facts)], {
    stdio: 'inherit',
  });
  const [code] = (await once(again, 'close')) as [number | null];
  if (code !== 0) throw new Error('The app was ended and started again. What went wrong then stands above.');
}
