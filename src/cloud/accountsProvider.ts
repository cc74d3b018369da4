import { CryptoDigestAlgorithm, CryptoEncoding, digestStringAsync } from 'expo-crypto';
import { openAuthSessionAsync } from 'expo-web-browser';

import { toBase64Url } from '../device/biometricKey.ts';
import { appScheme, serverUrl } from '../device/config.ts';
import { systemPage } from '../device/presenting';
import { randomBytes } from '../device/random';
import { enter, reasonOf, type Reason, type SignedIn } from './accounts.ts';

export type Provider = 'google' | 'apple' | 'facebook';

/** Signs in on the provider's page, in a browser over the app. Only the app that asked can take the session from there. */
export async function signInWith(provider: Provider, language: string, _door?: string): Promise<SignedIn> {
  const secret = toBase64Url(randomBytes(32));
  const digest = await digestStringAsync(CryptoDigestAlgorithm.SHA256, secret, { encoding: CryptoEncoding.BASE64 });
  const seal = digest.replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '');
  const query = new URLSearchParams({ seal, language }).toString();
  const result = await systemPage(() =>
    openAuthSessionAsync(`${serverUrl()}/api/auth/app/start/${provider}?${query}`, `${appScheme}sign-in`),
  );
  const back = new URLSearchParams('url' in result ? result.url.split('?')[1] : 'error=access_denied');
  const code = back.get('code');
  if (!code) return { ok: false, reason: reasonOf(back.get('error')) ?? 'server' };
  return enter('/api/auth/app/session', { code, secret });
}

/** Only a browser leaves the app for the provider's page, and comes back to a new one. */
export const providerFailure = (): Reason | undefined => undefined;
