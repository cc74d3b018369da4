import { parseJson } from '../../lib/text.ts';

/** What a journal is made of, as far as it has been chosen. */
export interface AssistedJournal {
  title?: string;
  description?: string;
  /** The address of the cover: a picture on this device, or one as a text. */
  cover?: string;
}

/** A text that can be chosen for the journal. */
export interface Option {
  key: 'title' | 'description';
  value: string;
}

export interface Reply {
  text: string;
  options: Option[];
}

const keys = ['title', 'description'] as const;

/** A text, and behind "options:" what can be chosen. Anything else that looks like JSON is a text, too. */
export function replyOf(content: string): Reply {
  const at = content.indexOf('options:');
  const offered = at < 0 ? null : parseJson<unknown>(content.slice(at + 'options:'.length));
  const options = (Array.isArray(offered) ? offered : []).flatMap((option: Partial<Record<string, unknown>> | null) =>
    keys.flatMap((key) => {
      const value = option?.[key];
      return typeof value === 'string' && value.trim() ? [{ key, value }] : [];
    }),
  );
  return { text: (at < 0 ? content : content.slice(0, at)).trim(), options };
}

/** Somebody's own words can be chosen like those of the assistant. */
export const withOwnWords = ({ text, options }: Reply, own: string): Reply => {
  const [first] = options;
  const known = !first || options.some(({ value }) => value === own);
  return { text, options: known ? options : [...options, { key: first.key, value: own }] };
};

/** The lines of a message, in which the assistant calls the person by their name. */
export const linesOf = (text: string, name: string): string[] =>
  text
    .split('#')
    .map((line) => line.replace('_', () => name).trim())
    .filter(Boolean);
