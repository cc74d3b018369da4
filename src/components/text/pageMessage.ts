const pathOf = (address: string) => address.split(/[?#]/)[0];

/** What a page says to the app counts only while it is the page that was opened, and one of our own server's. */
export const isHeard = (speaker: string, opened: string | undefined, server: string): boolean =>
  opened !== undefined && opened.startsWith(`${server}/`) && pathOf(speaker) === pathOf(opened);
