/** Which copy of a picture each field opens. */
const sizes = {
  originalImage: 'original',
  largeImage: 'large',
  mediumImage: 'medium',
  smallImage: 'small',
  thumbnailImage: 'small',
};
const size = /\/resizedImages\/\w+\//;

type Addresses = Record<string, unknown>;
const isCopy = (address: unknown): address is string => typeof address === 'string' && size.test(address);

/**
 * Documents ask for different copies of a picture, and none may take away what another one shows. The address of one copy
 * opens the others, too: when another picture comes, so do all copies that were known of the last one.
 */
export function mergeCopies(before: Addresses | null = null, now: Addresses | null): Addresses | null {
  if (!before || !now) return now;
  const merged = { ...before, ...now };
  const came = Object.keys(sizes).filter((name) => name in now);
  const picture = came.map((name) => now[name]).find(isCopy);
  for (const [name, copy] of Object.entries(sizes)) {
    const address = before[name];
    // The still of a video has no copies.
    if (!came.length || name in now || address === undefined || (address !== null && !isCopy(address))) continue;
    merged[name] = picture?.replace(size, `/resizedImages/${copy}/`) ?? null;
  }
  return merged;
}
