import { CryptoDigestAlgorithm, CryptoEncoding, digestStringAsync } from 'expo-crypto';
import { openAuthSessionAsync, WebBrowserResultType, type WebBrowserAuthSessionResult } from 'expo-web-browser';

import { toBase64Url } from '../device/biometricKey.ts';
import { appScheme, serverUrl } from '../device/config.ts';
import { startAddress } from '../device/links';
import { systemPage } from '../device/presenting';
import { randomBytes } from '../device/random';
import { secrets } from '../device/secrets';
import { enter, reasonOf, type SignedIn } from './accounts.ts';

export type Provider = 'google' | 'apple' | 'facebook';

/** Under this name lies the secret of a sign-in until it ends: Android may end an app behind its browser. */
const pending = 'signingIn';
const returnAddress = `${appScheme}sign-in`;

async function finish(address: string, secret: string): Promise<SignedIn> {
  const back = new URLSearchParams(address.split('?')[1]);
  const code = back.get('code');
  if (!code) return { ok: false, reason: reasonOf(back.get('error')) ?? 'server' };
  return enter('/api/auth/app/session', { code, secret });
}

/** Signs in on the provider's page, in a browser over the app. Only the app that asked can take the session from there. */
export async function signInWith(provider: Provider, language: string, _door?: string): Promise<SignedIn> {
  const secret = toBase64Url(randomBytes(32));
  const digest = await digestStringAsync(CryptoDigestAlgorithm.SHA256, secret, { encoding: CryptoEncoding.BASE64 });
  const seal = digest.replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '');
  const query = new URLSearchParams({ seal, language }).toString();
  const result = await systemPage<WebBrowserAuthSessionResult>(
    async () => {
      await secrets.set(pending, secret);
      try {
        return await openAuthSessionAsync(`${serverUrl()}/api/auth/app/start/${provider}?${query}`, returnAddress);
      } finally {
        await secrets.remove(pending);
      }
    },
    { type: WebBrowserResultType.CANCEL },
  );
  return finish('url' in result ? result.url : '?error=access_denied', secret);
}

/** Ends a sign-in that has led back to a new start of the app. */
export async function resumeSignIn(): Promise<SignedIn | undefined> {
  if (!startAddress?.startsWith(returnAddress)) return undefined;
  const secret = await secrets.get(pending);
  await secrets.remove(pending);
  return secret ? finish(startAddress, secret) : undefined;
}
