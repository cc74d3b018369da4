type Level = 'info' | 'warn' | 'error';

/** Mail addresses and phone numbers: other servers name the person whom they refuse. */
const people = /[^\s<>()[\]"'`,;:=/\\]+@[\p{L}\d-]+(\.[\p{L}\d-]+)*\.\p{L}{2,}|\+\d{7,15}\b/gu;

/** What went wrong, down to its cause: a request that fails tells only there whom it did not reach. */
function reasonOf(error: Error): string {
  const { cause } = error;
  // Where several addresses were tried, each has its own failure.
  const [first] = error instanceof AggregateError ? (error.errors as Error[]) : [];
  const reason = error.message || first?.message || error.name;
  return cause instanceof Error ? `${reason}: ${reasonOf(cause)}` : reason;
}

function write(level: Level, message: string, about: object = {}): void {
  const text =
    process.env['NODE_ENV'] === 'production'
      ? JSON.stringify({ time: new Date().toISOString(), level, message, ...about })
      : [message, ...(Object.keys(about).length ? [JSON.stringify(about)] : [])].join(' ');
  (level === 'error' ? process.stderr : process.stdout).write(`${text.replace(people, '…')}\n`);
}

/** How often each line has come once more, of those written lately. */
const repeated = new Map<string, number>();
const minute = 60_000;

/** Without a database, every request and job fails in the same way: that is told once, and a minute later how often. */
function writeOnce(level: Level, message: string, about: object): void {
  const line = JSON.stringify([level, message, about]);
  const times = repeated.get(line);
  repeated.set(line, (times ?? 0) + 1);
  if (times !== undefined) return;
  write(level, message, about);
  setTimeout(() => {
    const more = repeated.get(line)! - 1;
    repeated.delete(line);
    if (more) write(level, message, { ...about, more });
  }, minute).unref();
}

/** Errors are told by message and place. Some libraries fail with nothing but a text. */
function fieldsOf(about: unknown): object {
  if (!(about instanceof Error)) return typeof about === 'object' && about ? about : { error: String(about) };
  const at = about.stack?.split('\n').slice(1, 4).join(' ').replace(/\s+/g, ' ');
  return { error: reasonOf(about), ...(at && { at }) };
}

/** One line for each thing worth knowing, as JSON in production. It names nobody. */
function line(level: Level, message: string, about: unknown = {}): void {
  // Tests provoke refusals by the hundred; what fails is told by the test.
  if (level === 'info' && process.env['NODE_ENV'] === 'test') return;
  writeOnce(level, message, fieldsOf(about));
}

export const log = {
  info: (message: string, about?: object) => line('info', message, about),
  warn: (message: string, about?: unknown) => line('warn', message, about),
  error: (message: string, about?: unknown) => line('error', message, about),
};
