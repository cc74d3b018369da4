import { Agent, request } from 'node:http';

import type { Account } from '../../server/testing/account.ts';

/** Sends a request as a hostile account, and looks at the answer. */
export type Send = (path: string, body?: object | string) => Promise<void>;

/** What became of the requests of an account. */
export class Sender {
  readonly counts = { answered: 0, refused: 0, cut: 0 };
  /** Private words that were in an answer, each with the request. */
  readonly leaks = new Set<string>();
  readonly #url: string;
  readonly #account: Account;
  readonly #word: RegExp;
  /** As many lines as a proxy would open for everybody. */
  readonly #agent = new Agent({ keepAlive: true, maxSockets: 256 });

  constructor(url: string, account: Account, word: string) {
    this.#url = url;
    this.#account = account;
    this.#word = new RegExp(`${word}[\\w-]*`, 'g');
  }

  send: Send = async (path, body) => {
    const content = typeof body === 'object' ? JSON.stringify(body) : body;
    const text = await this.#ask(path, content);
    this.counts[text === undefined ? 'cut' : text.includes('"code":') ? 'refused' : 'answered']++;
    for (const [found] of text?.matchAll(this.#word) ?? [])
      this.leaks.add(`${found} is in the answer to ${path} ${content?.slice(0, 300)}`);
  };

  /** The text of an answer, unless the line was cut. */
  #ask(path: string, content: string | undefined): Promise<string | undefined> {
    const headers = {
      authorization: `Bearer ${this.#account.token}`,
      'content-type': 'application/json',
      'x-client': 'app',
    };
    const method = content === undefined ? 'GET' : 'POST';
    return new Promise((resolve) => {
      request(this.#url + path, { method, headers, agent: this.#agent }, (response) => {
        let text = '';
        response.setEncoding('utf8');
        response.on('data', (part: string) => (text += part));
        response.on('end', () => resolve(text)).on('error', () => resolve(undefined));
      })
        .on('error', () => resolve(undefined))
        .end(content);
    });
  }
}
