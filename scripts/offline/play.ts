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
    const html = `<p>${text}</p>`;
    switch (deed.name) {
      case 'createJournal': {
        const id = await device.call('createJournal', text);
        this.journals.push({ id, maker: device });
        this.#truth.created({ id, texts: { name: text }, photos: 0 }, note);
        return this.#expect(device, { id, maker: device }, note, text);
      }
      case 'createMoment': {
        const journal = await this.#find(device, this.journals[deed.journal], note);
        if (!journal) {
          this.moments.push(undefined);
          return false;
        }
        await device.call('open', journal.id);
        const id = await device.call('createMoment', journal.id, { title: text, description: html }, deed.colour);
        const moment = { id, maker: device, journal: journal.id, colour: deed.colour };
        this.moments.push(moment);
        this.#truth.created(
          { id, journal: journal.id, texts: { title: text, description: html }, photos: deed.colour ? 1 : 0 },
          note,
        );
        return this.#expect(device, moment, note, text);
      }
      case 'renameJournal':
        return this.#change(device, this.journals[deed.journal], note, text, ({ id }) =>
          device.call('renameJournal', id, text),
        );
      case 'changeTitle':
        return this.#change(device, this.moments[deed.moment], note, text, ({ id }) =>
          device.call('changeMoment', id, 'title', text),
        );
      case 'changeDescription':
        return this.#change(device, this.moments[deed.moment], note, html, ({ id }) =>
          device.call('changeMoment', id, 'description', html),
        );
      case 'binJournal':
        return this.#change(device, this.journals[deed.journal], note, undefined, ({ id }) =>
          device.call('binJournal', id),
        );
      case 'deleteMoment':
        return this.#change(device, this.moments[deed.moment], note, undefined, ({ id }) =>
          device.call('deleteMoment', id),
        );
    }
  }

  /** A change gives what the person has seen before; without a new text it is a deletion. */
  async #change(
    device: Device,
    made: Made | undefined,
    note: string,
    text: string | undefined,
    change: (record: Made) => Promise<string | null | undefined>,
  ): Promise<boolean> {
    const record = await this.#find(device, made, note);
    const before = record && (await change(record));
    if (!record || before == null) return false;
    if (text === undefined) this.#truth.deleted(record.id, note);
    else this.#truth.changed(record.id, before, text, note);
    return this.#expect(device, record, note, text);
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

  /** What a device shows is safe, even if somebody closes it at once. */
  async #expect(device: Device, { id, maker, colour }: Made, note: string, text: string | undefined): Promise<true> {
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
