import app from '../../app.json' with { type: 'json' };

import type { Http } from '../http.ts';
import type { Settings } from '../settings.ts';

const pages = ['/l/', '/journals/', '/people/'];

/** Tells phones that the app may open pages of this server. Both stores name an app by who signed it. */
export function serveAppNames(http: Http, { appleTeam: team, androidCertificates: prints }: Settings): void {
  const { ios, android } = app.expo;
  const details = team
    ? [{ appIDs: [`${team}.${ios.bundleIdentifier}`], components: pages.map((page) => ({ '/': `${page}*` })) }]
    : [];
  http.get('/.well-known/apple-app-site-association', (context) => context.json({ applinks: { details } }));

  const target = { namespace: 'android_app', package_name: android.package, sha256_cert_fingerprints: prints };
  const statements = prints ? [{ relation: ['delegate_permission/common.handle_all_urls'], target }] : [];
  http.get('/.well-known/assetlinks.json', (context) => context.json(statements));
}
