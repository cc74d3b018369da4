/*
 * Wraps each legal text in a complete HTML page with one shared style sheet. This happens once,
 * when the module is loaded, so the theme's colours and fonts are fixed in the strings from then
 * on.
 */
import { COLORS } from '../theme/colors.ts';
import { FONTS } from '../theme/fonts';
import type { LegalText } from './contact.ts';
import { privacy } from './privacy.ts';
import { terms } from './terms.ts';

const style = `<style>
body { margin: 0; background: ${COLORS.white}; }
.text { padding: 20px; font: 16px/1.6 ${FONTS.fontRegular}, sans-serif; color: ${COLORS.darkGreyTextColor}; letter-spacing: 0.1px; }
.text h1, .text h2, .text h3 { font-family: ${FONTS.fontBold}, sans-serif; }
.text h1 { margin: 0 0 12px; font-size: 24px; font-weight: 700; color: ${COLORS.black}; }
.text h2 { margin: 28px 0 8px; font-size: 18px; font-weight: 700; color: ${COLORS.black}; }
.text a { color: ${COLORS.primaryColor}; }
</style>`;

/**
 * Title, intro and body go in as markup, without escaping, so they must be valid HTML already. The
 * intro stands above the heading.
 */
const documentOf = ({ title, intro, body }: LegalText) =>
  `<!doctype html><html lang="en">${style}<div class="text"><p>${intro}</p><h1>${title}</h1>${body}</div>`;

/** The texts that children read within the app. */
export const TERMS_NOTE_HTML = documentOf(terms);
export const PRIVACY_POLICY_HTML = documentOf(privacy);
