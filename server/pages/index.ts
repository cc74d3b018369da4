/*
 * Registers the routes for the help and legal pages and for the fonts they use. A table maps each
 * address to its languages and to a function that writes the text. A request first settles on one
 * language, then loads the app's texts in it, and both go into the same page frame.
 */
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';

import { languageNamed } from '../../src/i18n/languages.ts';
import { privacy } from '../../src/legal/privacy.ts';
import { terms } from '../../src/legal/terms.ts';
import type { Http } from '../http.ts';
import { textsOf } from '../messages/push.ts';
import type { Help } from './help/form.ts';
import { helps, numbers } from './help/index.ts';
import { aboutStars } from './help/stars.ts';
import { starWords } from './help/starWords.ts';
import { fonts, page, type Text } from './page.ts';

const { resolve } = createRequire(import.meta.url);

/** What a page says: the same for everybody, or in the languages of a table. */
interface Page {
  /**
   * Only the keys count for choosing a language. Every table needs 'en', the fallback when nothing
   * wanted matches.
   */
  languages: object;
  write: (language: string, app: Record<string, string>) => Text;
}

const about = (page: keyof Help): Page => ({ languages: helps, write: (language) => helps[language]![page] });
/**
 * With 'en' as the only key, every request ends in English, and so do the link labels around the
 * text.
 */
const legal = (text: Text): Page => ({ languages: { en: text }, write: () => text });

/**
 * Five of these addresses are repeated as links in servePages, so a renamed one has to change
 * there too.
 */
const pages: Record<string, Page> = {
  '/about-us': about('about'),
  '/help-faq': about('faq'),
  '/how-to-narevo': about('howTo'),
  '/how-to-earn-rewards': {
    languages: starWords,
    write: (language, app) => aboutStars(language, app['starLabel']!, numbers),
  },
  '/lgl/terms': legal(terms),
  '/lgl/privacy': legal(privacy),
};

/** The first of the wanted languages that there are texts in: the app names its own, browsers all that somebody reads. */
const languageFor = (texts: object, wanted: readonly string[]): string =>
  wanted
    .map((name) => languageNamed(name)?.code ?? name.trim().slice(0, 2).toLowerCase())
    .find((code) => Object.hasOwn(texts, code)) ?? 'en';

export function servePages(http: Http): void {
  for (const [address, { languages, write }] of Object.entries(pages))
    http.get(address, async (context) => {
      const { lang, hideHeader, theme, fromMobile } = context.req.query();
      const within = hideHeader === 'true';
      const accepted = context.req.header('accept-language') ?? '';
      // A lang in the query replaces the header entirely: if the table lacks it, the page is
      // English, whatever the browser accepts.
      const language = languageFor(languages, lang ? [lang] : accepted.split(','));
      const app = await textsOf(language);
      context.header('cache-control', 'public, max-age=3600');
      // One address answers in several languages, so a shared cache must keep a copy per header.
      // The query needs no mention, being part of the address.
      context.header('vary', 'accept-language');
      return context.html(
        page(write(language, app), {
          hideHeader: within,
          // Within the app the page follows the app, which may differ from the system.
          theme: theme === 'dark' ? 'dark' : within ? 'light' : undefined,
          language,
          links: [
            ['/about-us', app['AboutNarevo']!],
            ['/how-to-narevo', app['howToVideo']!],
            ['/help-faq', app['faq']!],
            ['/lgl/terms', app['settingsTandC']!],
            ['/lgl/privacy', app['settingsPrivacyPolicy']!],
          ],
          buttons:
            languages === starWords && fromMobile === 'true'
              ? { invite: app['inviteFriends']!, ebook: app['ebookThemes']! }
              : undefined,
        }),
      );
    });

  for (const { address, file } of fonts)
    http.get(address, async (context) => {
      const font = await readFile(resolve(file));
      // 31536000 seconds are 365 days: a changed font needs a new address to reach browsers that
      // hold the old one.
      return context.body(font, 200, { 'content-type': 'font/ttf', 'cache-control': 'public, max-age=31536000' });
    });
}
