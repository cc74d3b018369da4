import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import type { ConfigContext, ExpoConfig } from 'expo/config';
import { CodeGenerator, withAndroidManifest, withDangerousMod, withMainActivity } from 'expo/config-plugins';

const setting = (name: string) => (process.env[name] as string | undefined) || undefined;

/** Phones open the pages of the server that the app is built for in the app itself. */
function pagesOf(server: string | undefined): { ios?: ExpoConfig['ios']; android?: ExpoConfig['android'] } {
  if (!server?.startsWith('https://')) return {};
  const { host } = new URL(server);
  const data = ['/l/', '/journals/', '/people/'].map((pathPrefix) => ({ scheme: 'https', host, pathPrefix }));
  return {
    ios: { associatedDomains: [`applinks:${host}`] },
    android: { intentFilters: [{ action: 'VIEW', autoVerify: true, data, category: ['BROWSABLE', 'DEFAULT'] }] },
  };
}

/** Comes before what looks for a link, a share or a pressed message. */
const forgetOldIntent = `    if (savedInstanceState != null || intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }`;

/**
 * Android starts an app that it had ended with what opened it first: without this, an old link or share would come again
 * whenever somebody returns. What opens the app anew comes after, by itself.
 */
const openingOnce = (app: ExpoConfig): ExpoConfig =>
  withMainActivity(app, (activity) => {
    const { modResults: file } = activity;
    file.contents = CodeGenerator.mergeContents({
      src: file.contents,
      newSrc: forgetOldIntent,
      tag: 'old-intent',
      comment: '    //',
      anchor: /super\.onCreate\(null\)/,
      offset: 0,
    }).contents;
    return activity;
  });

/** Where an iPhone asks with whom to share something, it shows the name of the part that takes it: "expo-sharing-extension". */
const sharingByName = (app: ExpoConfig): ExpoConfig =>
  withDangerousMod(app, [
    'ios',
    (made) => {
      const file = path.join(made.modRequest.platformProjectRoot, 'expo-sharing-extension', 'Info.plist');
      const named = /(<key>CFBundleDisplayName<\/key>\s*<string>)[^<]*/;
      writeFileSync(file, readFileSync(file, 'utf8').replace(named, `$1${app.name}`));
      return made;
    },
  ]);

/** Whoever may ask for these is taken to need them: the store would hide the app from tablets without a camera at the back. */
const features = ['camera', 'camera.autofocus', 'microphone'];

const needingNothing = (app: ExpoConfig): ExpoConfig =>
  withAndroidManifest(app, (made) => {
    const { manifest } = made.modResults;
    const named = features.map((name) => `android.hardware.${name}`);
    const others = (manifest['uses-feature'] ?? []).filter(({ $ }) => !named.includes($['android:name'] ?? ''));
    const free = named.map((name) => ({ $: { 'android:name': name, 'android:required': 'false' } as const }));
    manifest['uses-feature'] = [...others, ...free];
    return made;
  });

/** What `app.json` cannot know: the server that the app is built for, and the accounts of whoever builds it. */
export default function config({ config }: Pick<ConfigContext, 'config'>): ExpoConfig {
  const app = config as ExpoConfig;
  const server = setting('EXPO_PUBLIC_SERVER_URL');
  if (setting('NEEDS_SERVER') && !server?.startsWith('https://'))
    throw new Error(
      'Set EXPO_PUBLIC_SERVER_URL to the https address of your server (README, "Phones"): without it, the app would look for one on the phone itself.',
    );
  const { ios, android } = pagesOf(server);
  const projectId = setting('EXPO_PROJECT_ID');
  const googleServicesFile = setting('GOOGLE_SERVICES_JSON');
  const whole = {
    ...app,
    extra: { ...app.extra, ...(projectId && { eas: { projectId } }) },
    ios: { ...app.ios, ...ios },
    android: { ...app.android, ...android, ...(googleServicesFile && { googleServicesFile }) },
  };
  return sharingByName(needingNothing(openingOnce(whole)));
}
