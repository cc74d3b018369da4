import { defineConfig } from '@playwright/test';

import { launchOptions } from './scripts/browser.ts';

const port = Number(process.env['E2E_PORT'] ?? 4790);

export default defineConfig({
  testDir: 'e2e',
  // Only what hangs runs out of time: on a busy machine, what takes a moment takes seconds.
  timeout: 300_000,
  expect: { timeout: 60_000 },
  forbidOnly: Boolean(process.env['CI']),
  retries: process.env['CI'] ? 3 : 0,
  workers: 4,
  fullyParallel: true,
  reporter: [['list']],
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 414, height: 896 },
    locale: 'en-US',
    // Pictures of every moment would cost more than the tests themselves.
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions,
  },
  webServer: {
    command: 'node e2e/server.ts',
    url: `http://localhost:${port}/health`,
    env: { PORT: String(port) },
    timeout: 900_000,
    reuseExistingServer: false,
    gracefulShutdown: { signal: 'SIGTERM', timeout: 10_000 },
  },
});
