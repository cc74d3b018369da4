import { createHmac, timingSafeEqual } from 'node:crypto';

import { badInput } from '../errors.ts';

/** Where a list goes on: behind the record with this sort value and key. */
export interface Place {
  sort: string;
  key: string;
}

/** Page tokens are sealed, so that a client can hand back only what it was given, for the list it was given for. */
export class PageTokens {
  readonly #secret: string;
  constructor(secret: string) {
    this.#secret = secret;
  }

  write(list: string, place: Place): string {
    const body = Buffer.from(JSON.stringify([place.sort, place.key])).toString('base64url');
    return `${body}.${this.#seal(list, body)}`;
  }

  read(list: string, token: string): Place {
    const [body = '', seal = ''] = token.split('.');
    const [given, expected] = [seal, this.#seal(list, body)].map((text) => Buffer.from(text)) as [Buffer, Buffer];
    if (given.length !== expected.length || !timingSafeEqual(given, expected))
      throw badInput('nextToken is not a token of this list');
    const [sort, key] = JSON.parse(Buffer.from(body, 'base64url').toString()) as [string, string];
    return { sort, key };
  }

  #seal(list: string, body: string): string {
    return createHmac('sha256', this.#secret).update(`${list}\n${body}`).digest('base64url').slice(0, 22);
  }
}
