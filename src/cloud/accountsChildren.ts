import { ask, type Answer } from './accounts.ts';

/** An account that somebody makes for a child in a team. */
export interface NewChild {
  /** Drawn by the form, so that sending it twice makes one child. */
  id: string;
  teamId: string;
  fullName: string;
  /** What the child signs in with, without the ending that all children have. */
  username: string;
  password: string;
  /** The ids of sub-groups. */
  groups: readonly string[];
  /** The login goes to the caller's own address or number. */
  sendEmailTo: string | null;
  sendPhoneTo: string | null;
}

export const childAccountAPI = (child: NewChild): Promise<Answer<{ UserSub: string }>> => ask('/v1/accounts', child);

/** Gives a child whom the caller looks after a new password, and ends its sessions. */
export const childAccountResetPasswordAPI = (login: { username: string; password: string }): Promise<Answer> =>
  ask('/v1/accounts', { action: 'reset_password', ...login });
