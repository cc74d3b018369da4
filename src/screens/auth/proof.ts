import { createWaiting } from '../../messages/waiting.ts';

/** Somebody who has been signed in for long is asked to show that it is really them. */
export const { ask: askForProof, waiting: proofs } = createWaiting<object, boolean>();
