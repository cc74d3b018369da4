/** Tells whether the browser is connected, now and at each change. Gives what ends that. */
export function watchNetwork(report: (connected: boolean | null) => void): () => void {
  const tell = () => report(navigator.onLine);
  tell();
  const events = ['online', 'offline'] as const;
  for (const event of events) window.addEventListener(event, tell);
  return () => {
    for (const event of events) window.removeEventListener(event, tell);
  };
}
