import { settingsOrEnd } from '../server/settings.ts';
import { buildApart } from './build.ts';

// Nobody waits for the app to be built only to learn of a wrong setting.
const { production } = settingsOrEnd();
buildApart({ small: production });
await import('../server/main.ts');
