import { signInAt } from './browser.ts';
import { addresses, forPeople, paramsOf } from './pages.ts';
import { Person } from './person.ts';
import { Phone, type System } from './phone.ts';

/** What the way until here has led to. */
export interface Facts {
  system: System;
  folder: string;
  journal: string;
  friend: string;
  email: string;
}

/** The second half of the way: the app starts again on the same phone. */
async function goOn({ system, folder, journal, friend, email }: Facts): Promise<void> {
  const { BUNDLES = '', SERVER = '' } = process.env as Partial<Record<string, string>>;
  const phone = new Phone(system, folder);
  const { press, pressTwice, back, sees, misses, open, opens } = new Person(phone);
  phone.start(BUNDLES, SERVER);

  // What was being written is there, and so is what waited for the network.
  await press('Continue');
  await press('Save');
  await misses('Save');
  await sees('Between two stations');
  phone.link(`narevo://journals/${journal}`);
  await pressTwice(/^1 comment/);
  await press('Delete comment');
  await press('Delete');
  await sees('No comments yet.');
  await back('Close');

  await pressTwice('eBook');
  await pressTwice('Linen');
  await opens('PdfViewer', () => pressTwice('View eBook'));

  for (const name of forPeople) await opens(name, () => open(name, paramsOf(journal, friend)));

  // From right to left, sideways, and in large letters.
  phone.link('narevo://settings');
  await pressTwice('Select Language');
  await press('العربية');
  phone.turn();
  for (const [name, address] of addresses(journal, friend)) await opens(name, () => phone.link(`narevo:/${address}`));

  phone.link('narevo://settings');
  await press('اختيار اللغة');
  await press('English (US)');

  // A link leads to its tab each time.
  await press(/^Home(, tab.*)?$/);
  phone.link('narevo://settings');

  // A sheet may be closed while a page of the system is on its way over it.
  await press('Invite Friends');
  await press('Invite Now');
  await press('Close');
  await misses('Invite Now');

  await pressTwice('Log Out');
  await sees('Do you want to log out?');
  await press('Log Out');
  if (system === 'android') {
    await sees('Continue with Google');
    phone.reopen();
    await press('Log In');
  }

  phone.browse = (address) => signInAt(SERVER, address, { email, name: 'Ann' });
  await pressTwice('Continue with Google');
  await sees('Summer');
  phone.stop();
}

await goOn(JSON.parse(process.argv[2]!) as Facts);
process.exit(0);
