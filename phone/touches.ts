/*
 * Drives the app with random touches for a given number of seconds and exits with 1 if any fault
 * was found. Accounts and a journal are made on the server first, then the phone starts, logs in
 * and enters the loop. Steps go into `trail`, and `blame` ties each new fault to the latest of
 * them. Faults come from uncaught errors, from `phone.faults` and from what the loop reads on the
 * screen.
 */
import { appendFileSync } from 'node:fs';
import { setTimeout as pause } from 'node:timers/promises';

import { request } from 'playwright-core';

import { password, signUp } from '../e2e/account.ts';
import { write } from '../e2e/records.ts';
import { dice } from '../scripts/dice.ts';
import en from '../src/i18n/tables/en.ts';
import { forPeople, paramsOf } from './pages.ts';
import { Person } from './person.ts';
import { Phone, type System } from './phone.ts';
import { textOf, walk, type View } from './screen.ts';

// Somebody who touches whatever there is, while the network comes and goes. Tells what went wrong, and after what.

const [system, seconds, seed] = process.argv.slice(2) as [System, string, string];
const { BUNDLES = '', SERVER = '', TRAIL } = process.env as Partial<Record<string, string>>;

/** They end the visit, or lead to words that nobody here knows. */
const never = /log ?out|delete account|^delete$|everywhere|^confirm$|language/i;
const texts = ['a', 'Hello world', '123456', 'ann@example.com'];
/** So many touches in a row that change nothing mean that nothing works any more. */
const PATIENCE = 60;

/**
 * Taken before the console is silenced, as the report at the end still needs it.
 */
const { log } = console;
for (const kind of ['log', 'warn', 'error', 'info', 'debug'] as const) console[kind] = () => undefined;

const { roll, pick } = dice(Number(seed));

const phone = new Phone(system);
const person = new Person(phone);
const trail: string[] = [];
const faults = new Map<string, string>();
/**
 * Written at once, so the file has the steps so far even if the process is killed.
 */
const note = (step: string) => {
  trail.push(step);
  if (TRAIL) appendFileSync(`${TRAIL}-${system}`, `${step}\n`);
};
/**
 * The first 700 characters identify a fault, and the steps of its first appearance are kept. With
 * 12 steps in the trail, the default shows steps 3 to 12.
 */
const blame = (fault: string, steps = 10) => {
  const what = fault.slice(0, 700);
  if (!faults.has(what)) faults.set(what, trail.slice(-steps).join(' > '));
};
// With these two handlers Node doesn't end the process, so the run goes on after an error.
process.on('uncaughtException', (error) => blame(String(error.stack)));
process.on('unhandledRejection', (error) => blame(String((error as Error | undefined)?.stack ?? error)));

const nameOf = (view: View): string => {
  // The view itself comes first, then what lies in it. An empty label or text is passed over.
  for (const { view: part } of walk([view])) {
    const name = (part.props['accessibilityLabel'] as string | undefined) || textOf(part);
    if (name) return name.slice(0, 40);
  }
  return view.name;
};

/**
 * Two contexts keep the sessions of the two accounts apart.
 */
const elsewhere = await request.newContext({ baseURL: SERVER });
const friend = await signUp(elsewhere, 'Friend');
const own = await request.newContext({ baseURL: SERVER });
const me = await signUp(own, 'Me');
const journal = await write(own, 'createNarevoStorybook', { name: 'Touched', astate: 'private', userId: me.id });

async function logIn(): Promise<void> {
  // The touches may have cut the network before the app logged out.
  phone.connect(true);
  await person.press('Log in with Email');
  await person.fill('Email or Mobile Number', me.email);
  await person.fill('Password', password);
  await person.press('Log In');
  await person.misses('Log In');
}

async function touchSomething(): Promise<void> {
  const { buttons, fields } = person.around();
  // 0 to 99 decides: below 6 opens a page, 6 to 11 writes, 12 to 14 comes back, 15 and 16 switch
  // the network, and the rest touch a button. Without a field, 6 to 11 come back too; without a
  // button, a page is opened whatever the number.
  const chance = Math.floor(roll() * 100);
  const field = pick<View | undefined>(fields);
  const button = pick<View | undefined>(buttons);
  if (chance < 6 || !button) {
    const page = pick(forPeople);
    note(`open ${page}`);
    person.open(page, paramsOf(journal, friend.id));
    await pause(400);
  } else if (chance < 12 && field) {
    note(`write into ${nameOf(field)}`);
    await person.write(field, pick(texts));
  } else if (chance < 15) {
    note('come back');
    phone.comeBack();
  } else if (chance < 17) {
    note(phone.connected ? 'no network' : 'network');
    phone.connect(!phone.connected);
  } else if (!never.test(nameOf(button))) {
    // Some pages of the system are pulled away.
    phone.presenting.silent = chance > 97;
    // 51 touches twice, 98 has the next system page pulled away, and 99 does both.
    const twice = chance % 3 === 0;
    note(nameOf(button) + (twice ? ' (twice)' : ''));
    // Twins are blamed just when this touch led deeper, so that those already there aren't blamed
    // on it.
    const depth = person.depth();
    await person.touch(button);
    if (twice) await person.touch(button);
    // A system page answers after 150 ms and on an iPhone leaves 400 ms later. If the touch opened
    // one, the next step thus comes before the answer, before it has left, or after both.
    await pause(pick([50, 250, 900]));
    const [twin] = person.twins();
    if (twin && person.depth() > depth) blame(twin, 5);
  }
}

phone.start(BUNDLES, SERVER);
await person.press('Next');
await person.press('Log In');
await logIn();

let before = '';
let still = 0;
for (const end = Date.now() + Number(seconds) * 1000; Date.now() < end;) {
  await touchSomething();
  // `splice` empties the array in place, so whoever holds it can go on adding to it.
  for (const fault of phone.faults.splice(0)) blame(fault);
  const text = person.read();
  if (text.includes(en.couldNotAccess)) blame(`An error took the place of the page:\n${text}`);
  // A forbidden button that was picked and left alone counts as well. The 61st unchanged reading
  // in a row raises the fault, and the link then leads to another page so that the run can go on.
  still = text === before ? still + 1 : 0;
  before = text;
  if (still > PATIENCE) {
    blame(`Nothing works any more:\n${text}`, PATIENCE);
    phone.link('narevo://settings');
    still = 0;
  }
  // The app is back at its start. A login that fails is noted as a fault and tried again after a
  // later step if the words are still there.
  if (/^Log in with Email$/m.test(text)) await logIn().catch((error: unknown) => blame(String(error)));
}
log(`${system}, seed ${seed}: ${trail.length} touches, ${faults.size} faults`);
for (const [fault, steps] of faults) log(`\n${fault}\nafter ${steps}`);
phone.stop();
process.exit(faults.size ? 1 : 0);
