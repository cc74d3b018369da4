import type { ConfigContext, ExpoConfig } from 'expo/config';

/** Phones open the pages of the server that the app is built for in the app itself. */
export default function config({ config }: ConfigContext): ExpoConfig {
  const app = config as ExpoConfig;
  const server = process.env['EXPO_PUBLIC_SERVER_URL'] as string | undefined;
  if (!server?.startsWith('https://')) return app;
  const { host } = new URL(server);
  const pages = ['/l/', '/journals/', '/people/'].map((pathPrefix) => ({ scheme: 'https', host, pathPrefix }));
  return {
    ...app,
    ios: { ...app.ios, associatedDomains: [`applinks:${host}`] },
    android: {
      ...app.android,
      intentFilters: [{ action: 'VIEW', autoVerify: true, data: pages, category: ['BROWSABLE', 'DEFAULT'] }],
    },
  };
}
