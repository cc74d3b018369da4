import type { Dice } from '../dice.ts';
import { weathers, type Weather } from './line.ts';

/** What a person does. Journals and moments are counted in the order in which they are made. */
export type Deed =
  | { name: 'createJournal' }
  | { name: 'createMoment'; journal: number; colour?: string }
  | { name: 'change'; of: 'journals' | 'moments'; number: number; field: 'name' | 'title' | 'description' }
  | { name: 'delete'; of: 'journals' | 'moments'; number: number };

export interface Step {
  device: 0 | 1;
  deed: Deed;
  /** What happens to the device before that. */
  weather?: Weather;
  connected?: boolean;
  reopened?: boolean;
  /** The person opens the journal anew, to see what the other device has done. */
  anew?: boolean;
  /** Milliseconds until the next step. */
  pause: number;
}

interface Made {
  number: number;
  device: 0 | 1;
  step: number;
  deleted: boolean;
}

/** Two devices and their fortune, the same for the same seed. */
export function planSteps(count: number, { roll, pick }: Dice): Step[] {
  const journals: Made[] = [];
  const moments: Made[] = [];
  let last: Made | undefined;
  const happens = (chance: number) => roll() < chance;
  const any = (below: number) => Math.floor(roll() * below);
  const colour = () => `rgb(${[any(8), any(8), any(8)].map((part) => part * 36).join(', ')})`;

  return Array.from({ length: count }, (_, step) => {
    const device = pick([0, 1] as const);
    const make = (list: Made[]) => list.push({ number: list.length, device, step, deleted: false });
    /** One's own is there at once, what the other device made takes a while. Now and then it's a deleted one. */
    const find = (list: Made[]) => {
      const known = list.filter(
        (one) => (one.device === device || one.step < step - 15) && (!one.deleted || happens(0.1)),
      );
      // People go on with what is new more often than with what is old.
      return known[known.length - 1 - Math.floor(roll() ** 2 * known.length)];
    };

    const deed = (): Deed => {
      const journal = find(journals);
      if (!journal || happens(0.04)) {
        make(journals);
        return { name: 'createJournal' };
      }
      if (happens(0.05)) return { name: 'change', of: 'journals', number: journal.number, field: 'name' };
      if (happens(0.02)) {
        journal.deleted = true;
        return { name: 'delete', of: 'journals', number: journal.number };
      }
      // What was written last is often looked at again, and on the other device too.
      const moment = last && happens(0.3) ? last : find(moments);
      if (!moment || happens(0.35)) {
        make(moments);
        return { name: 'createMoment', journal: journal.number, ...(happens(0.25) && { colour: colour() }) };
      }
      last = moment;
      if (happens(0.8))
        return { name: 'change', of: 'moments', number: moment.number, field: pick(['title', 'description'] as const) };
      moment.deleted = true;
      return { name: 'delete', of: 'moments', number: moment.number };
    };

    return {
      device,
      deed: deed(),
      ...(happens(0.15) && { weather: pick(weathers) }),
      ...(happens(0.12) && { connected: happens(0.6) }),
      ...(happens(0.04) && { reopened: true }),
      ...(happens(0.3) && { anew: true }),
      pause: happens(0.1) ? any(1500) : any(80),
    };
  });
}
