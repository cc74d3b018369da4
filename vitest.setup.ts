import type * as Library from '@testing-library/react';
import { vi } from 'vitest';

/** What tests wait for comes at once, or on a busy machine after seconds. */
const timeout = 200_000;

const { waitFor } = vi;
vi.waitFor = (work, options) => waitFor(work, { timeout, ...(typeof options === 'object' && options) });

vi.mock('@testing-library/react', async (load) => {
  const library = await load<typeof Library>();
  library.configure({ asyncUtilTimeout: timeout });
  return library;
});
