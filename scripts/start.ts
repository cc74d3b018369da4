import { existsSync } from 'node:fs';
import path from 'node:path';

import { settingsOrEnd } from '../server/settings.ts';
import { buildApart, builtWeb } from './build.ts';

// Nobody waits for the app to be built only to learn of a wrong setting.
const { production, webFolder } = settingsOrEnd();
if (webFolder === builtWeb) buildApart({ small: production });
else if (!existsSync(path.join(webFolder, 'index.html'))) {
  console.error(`WEB_DIR must be a folder with a built app, as "npm run build" leaves it in dist/web`);
  process.exit(1);
}
await import('../server/main.ts');
