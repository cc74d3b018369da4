export interface Titled {
  title?: string | null;
  /** Who wrote it; nobody as long as only this device has it. */
  narevoUser: { fullName?: string | null } | null | undefined;
}

/**
 * What somebody has called a moment, if anything: one without a title is stored with its writer's name. `me` is the
 * person who is here, who wrote what the server hasn't answered yet.
 */
export const momentTitle = ({ title, narevoUser }: Titled, me: { fullName?: string | null } | null): string =>
  title && title !== (narevoUser ?? me)?.fullName ? title : '';
