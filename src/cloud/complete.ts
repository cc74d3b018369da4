/** Which fields of an answer the cache doesn't have: each by its name, down to a sentence about it. */
type Missing = string | { [name: string]: Missing };

/**
 * An answer from the cache without anything that lacks a field. A record that another document has brought with less than
 * this one asks for is left out of its list, and takes nothing else with it.
 */
export function completeIn<Found>(found: Found, missing: Missing): Found | undefined {
  if (typeof missing === 'string') return undefined;
  const parts = { ...found } as Record<string, unknown>;
  for (const [name, inner] of Object.entries(missing)) parts[name] = completeIn(parts[name], inner);
  if (Array.isArray(found)) return Object.values(parts).filter((part) => part !== undefined) as Found;
  return Object.keys(missing).some((name) => parts[name] === undefined) ? undefined : (parts as Found);
}
