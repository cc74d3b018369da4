import { ed25519 } from '@noble/curves/ed25519.js';
import { sha256 } from '@noble/hashes/sha2.js';

/**
 * A phone's own key, in the form in which browsers show theirs (Web Authentication): one kind of key for the server
 * to keep, whatever device holds it.
 */
export interface DeviceKey {
  /** The name under which the server knows the key. */
  id: string;
  secret: string;
}

/** What the server asks when a key is made, and when it is used; only what matters here. */
export interface CreationQuestion {
  challenge: string;
  rp: { id?: string };
}
export interface Question {
  challenge: string;
  rpId?: string;
}

const text = (value: string) => new TextEncoder().encode(value);
const join = (...parts: ArrayLike<number>[]) => Uint8Array.from(parts.flatMap((part) => Array.from(part)));

export const toBase64Url = (bytes: Uint8Array): string =>
  btoa(String.fromCharCode(...bytes))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');
const fromBase64Url = (value: string) =>
  Uint8Array.from(atob(value.replaceAll('-', '+').replaceAll('_', '/')), (sign) => sign.charCodeAt(0));

/** The person is there, and the phone has made sure who it is. */
const present = 0b101;
const withKey = 0b100_0000;

const clientData = (type: string, challenge: string, origin: string) =>
  text(JSON.stringify({ type, challenge, origin, crossOrigin: false }));
/** Whom the key is for, how the person was checked, and a count of uses that is not kept. */
const authenticatorData = (rpId: string, flags: number) => join(sha256(text(rpId)), [flags, 0, 0, 0, 0]);

/** Makes a key from 48 random bytes, and the answer that introduces it to the server. */
export function createKey({ challenge, rp }: CreationQuestion, origin: string, random: Uint8Array) {
  const id = random.slice(0, 16);
  const secret = random.slice(16, 48);
  // CBOR: a map with the kind of key, its algorithm, the curve and the public key.
  const publicKey = join([0xa4, 0x01, 0x01, 0x03, 0x27, 0x20, 0x06, 0x21, 0x58, 32], ed25519.getPublicKey(secret));
  const data = join(
    authenticatorData(rp.id ?? '', present | withKey),
    new Uint8Array(16),
    [0, id.length],
    id,
    publicKey,
  );
  // CBOR: { fmt: 'none', attStmt: {}, authData: data }
  const attestation = join(
    [0xa3, 0x63],
    text('fmt'),
    [0x64],
    text('none'),
    [0x67],
    text('attStmt'),
    [0xa0, 0x68],
    text('authData'),
    [0x58, data.length],
    data,
  );
  const key: DeviceKey = { id: toBase64Url(id), secret: toBase64Url(secret) };
  const answer = {
    id: key.id,
    rawId: key.id,
    type: 'public-key',
    clientExtensionResults: {},
    response: {
      clientDataJSON: toBase64Url(clientData('webauthn.create', challenge, origin)),
      attestationObject: toBase64Url(attestation),
      transports: ['internal'],
    },
  };
  return { key, answer };
}

/** Proves that this phone has the key. */
export function answerQuestion({ challenge, rpId }: Question, origin: string, { id, secret }: DeviceKey) {
  const data = authenticatorData(rpId ?? '', present);
  const client = clientData('webauthn.get', challenge, origin);
  return {
    id,
    rawId: id,
    type: 'public-key',
    clientExtensionResults: {},
    response: {
      clientDataJSON: toBase64Url(client),
      authenticatorData: toBase64Url(data),
      signature: toBase64Url(ed25519.sign(join(data, sha256(client)), fromBase64Url(secret))),
    },
  };
}
