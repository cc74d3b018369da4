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
export type PageLook = {
  color: string;
  faint: string;
  accent: string;
  fontSize: number;
  /** What a screen reader calls the field. */
  label: string;
  placeholder: string;
  /** Where writing begins until the first letter tells. */
  rightToLeft: boolean;
  editable: boolean;
};

/** "open" begins anew with a text; one that is "set" takes the place of what is there, which can be had back. */
export type ToPage =
  | { type: 'look'; look: PageLook }
  | { type: 'open' | 'set'; html: string }
  | { type: 'run'; command: Command }
  | { type: 'focus' | 'blur' };

export type FromPage =
  /** `above`: how far the caret stands above the end of the text. */
  | { type: 'change'; html: string; above: number }
  | { type: 'focus'; above: number }
  /** It was moved, and the text is the same. */
  | { type: 'caret'; above: number }
  | { type: 'blur' }
  | { type: 'formats'; formats: Command[] };
