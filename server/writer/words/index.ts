import { languageOfText } from '../language.ts';
import ar from './ar.ts';
import cs from './cs.ts';
import da from './da.ts';
import de from './de.ts';
import el from './el.ts';
import en from './en.ts';
import es from './es.ts';
import fi from './fi.ts';
import type { Words } from './form.ts';
import fr from './fr.ts';
import he from './he.ts';
import hi from './hi.ts';
import id from './id.ts';
import it from './it.ts';
import ja from './ja.ts';
import ko from './ko.ts';
import nl from './nl.ts';
import no from './no.ts';
import pl from './pl.ts';
import pt from './pt.ts';
import ru from './ru.ts';
import sv from './sv.ts';
import th from './th.ts';
import tr from './tr.ts';
import uk from './uk.ts';
import vi from './vi.ts';

/** By the code of a language. In others the writer adds no words of its own. */
export const words: Record<string, Words> = {
  ar,
  cs,
  da,
  de,
  el,
  en,
  es,
  fi,
  fr,
  he,
  hi,
  id,
  it,
  ja,
  ko,
  nl,
  no,
  pl,
  pt,
  ru,
  sv,
  th,
  tr,
  uk,
  vi,
};

const hasLetters = (text: string) => /\p{L}/u.test(text);
/** Words of a text that tell its language where nobody knows what its writer reads. */
const enough = 5;

/**
 * The words of the language in which somebody writes; without a text, of the one that they read. None if the writer doesn't
 * know it.
 */
export async function wordsFor(read: string, text = ''): Promise<Words | undefined> {
  const own = read.split('-')[0]!;
  if (!hasLetters(text)) return words[own];
  if (!own && text.split(/\s+/).length < enough) return undefined;
  return words[(await languageOfText(text, own)) ?? ''];
}
