import { createServer } from 'node:http';
import type { AddressInfo, Server, Socket } from 'node:net';
import * as net from 'node:net';

import { expect, test, vi } from 'vitest';

import { testServer } from '../testing/index.ts';
import { tryMail } from './mail.ts';

const listening = (server: Server) =>
  new Promise<number>((resolve) =>
    server.listen(0, '127.0.0.1', () => resolve((server.address() as AddressInfo).port)),
  );

/** Takes one mail and hands over what came. */
function mailServer() {
  let arrived: (mail: string) => void;
  const mail = new Promise<string>((resolve) => (arrived = resolve));
  const server = net.createServer((socket: Socket) => {
    let data: string | undefined;
    socket.write('220 ready\r\n');
    socket.on('data', (chunk) => {
      if (data !== undefined) data += chunk.toString();
      else if (/^DATA/i.test(chunk.toString())) {
        data = '';
        socket.write('354 go on\r\n');
        return;
      } else socket.write(/^QUIT/i.test(chunk.toString()) ? '221 bye\r\n' : '250 fine\r\n');
      if (data?.endsWith('\r\n.\r\n')) {
        socket.write('250 taken\r\n');
        arrived(data);
        data = undefined;
      }
    });
  });
  return { server, mail };
}

test('messages leave through the providers that are set, and no code stays behind', async () => {
  const { server: mails, mail } = mailServer();
  let arrived: (request: string[]) => void;
  const text = new Promise<string[]>((resolve) => (arrived = resolve));
  let tries = 0;
  const gateway = createServer((request, response) => {
    // The first try fails: a message is not lost with it.
    response.statusCode = tries++ ? 200 : 503;
    request.setEncoding('utf8').on('data', (body: string) => {
      response.end();
      if (tries > 1) arrived([request.headers.authorization ?? '', body]);
    });
  });
  const server = await testServer({
    SMTP_URL: `smtp://127.0.0.1:${await listening(mails)}?ignoreTLS=true`,
    MAIL_FROM: 'Narevo <hello@narevo.example>',
    SMS_URL: `http://account:secret@127.0.0.1:${await listening(gateway)}/messages`,
    SMS_FORM: 'From=Narevo&To={to}&Body={text}',
  });
  try {
    const ahead = await server.db.transaction(async (tx) => {
      const news = { channel: 'email', to: 'anna@example.com', body: 'News' } as const;
      for (const message of [news, { ...news, until: Date.now() + 60_000 }]) await server.outbox.send(message, tx);
      return tx.query(`delete from "Job" where "kind" = 'message' returning "due" < now() as ahead`);
    });
    expect(ahead).toEqual([{ ahead: false }, { ahead: true }]);
    await server.outbox.send({
      channel: 'email',
      to: 'anna@example.com',
      subject: 'Hello',
      body: 'The code is 123456.',
    });
    await server.outbox.send({ channel: 'sms', to: '+12025550123', body: 'The code is 654321 & $&.' });
    const waiting = await server.db.query('select "input"::text as input from "Job"');
    expect(JSON.stringify(waiting)).not.toMatch(/123456|654321/);
    expect(await mail).toMatch(
      /From: Narevo <hello@narevo.example>[^]*To: anna@example.com[^]*Subject: Hello[^]*The code is 123456\./,
    );
    await server.db.query(`update "Job" set "due" = now()`);
    expect(await text).toEqual([
      `Basic ${Buffer.from('account:secret').toString('base64')}`,
      new URLSearchParams({ From: 'Narevo', To: '+12025550123', Body: 'The code is 654321 & $&.' }).toString(),
    ]);
    expect(await server.outbox.last(undefined)).toEqual([]);
  } finally {
    await server.stop();
    mails.close();
    gateway.close();
  }
});

test('a mail server that has stopped answering holds up mail alone', async () => {
  const greeted: Socket[] = [];
  const mails = net.createServer((socket: Socket) => {
    greeted.push(socket);
    socket.on('error', () => undefined).write('220 ready\r\n');
  });
  const texts: string[] = [];
  const gateway = createServer((request, response) => {
    request.setEncoding('utf8').on('data', (body: string) => texts.push(body));
    response.end();
  });
  const server = await testServer({
    SMTP_URL: `smtp://127.0.0.1:${await listening(mails)}?socketTimeout=100000`,
    MAIL_FROM: 'Narevo <hello@narevo.example>',
    SMS_URL: `http://127.0.0.1:${await listening(gateway)}/messages`,
  });
  try {
    for (const name of ['anna', 'ben', 'cleo', 'dora', 'emil', 'finn'])
      await server.outbox.send({ channel: 'email', to: `${name}@example.com`, body: 'The code is 123456.' });
    await vi.waitFor(() => expect(greeted.length).toBeGreaterThan(1));
    await server.outbox.send({ channel: 'sms', to: '+12025550123', body: 'The code is 654321.' });
    await vi.waitFor(() => expect(texts).toHaveLength(1));
    expect(greeted.filter(({ destroyed }) => destroyed)).toEqual([]);
  } finally {
    mails.close();
    for (const socket of greeted) socket.destroy();
    await server.stop();
    gateway.close();
  }
});

test('a wrong password of the mail server shows before anybody waits for a code', async () => {
  const mails = net.createServer((socket: Socket) => {
    socket.on('error', () => undefined).write('220 ready\r\n');
    socket.on('data', (said) =>
      socket.write(/^EHLO/i.test(said.toString()) ? '250-here\r\n250 AUTH PLAIN\r\n' : '535 wrong password\r\n'),
    );
  });
  const url = `smtp://narevo:wrong@127.0.0.1:${await listening(mails)}`;
  await expect(tryMail({ url, from: 'hello@narevo.example' })).rejects.toThrow('wrong password');
  mails.close();
});

test('text messages end for the day, those that nobody waits for at half of them', async () => {
  const server = await testServer({ SMS_DAILY: '4' });
  try {
    const text = (to: string, until?: number) =>
      server.outbox.send({ channel: 'sms', to, body: 'Hello', ...(until && { until }) });
    for (const to of ['+12025550101', '+12025550102', '+12025550103']) await text(to);
    expect(await server.outbox.last(undefined)).toHaveLength(2);
    for (const to of ['+12025550104', '+12025550105']) await text(to, Date.now() + 60_000);
    expect(await server.outbox.last(undefined)).toHaveLength(4);
    // Nobody is told that a code is on its way which is not.
    const signUp = { method: 'POST', headers: { 'content-type': 'application/json', 'x-client': 'app' } };
    const body = JSON.stringify({ email: '+12025550106', password: 'correct horse battery', name: 'Late' });
    const answer = await fetch(`${server.url}/api/auth/sign-up/email`, { ...signUp, body });
    expect(await answer.json()).toMatchObject({ code: 'TOO_MANY_CODES' });
  } finally {
    await server.stop();
  }
});
