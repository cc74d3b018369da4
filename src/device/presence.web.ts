import type { PresenceAutoStatus } from './presence.ts';

/** Milliseconds for which somebody who touches nothing still counts as there: they may be reading. */
const STATUS_GRACE_PERIOD = 120_000;

const signs = ['pointermove', 'pointerdown', 'keydown', 'wheel', 'visibilitychange'] as const;

/** Tells whether the person is there, now and whenever that changes. A computer may show a page long after they have left. */
export function followPresence(tell: (status: PresenceAutoStatus) => void): () => void {
  let expiry: ReturnType<typeof setTimeout> | undefined;
  const look = () => {
    clearTimeout(expiry);
    tell(document.hidden ? 'Idle' : 'Online');
    if (!document.hidden) expiry = setTimeout(() => tell('Idle'), STATUS_GRACE_PERIOD);
  };
  for (const sign of signs) document.addEventListener(sign, look, { capture: true, passive: true });
  look();
  return () => {
    clearTimeout(expiry);
    for (const sign of signs) document.removeEventListener(sign, look, { capture: true });
  };
}
