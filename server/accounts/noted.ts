/**
 * What the server tells itself of a request on its way through the account library. Whoever sends the request could write to
 * a header, cookie or field; nobody but the server writes here.
 */
export interface Noted {
  /** The network address that it comes from. */
  network?: string;
  /** What the device shows of the accounts that have signed in on it. */
  device?: string;
  /** The address or number as it was typed: of an account with both, that one gets the code. */
  login?: string;
  /** Whose password was right, where the code comes after it. */
  confirming?: string;
  /** How often a new password had ended all ways into the account when this sign-in began. */
  waysEnded?: number;
}

const notes = new WeakMap<Request, Noted>();

/** Calls from within the server come without a request, and nothing is known of them. */
export const noted = (request: Request | undefined): Readonly<Noted> => (request && notes.get(request)) ?? {};

export function note(request: Request | undefined, more: Noted): void {
  if (request) notes.set(request, { ...notes.get(request), ...more });
}
