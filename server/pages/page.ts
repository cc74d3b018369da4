import { isRightToLeft } from '../../src/i18n/languages.ts';

/** Pages of plain reading, alike on phones and large screens. The app shows them without their header. */

export interface Text {
  title: string;
  intro: string;
  /** One of the drawn pictures under "/pictures/pages/". */
  picture?: string;
  body: string;
}

interface Buttons {
  invite: string;
  ebook: string;
}

export interface Look {
  hideHeader: boolean;
  /** Undefined follows the system. */
  theme: 'light' | 'dark' | undefined;
  language: string;
  /** The addresses and names of the pages, for the end of each. */
  links: readonly (readonly [address: string, name: string])[];
  /** Opened by the app in a place where it listens to the page's buttons. */
  buttons?: Buttons | undefined;
}

const light =
  '--paper:#fff;--ink:#2b2f33;--soft:#5d646b;--line:#e3e7ea;--accent:#0275a3;--tint:#f0f8fb;color-scheme:light';
const dark =
  '--paper:#000;--ink:#eceff1;--soft:#a9b1b8;--line:#2f3336;--accent:#87d5f8;--tint:#15181c;color-scheme:dark';

const faces = { 400: '400Regular', 700: '700Bold' };
/** The app's typeface, by the names under which it is served. */
export const fonts = Object.entries(faces).map(([weight, name]) => ({
  weight,
  address: `/fonts/nunito-sans-${weight}.ttf`,
  file: `@expo-google-fonts/nunito-sans/${name}/NunitoSans_${name}.ttf`,
}));

const style = `
${fonts.map(({ weight, address }) => `@font-face{font-family:"Nunito Sans";font-weight:${weight};font-display:swap;src:url(${address})}`).join('\n')}
*{box-sizing:border-box}
body{margin:0;background:var(--paper);color:var(--ink);font:17px/1.65 "Nunito Sans",Avenir,system-ui,sans-serif;overflow-wrap:break-word}
header{border-bottom:1px solid var(--line)}
header a{display:inline-flex;gap:10px;align-items:center;padding:14px max(20px,calc(50vw - 340px));color:var(--ink);font-weight:700;text-decoration:none}
main{max-width:720px;margin:0 auto;padding:28px 20px 72px}
h1{margin:0 0 8px;font-size:clamp(28px,7vw,40px);line-height:1.15;letter-spacing:-.02em}
h2{margin:40px 0 8px;font-size:21px;line-height:1.3}
p,ul,ol{margin:0 0 14px}
li{margin-bottom:6px}
.intro{color:var(--soft);font-size:19px;line-height:1.5;margin-bottom:24px}
img{display:block;width:100%;height:auto;aspect-ratio:8/5;object-fit:cover;border-radius:16px;margin:8px 0 28px;background:var(--tint)}
a{color:var(--accent)}
details{border-bottom:1px solid var(--line)}
summary{padding:14px 0;font-weight:700;cursor:pointer}
details p:last-child{margin-bottom:18px}
ol.steps{list-style:none;padding:0;counter-reset:step}
ol.steps li{position:relative;margin:0;padding:0 0 22px;padding-inline-start:56px;counter-increment:step}
ol.steps li::before{content:counter(step);position:absolute;inset-inline-start:0;top:2px;width:36px;height:36px;border-radius:50%;background:var(--tint);color:var(--accent);font-weight:700;text-align:center;line-height:36px}
ol.steps b{display:block}
table{width:100%;border-collapse:collapse;margin:0 0 18px}
td{padding:12px 0;border-bottom:1px solid var(--line)}
td:last-child{text-align:end;font-weight:700;white-space:nowrap}
button{font:inherit;font-weight:700;margin:0 10px 12px 0;padding:11px 22px;border-radius:999px;border:2px solid var(--accent);background:none;color:var(--accent);cursor:pointer}
:focus-visible{outline:3px solid var(--accent);outline-offset:3px;border-radius:6px}
footer{color:var(--soft);font-size:15px;border-top:1px solid var(--line);margin-top:48px;padding-top:18px}`;

const colors = (theme: Look['theme']) =>
  theme
    ? `:root{${theme === 'dark' ? dark : light}}`
    : `:root{${light}}@media(prefers-color-scheme:dark){:root{${dark}}}`;

const mark =
  '<svg width="28" height="28" viewBox="0 0 64 64" aria-hidden="true"><defs><linearGradient id="m" x2="1" y2="1"><stop stop-color="#8B6ED6"/><stop offset="1" stop-color="#23A3DD"/></linearGradient></defs><rect width="64" height="64" rx="18" fill="url(#m)"/><path d="M18 14H28V50L23 44L18 50ZM36 14H46V50H36Z" fill="#fff"/><path d="M18 14H28L46 50H36Z" fill="#fff" opacity=".72"/></svg>';

/** What the app does when it hears of a pressed button: "invite" opens its sheet, anything else the e-book designs. */
const buttonsOf = ({
  invite,
  ebook,
}: Buttons) => `<p><button data-say="invite">${invite}</button><button data-say="ebook">${ebook}</button></p>
<script>for(const b of document.querySelectorAll('button'))b.onclick=()=>{window.postMessage(b.dataset.say,'*');if(parent!==window)parent.postMessage(b.dataset.say,'*')}</script>`;

export const page = ({ title, intro, picture, body }: Text, look: Look): string => `<!doctype html>
<html lang="${look.language}" dir="${isRightToLeft(look.language) ? 'rtl' : 'ltr'}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1">
<title>${title} · Narevo</title>
<style>${colors(look.theme)}${style}</style>
</head>
<body>
${look.hideHeader ? '' : `<header><a href="/">${mark}Narevo</a></header>`}
<main>
<h1>${title}</h1>
<p class="intro">${intro}</p>
${picture ? `<img src="/pictures/pages/${picture}.webp" alt="" width="1120" height="700">` : ''}
${body}
${look.buttons ? buttonsOf(look.buttons) : ''}
${look.hideHeader ? '' : `<footer>${look.links.map(([address, name]) => `<a href="${address}">${name}</a>`).join(' · ')}</footer>`}
</main>
</body>
</html>
`;
