import type { Answer, Refused } from '../cloud/accounts.ts';
import { createWaiting } from '../messages/waiting.ts';
import { MainContext } from '../state/main.ts';

/** Somebody who has been signed in for long is asked to show that it is really them. */
export const { ask: askForProof, waiting: proofs } = createWaiting<object, boolean>();

/** A request that the device doesn't even try while it knows that it is offline. */
export const online = <Result extends Answer>(request: () => Promise<Result>): Promise<Result | Refused> =>
  MainContext.get().netState === false ? Promise.resolve({ ok: false, reason: 'offline' }) : request();

/** A request that may take a proof of who is there: then it is sent once more after that. */
export async function proved<Result extends Answer>(request: () => Promise<Result>): Promise<Result | Refused> {
  const answer = await online(request);
  if (answer.ok || answer.reason !== 'proofNeeded') return answer;
  return (await askForProof({})) ? online(request) : { ok: false, reason: 'cancelled' };
}
