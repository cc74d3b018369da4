import { useEffect, useEffectEvent, useState } from 'react';

import type { Answer, Refused } from '../../cloud/accounts.ts';
import { recall, remember } from '../../device/tabMemory';
import { online } from '../../session/proof.ts';
import { explain } from './explain.ts';

/** Milliseconds for which a code is surely still good. */
const GOOD = 9 * 60_000;

interface Kept<Sent> {
  at: number;
  sent: Sent;
}

/**
 * Has a code sent when the page opens, and again when `resend` is called. One that is on its way stays the right one when
 * the page is opened anew: browsers do that to somebody who looks into their mail. `name` says whose code it is.
 */
export function useSentCode<Sent extends Answer>(
  name: string,
  send: () => Promise<Sent>,
): { sent: Extract<Sent, { ok: true }> | undefined; resend: () => Promise<void> } {
  type Good = Extract<Sent, { ok: true }>;
  const [sent, setSent] = useState(() => {
    const kept = recall<Kept<Good>>(name);
    return kept && Date.now() - kept.at < GOOD ? kept.sent : undefined;
  });
  const keep = async (answer: Sent | Refused) => {
    if (!answer.ok) return void (await explain(answer, { doing: 'code' }));
    setSent(answer as Good);
    remember(name, { at: Date.now(), sent: answer });
  };
  const resend = async () => keep(await online(send));
  const isOnItsWay = sent !== undefined;
  const request = useEffectEvent(() => online(send));
  const arrived = useEffectEvent(keep);
  useEffect(() => {
    if (!isOnItsWay) void request().then((answer) => arrived(answer));
  }, [isOnItsWay]);
  return { sent, resend };
}
