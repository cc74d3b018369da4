/** Milliseconds after which a page that can't be seen is not just being loaded anew. */
const away = 1000;

/**
 * A new build takes over while nobody looks. Browsers hold back every page that is opened at that moment, some of them
 * for half a minute and more.
 */
function updateUnseen(registration: ServiceWorkerRegistration): void {
  let leaving: ReturnType<typeof setTimeout> | undefined;
  document.addEventListener('visibilitychange', () => {
    clearTimeout(leaving);
    if (document.hidden) leaving = setTimeout(() => registration.waiting?.postMessage({ takeOver: true }), away);
  });
}

/**
 * What was written without a network is on this device alone: the browser is to clear away other pages' things before.
 * Firefox would ask the person, who can't know what that means.
 */
const keepWords = async () => 'mozInnerScreenX' in window || navigator.storage.persist();

/** Has the browser keep the app's own files, so that the next start needs no network. */
export function keepAppFiles(): void {
  if (__DEV__ || !('serviceWorker' in navigator)) return;
  const keep = async () => {
    updateUnseen(await navigator.serviceWorker.register('/service-worker.js'));
    const { active } = await navigator.serviceWorker.ready;
    const fetched = performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname);
    active?.postMessage({ fetched });
    await keepWords();
  };
  keep().catch((error: unknown) => console.warn('The app will need the network to start.', error));
}
