import { execSync } from 'node:child_process';

const onPath = (name: string) => {
  try {
    return execSync(`command -v ${name}`, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim();
  } catch {
    return undefined;
  }
};

const named = process.env['CHROMIUM'] as string | undefined;
/** The Chromium or Chrome of the machine. */
export const executablePath = named ?? ['chromium', 'chromium-browser', 'google-chrome'].map(onPath).find(Boolean);

/** Starts the browser that the machine has; without one, Playwright takes its own. */
export const launchOptions = { ...(executablePath && { executablePath }) };
