/** What the toolbar can do, in its order; each is also the name of a state that the words at the caret are in. */
export const COMMANDS = [
  'bold',
  'italic',
  'underline',
  'strikethrough',
  'bullets',
  'numbers',
  'h1',
  'h2',
  'h3',
  'h4',
  'h5',
  'h6',
  'checklist',
  'quote',
  'line',
  'indent',
  'outdent',
] as const;
export type Command = (typeof COMMANDS)[number];

/** How the page with the text looks and behaves; it follows the app at any time. */
export interface PageLook {
  color: string;
  faint: string;
  accent: string;
  fontSize: number;
  /** What a screen reader calls the field. */
  label: string;
  placeholder: string;
  editable: boolean;
}

export type ToPage =
  | { type: 'look'; look: PageLook }
  | { type: 'set' | 'insert'; html: string }
  | { type: 'run'; command: Command }
  | { type: 'focus' | 'blur' };

export type FromPage =
  /** `above`: how far the caret stands above the end of the text. */
  | { type: 'change'; html: string; above: number }
  | { type: 'focus'; above: number }
  | { type: 'blur' }
  | { type: 'formats'; formats: Command[] }
  | { type: 'paste'; html: string }
  | { type: 'height'; height: number };

const isCommand = (value: unknown): value is Command => (COMMANDS as readonly unknown[]).includes(value);

/** A message out of an isolated page, taken apart: whatever runs in there can say nothing else. */
export function readMessage(text: string): FromPage | undefined {
  let data: unknown;
  try {
    data = JSON.parse(text);
  } catch {
    return undefined;
  }
  if (typeof data !== 'object' || !data) return undefined;
  const { type, html, above, height, formats } = data as Record<string, unknown>;
  const isSize = (value: unknown): value is number => typeof value === 'number' && value >= 0 && value < 1e6;
  if (type === 'change' && typeof html === 'string' && isSize(above)) return { type, html, above };
  if (type === 'focus' && isSize(above)) return { type, above };
  if (type === 'blur') return { type };
  if (type === 'formats' && Array.isArray(formats)) return { type, formats: formats.filter(isCommand) };
  if (type === 'paste' && typeof html === 'string') return { type, html };
  if (type === 'height' && isSize(height)) return { type, height };
  return undefined;
}
