/** A journal or moment as a device or the server shows it. */
export interface Shown {
  id: string;
  /** The journal that a moment is in. */
  journal?: string;
  texts: Record<string, string>;
  photos: number;
}

interface Known extends Shown {
  deleted: boolean;
  /** All texts that its fields have had, and those that somebody has replaced knowingly. */
  written: Set<string>;
  replaced: Set<string>;
  story: string[];
}

/** A description by its paragraphs, since it holds what both devices wrote; other texts are whole. */
const partsOf = (text: string): string[] => text.replaceAll('div>', 'p>').match(/<p>.*?<\/p>/g) ?? [text];

/**
 * What two devices have written, and so what has to be there in the end: every record once, unless one of them has
 * deleted it, each field with a text that nobody has seen and replaced, descriptions with all of those. No text is
 * written twice.
 */
export class Truth {
  readonly #known = new Map<string, Known>();

  created(record: Shown, note: string): void {
    const written = new Set(Object.values(record.texts).flatMap(partsOf));
    this.#known.set(record.id, { ...record, deleted: false, written, replaced: new Set(), story: [note] });
  }

  changed(id: string, before: string, after: string, note: string): void {
    const known = this.#known.get(id)!;
    known.written.add(after);
    for (const part of partsOf(before)) known.replaced.add(part);
    known.story.push(`${note}, over "${before}"`);
  }

  deleted(id: string, note: string): void {
    const known = this.#known.get(id)!;
    known.deleted = true;
    known.story.push(note);
  }

  isDeleted = (id: string): boolean => this.#known.get(id)!.deleted;

  /** What is wrong with the records that are there in the end, each with its story. */
  faults(shown: readonly Shown[]): string[] {
    const faults = shown.filter(({ id }) => !this.#known.has(id)).map(({ id }) => `${id} is there, and nobody made it`);
    for (const known of this.#known.values()) {
      const wrong = [
        ...faultsOf(
          known,
          shown.filter(({ id }) => id === known.id),
        ),
      ];
      if (wrong.length) faults.push([`${known.id} ${wrong.join(', and ')}`, ...known.story].join('\n      '));
    }
    return faults;
  }
}

function* faultsOf(known: Known, found: readonly Shown[]): Generator<string> {
  const [record] = found;
  if (known.deleted && record) yield 'is there although it was deleted';
  if (known.deleted) return;
  if (!record) {
    yield 'is lost';
    return;
  }
  if (found.length > 1) yield `is there ${found.length} times`;
  if (record.journal !== known.journal) yield 'is in another journal';
  if (record.photos !== known.photos) yield `has ${record.photos} photos instead of ${known.photos}`;
  for (const [field, whole] of Object.entries(record.texts)) {
    const parts = partsOf(whole);
    for (const text of parts) {
      if (!known.written.has(text)) yield `has the ${field} "${text}", which nobody wrote`;
      else if (known.replaced.has(text)) yield `has its old ${field} "${text}" again`;
    }
    if (field !== 'description') continue;
    for (const text of known.written)
      if (text.startsWith('<p>') && !known.replaced.has(text) && !parts.includes(text)) yield `has lost "${text}"`;
  }
}
