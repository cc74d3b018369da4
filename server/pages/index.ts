import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';

import { privacy } from '../../src/legal/privacy.ts';
import { terms } from '../../src/legal/terms.ts';
import type { Http } from '../http.ts';
import type { Help } from './help/form.ts';
import { helps } from './help/index.ts';
import { fonts, page, type Text } from './page.ts';

const { resolve } = createRequire(import.meta.url);

const pages: Record<string, keyof Omit<Help, 'buttons'> | Text> = {
  '/about-us': 'about',
  '/help-faq': 'faq',
  '/how-to-narevo': 'howTo',
  '/how-to-earn-rewards': 'rewards',
  '/lgl/terms': terms,
  '/lgl/privacy': privacy,
};

/** The first of the wanted languages that there are texts in: the app names its own, browsers all that somebody reads. */
const languageFor = (...wanted: string[]): string =>
  wanted.map((code) => code.trim().slice(0, 2).toLowerCase()).find((code) => Object.hasOwn(helps, code)) ?? 'en';

export function servePages(http: Http): void {
  for (const [address, text] of Object.entries(pages))
    http.get(address, (context) => {
      const { lang, hideHeader, theme, fromMobile } = context.req.query();
      const within = hideHeader === 'true';
      const accepted = context.req.header('accept-language') ?? '';
      const language = typeof text === 'object' ? 'en' : languageFor(...(lang ? [lang] : accepted.split(',')));
      const { app, help } = helps[language]!;
      context.header('cache-control', 'public, max-age=3600');
      context.header('vary', 'accept-language');
      return context.html(
        page(typeof text === 'object' ? text : help[text], {
          hideHeader: within,
          // Within the app the page follows the app, which may differ from the system.
          theme: theme === 'dark' ? 'dark' : within ? 'light' : undefined,
          language,
          links: [
            ['/about-us', help.about.title],
            ['/how-to-narevo', help.howTo.title],
            ['/help-faq', help.faq.title],
            ['/lgl/terms', app.settingsTandC],
            ['/lgl/privacy', app.settingsPrivacyPolicy],
          ],
          buttons: text === 'rewards' && fromMobile === 'true' ? help.buttons : undefined,
        }),
      );
    });

  for (const { address, file } of fonts)
    http.get(address, async (context) => {
      const font = await readFile(resolve(file));
      return context.body(font, 200, { 'content-type': 'font/ttf', 'cache-control': 'public, max-age=31536000' });
    });
}
