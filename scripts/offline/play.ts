import { setTimeout as pause } from 'node:timers/promises';

import { seen, type Device } from './devices.ts';
import type { Step } from './plan.ts';
import type { Truth } from './truth.ts';

interface Made {
  id: string;
  maker: Device;
  /** The journal that a moment is in. */
  journal?: string;
  colour?: string | undefined;
}

/** Milliseconds in which a device has to show what was done on it, and in which people look for what others did. */
const atOnce = 5000;
const glance = 100;

/** Does what the plan says, and watches that each device shows at any time what was written on it. */
export class Play {
  /** By their numbers in the plan; what could not be made leaves a gap. */
  readonly journals: (Made | undefined)[] = [];
  readonly moments: (Made | undefined)[] = [];
  readonly faults: string[] = [];
  readonly #truth: Truth;
  #anew = false;

  constructor(truth: Truth) {
    this.#truth = truth;
  }

  /** Gives whether there was something to do it to. */
  async act(device: Device, { deed, anew = false }: Step, note: string): Promise<boolean> {
    this.#anew = anew;
    const text = note.replace(/,.*/, '');
    if (deed.name === 'createJournal') return this.#createJournal(device, text, note);
    if (deed.name === 'createMoment')
      return this.#createMoment(device, this.journals[deed.journal], deed.colour, text, note);

    const record = await this.#find(device, this[deed.of][deed.number], note);
    if (!record) return false;
    if (deed.name === 'delete') {
      if (!(await device.call('remove', record.id))) return false;
      this.#truth.deleted(record.id, note);
      return this.#expect(device, record, note);
    }
    const after = deed.field === 'description' ? `<p>${text}</p>` : text;
    const before = await device.call('change', record.id, deed.field, after);
    if (before === undefined) return false;
    this.#truth.changed(record.id, before, after, note);
    return this.#expect(device, record, note, after);
  }

  async #createJournal(device: Device, name: string, note: string): Promise<boolean> {
    const id = await device.call('createJournal', name);
    const journal = { id, maker: device };
    this.journals.push(journal);
    this.#truth.created({ id, texts: { name }, photos: 0 }, note);
    return this.#expect(device, journal, note, name);
  }

  async #createMoment(
    device: Device,
    made: Made | undefined,
    colour: string | undefined,
    title: string,
    note: string,
  ): Promise<boolean> {
    const journal = await this.#find(device, made, note);
    if (!journal) {
      this.moments.push(undefined);
      return false;
    }
    await device.call('open', journal.id);
    const texts = { title, description: `<p>${title}</p>` };
    const id = await device.call('createMoment', journal.id, texts, colour);
    const moment = { id, maker: device, journal: journal.id, colour };
    this.moments.push(moment);
    this.#truth.created({ id, journal: journal.id, texts, photos: colour ? 1 : 0 }, note);
    return this.#expect(device, moment, note, title);
  }

  /** A record that the device shows. What was made on it has to be there, also after a restart without a network. */
  async #find(device: Device, made: Made | undefined, note: string): Promise<Made | undefined> {
    if (!made) return undefined;
    const own = () => made.maker === device && !this.#truth.isDeleted(made.id);
    if (made.journal) {
      if (this.#anew) await device.call('open', '');
      await device.call('open', made.journal);
      if (this.#anew) await pause(250);
    }
    if (await seen(() => device.call('find', made.id), own() ? atOnce : glance)) return made;
    if (own()) this.faults.push(`${note}: ${made.id} has vanished from the device that made it`);
    return undefined;
  }

  /** The device shows the new text, or no record any more if there is none. What it shows is safe, even if it is closed at once. */
  async #expect(device: Device, { id, maker, colour }: Made, note: string, text?: string): Promise<true> {
    const right = async () => {
      const shown = await device.call('find', id);
      // The other device may have deleted it meanwhile.
      if (!shown) return this.#truth.isDeleted(id);
      // A photo of the other device may still be on its way.
      const complete = maker !== device || shown.photos === (colour ? 1 : 0);
      return complete && text !== undefined && Object.values(shown.texts).includes(text);
    };
    if (!(await seen(right, atOnce))) this.faults.push(`${note}: the device doesn't show it`);
    return true;
  }
}
