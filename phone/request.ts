/*
 * Sends a request through `node:http` and gathers the whole answer in memory before it resolves.
 * Redirects are followed by calling itself, so `url` in the reply is the address that answered
 * last. An error status such as 404 still resolves; failures of the connection and an aborted
 * signal reject.
 */
import http from 'node:http';

export interface Reply {
  status: number;
  statusText: string;
  url: string;
  headers: [string, string][];
  bytes: Uint8Array<ArrayBuffer>;
}

export interface Request {
  method?: string | undefined;
  headers?: readonly [string, string][] | Record<string, string> | undefined;
  body?: Uint8Array | string | null;
  signal?: AbortSignal;
}

/** Asks the server. Node's own `fetch` is built on what the app replaces. */
export const request = (url: string, { method = 'GET', headers = {}, body, signal }: Request = {}): Promise<Reply> =>
  new Promise((resolve, reject) => {
    // Of pairs with the same name, the last one wins.
    const given = Object.fromEntries(Array.isArray(headers) ? headers : Object.entries(headers)) as Record<
      string,
      string
    >;
    const asked = http.request(url, { method, headers: given, signal }, (reply) => {
      const parts: Buffer[] = [];
      reply.on('data', (part: Buffer) => parts.push(part));
      reply.on('error', reject);
      reply.on('end', () => {
        const { statusCode: status = 0, statusMessage: statusText = '', headersDistinct } = reply;
        // A header sent twice becomes two pairs. Node gives the names in lower case, which the
        // search for 'location' relies on.
        const all = Object.entries(headersDistinct).flatMap(([name, values = []]) =>
          values.map((value): [string, string] => [name, value]),
        );
        const to = all.find(([name]) => name === 'location')?.[1];
        if (to && status > 300 && status < 400)
          resolve(request(new URL(to, url).href, { headers, ...(signal && { signal }) }));
        else resolve({ status, statusText, url, headers: all, bytes: new Uint8Array(Buffer.concat(parts)) });
      });
    });
    asked.on('error', reject);
    asked.end(body ?? undefined);
  });

export const textIn = ({ bytes }: Reply): string => Buffer.from(bytes).toString();
