/** Has the browser keep the app's own files, so that the next start needs no network. */
export function keepAppFiles(): void {
  if (__DEV__ || !('serviceWorker' in navigator)) return;
  const keep = async () => {
    await navigator.serviceWorker.register('/service-worker.js');
    const { active } = await navigator.serviceWorker.ready;
    const fetched = performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname);
    active?.postMessage({ fetched });
  };
  keep().catch((error: unknown) => console.warn('The app will need the network to start.', error));
}
