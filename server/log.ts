/** One line for each thing worth knowing, as JSON in production. Secrets never come here: errors are told by message and place. */
const line = (level: 'info' | 'warn' | 'error', message: string, about?: unknown) => {
  // Tests provoke refusals by the hundred; what fails is told by the test.
  if (level === 'info' && process.env['NODE_ENV'] === 'test') return;
  const cause =
    about instanceof Error
      ? { error: about.message, at: about.stack?.split('\n').slice(1, 4).join(' ').replace(/\s+/g, ' ') }
      : about;
  const text =
    process.env['NODE_ENV'] === 'production'
      ? JSON.stringify({ time: new Date().toISOString(), level, message, ...(cause as object | undefined) })
      : [message, cause && JSON.stringify(cause)].filter(Boolean).join(' ');
  (level === 'error' ? process.stderr : process.stdout).write(`${text}\n`);
};

export const log = {
  info: (message: string, about?: object) => line('info', message, about),
  warn: (message: string, about?: unknown) => line('warn', message, about),
  error: (message: string, about?: unknown) => line('error', message, about),
};
