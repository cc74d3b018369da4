import { createHash } from 'node:crypto';
import { cpSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import sharp from 'sharp';

import { LANGUAGES } from '../src/i18n/languages.ts';
import { routes, tabs } from '../src/navigation/routes.ts';
import { pack } from './pack.ts';

const pictures = path.join(import.meta.dirname, '..', 'src', 'assets', 'app');

/** The icons of home screens and browser tabs. */
async function drawIcons(folder: string): Promise<void> {
  mkdirSync(path.join(folder, 'icons'));
  cpSync(path.join(pictures, 'favicon.png'), path.join(folder, 'icons', 'favicon.png'));
  const icon = path.join(pictures, 'icon.png');
  for (const size of [180, 192, 512])
    await sharp(icon)
      .resize(size)
      .png({ compressionLevel: 9 })
      .toFile(path.join(folder, 'icons', `${size}.png`));
}

/** Nobody waits for one file to learn about the next: the page names at once what the first screens will need. */
function preload(html: string, home: string[], landing: string[], journal: string[]): string {
  const script = `<script>
      for (const href of new Set([
        ...(remembered('CurrentUser') ? ${JSON.stringify(home)} : remembered('guestTemplates') ? ${JSON.stringify(landing)} : []),
        ...(location.pathname.startsWith('/journals/') ? ${JSON.stringify(journal)} : []),
      ]))
        document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href }));
    </script>`;
  return html.replace('</head>', `  ${script}\n  </head>`);
}

const wanted = /\.(js|html|svg|webp|png|ttf|webmanifest)$/;

/**
 * Makes a website of the exported app: it starts without a network, and asks for what it needs all at once. Gives the code
 * that a browser reads before it shows somebody their journals.
 */
export async function finish(folder: string): Promise<string[]> {
  await drawIcons(folder);
  const [home = [], landing = [], journal = []] = await pack(
    folder,
    ['DashBoard', 'LandingPage'],
    ['JournalPage', 'ManageMoment'],
  );

  const files = readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile() && wanted.test(entry.name) && entry.name !== 'service-worker.js')
    .map((entry) => `/${path.relative(folder, path.join(entry.parentPath, entry.name)).replaceAll(path.sep, '/')}`)
    .sort();
  const read = (file: string) => readFileSync(path.join(folder, file), 'utf8');
  writeFileSync(path.join(folder, 'index.html'), preload(read('/index.html'), home, landing, journal));

  const scripts = [...read('/index.html').matchAll(/<script src="([^"]+)"/g)].map((match) => match[1]!);
  const fonts = files.filter((file) => /Regular\/|SemiBold\/|700Bold\//.test(file) && file.endsWith('.ttf'));
  const afterwards = files.filter((file) => /\/texts-[0-9a-f]+\.js$/.test(file));
  // All code after the first page needs its texts.
  const start = [...new Set(['/index.html', ...scripts, ...home, ...landing, ...afterwards, ...fonts])];
  // The pictures of the editing tips are large, and seen once. Journals open without a network, however large their code is.
  const isLater = (file: string) =>
    journal.includes(file) || (!file.includes('/tips/') && statSync(path.join(folder, file)).size < 500_000);
  // Nobody reads all languages: a browser keeps those that it has fetched.
  const texts = new RegExp(`/(${LANGUAGES.map(({ code }) => code).join('|')})-[0-9a-f]{8}\\.js$`);
  const languages = files.filter((file) => texts.test(file));
  const rest = files.filter((file) => !start.includes(file) && !languages.includes(file) && isLater(file));
  const version = createHash('sha256');
  for (const file of [...start, ...languages, ...rest])
    version.update(file).update(readFileSync(path.join(folder, file)));
  const screens = [...Object.values(routes), ...Object.values(tabs), { address: '/l' }].map(
    ({ address }) => address.split('/')[1] ?? '',
  );
  const app = {
    version: version.digest('hex').slice(0, 16),
    start,
    rest,
    languages,
    screens: [...new Set(screens)],
  };
  const worker = path.join(folder, 'service-worker.js');
  writeFileSync(worker, `const app = ${JSON.stringify(app)};\n${readFileSync(worker, 'utf8')}`);
  return [...new Set([...scripts, ...home])];
}
