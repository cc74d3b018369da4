import { createServer, request, type IncomingHttpHeaders, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { setTimeout as pause } from 'node:timers/promises';

import type { Dice } from '../dice.ts';

/** What can happen to a request, as often as it stands here. */
const fates = {
  good: ['fine'],
  slow: ['fine', 'slow', 'slow'],
  bad: ['fine', 'fine', 'slow', 'lost', 'replyLost', 'replyLost', 'late', 'fault', 'faultAfterwards', 'silence'],
} as const;

export type Weather = keyof typeof fates;
export const weathers = Object.keys(fates) as Weather[];

interface Reply {
  status: number;
  headers: IncomingHttpHeaders;
  body: Buffer;
}

/** A device's way to the server, with a weather of its own. */
export async function openLine(server: string, { pick, roll }: Dice) {
  const { hostname, port } = new URL(server);
  let weather: Weather = 'good';

  const deliver = (from: IncomingMessage, body: Buffer): Promise<Reply> =>
    new Promise((resolve, reject) => {
      const onward = request(
        { hostname, port, method: from.method, path: from.url, headers: from.headers },
        (reply) => {
          buffer(reply).then(
            (content) => resolve({ status: reply.statusCode!, headers: reply.headers, body: content }),
            reject,
          );
        },
      );
      onward.on('error', reject);
      onward.end(body);
    });

  async function travel(from: IncomingMessage, to: ServerResponse): Promise<void> {
    const body = await buffer(from);
    const fate = pick<string>(fates[weather]);
    const answer = ({ status, headers, body: content }: Reply) => to.writeHead(status, headers).end(content);
    const faulty = () => to.writeHead(502, { 'content-type': 'text/html' }).end('<h1>Bad gateway</h1>');
    switch (fate) {
      case 'lost':
        return void to.destroy();
      case 'fault':
        return void faulty();
      case 'late':
        // The device has given it up, and then it arrives after all.
        to.destroy();
        await pause(3000 * roll());
        return void (await deliver(from, body));
      case 'slow':
        await pause(800 * roll());
    }
    const reply = await deliver(from, body);
    if (fate === 'slow') await pause(800 * roll());
    if (fate === 'replyLost') to.destroy();
    else if (fate === 'faultAfterwards') faulty();
    else if (fate !== 'silence') answer(reply);
  }

  const line = createServer((from, to) => {
    // What breaks off here is what the devices have to live with.
    travel(from, to).catch(() => to.destroy());
  });
  await new Promise<void>((resolve) => line.listen(0, () => resolve()));
  return {
    url: `http://localhost:${(line.address() as AddressInfo).port}`,
    turn: (next: Weather) => void (weather = next),
    close: () => {
      line.closeAllConnections();
      line.close();
    },
  };
}
