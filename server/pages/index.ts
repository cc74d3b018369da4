import { privacy } from '../../src/legal/privacy.ts';
import { terms } from '../../src/legal/terms.ts';
import type { Http } from '../http.ts';
import { about, faq, howTo, rewards } from './help.ts';
import { page, type Text } from './page.ts';

const pages: Record<string, Text> = {
  '/about-us': about,
  '/help-faq': faq,
  '/how-to-narevo': howTo,
  '/how-to-earn-rewards': rewards,
  '/lgl/terms': terms,
  '/lgl/privacy': privacy,
};

export function servePages(http: Http): void {
  for (const [address, text] of Object.entries(pages))
    http.get(address, (context) => {
      const hideHeader = context.req.query('hideHeader') === 'true';
      const dark = context.req.query('theme') === 'dark';
      // Within the app the page follows the app, which may differ from the system.
      const theme = dark ? 'dark' : hideHeader ? 'light' : undefined;
      const buttons = text === rewards && context.req.query('fromMobile') === 'true';
      context.header('cache-control', 'public, max-age=3600');
      return context.html(page(text, { hideHeader, theme, buttons }));
    });
}
