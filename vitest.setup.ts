import { vi } from 'vitest';

/** What tests wait for comes at once, or on a busy machine after seconds. */
const timeout = 200_000;

const { waitFor } = vi;
vi.waitFor = (work, options) => waitFor(work, { timeout, ...(typeof options === 'object' && options) });
