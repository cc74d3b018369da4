/** What the local writer knows to say. "_" stands for the text, title or journal that it is about. */
export interface Words {
  /** Titles by their tone, and without one. */
  titles: Record<Tone | 'plain', string>;
  newTitle: string;
  /** How a text can end, by its tone. */
  ends: Record<Tone | 'plain', string>;
  /** What a longer text goes on with. */
  more: string;
  /** How a casual one begins. */
  casually: string;
  newText: string;
  /** About a sentence of the journal's own description. */
  quoted: [title: string, description: string];
  ideas: [title: string, description: string][];
  /** What people say around the name of what a journal is about. */
  lead?: RegExp;
  /** The assistant's answers, and the texts that it offers. */
  answers: Record<'title' | 'description' | 'cover', Answer>;
  /** For whoever doesn't know how to begin, and what they say then. */
  unsure: Answer & { pattern: RegExp };
  /** What a journal may be about, by words in its title and description; "*" is any letters, "_" a blank in a word. */
  about: Partial<Record<Subject, string>>;
}

interface Answer {
  text: string;
  options: string[];
}

export const subjects = [
  'garden',
  'kitchen',
  'baby',
  'wedding',
  'birthday',
  'pets',
  'school',
  'grandparents',
  'travel',
  'hiking',
  'sea',
  'music',
  'sport',
  'home',
  'winter',
  'spring',
  'autumn',
] as const;
export type Subject = (typeof subjects)[number];

export const tones = ['excited', 'sad', 'angry', 'frustrated', 'anxious', 'confident', 'optimistic'] as const;
export const lengths = ['shorter', 'longer', 'simpler', 'casual', 'professional'] as const;
export type Tone = (typeof tones)[number];
export type Length = (typeof lengths)[number];
