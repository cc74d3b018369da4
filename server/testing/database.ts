import { rmSync } from 'node:fs';
import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import type { TestProject } from 'vitest/node';

import { startEmbedded } from '../db/embedded.ts';

declare module 'vitest' {
  export interface ProvidedContext {
    cluster: string;
  }
}

/** One PostgreSQL for a whole test run; every test server gets a database of its own in it. */
export default async function setup(project: TestProject) {
  const folder = await mkdtemp(path.join(tmpdir(), 'narevo-test-'));
  const cluster = await startEmbedded(folder);
  project.provide('cluster', cluster.url);
  return async () => {
    await cluster.stop();
    rmSync(folder, { recursive: true, force: true });
  };
}
