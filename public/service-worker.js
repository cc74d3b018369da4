/**
 * Keeps the app's own files in the browser, so that it starts at once and without a network. It never holds what the
 * server knows about people: records, pictures and every other answer pass by untouched.
 *
 * The build writes `app` above: a name for its files taken together, what the first screens need, the rest, the texts of
 * each language, and the first parts of the addresses that belong to screens of the app.
 */
/* global app */
const PREFIX = 'app-';
const name = PREFIX + app.version;

const store = async (files) => {
  const cache = await caches.open(name);
  for (const file of files) {
    if (await cache.match(file)) continue;
    // A file whose name tells its content is the same in every build that has it.
    const known = /[-.][0-9a-f]{8,32}\./.test(file) && (await caches.match(file));
    if (known) await cache.put(file, known);
    else await cache.add(new Request(file, { cache: 'no-cache' }));
  }
};

const withoutHash = (file) => file.replace(/-[0-9a-f]+\.js$/, '');

/** The texts of the languages that somebody has read in this browser, as this build has them. */
const spoken = async () => {
  const kept = await Promise.all((await caches.keys()).map(async (key) => (await caches.open(key)).keys()));
  const known = new Set(kept.flat().map(({ url }) => withoutHash(new URL(url).pathname)));
  return app.languages.filter((file) => known.has(withoutHash(file)));
};

const isUpdate = async () => (await caches.keys()).some((key) => key.startsWith(PREFIX) && key !== name);

self.addEventListener('install', (event) => {
  const install = async () => {
    await store(app.start);
    // Until a new build is here as a whole, the last one starts: it is the one that works without a network.
    if (await isUpdate()) await store([...(await spoken()), ...app.rest]);
  };
  event.waitUntil(install());
});

self.addEventListener('activate', (event) => {
  const clean = async () => {
    const names = (await caches.keys()).filter((key) => key.startsWith(PREFIX) && key !== name);
    // Pages of the last build may still ask for a screen that they haven't opened yet.
    await Promise.all(names.slice(0, -1).map((key) => caches.delete(key)));
    await self.clients.claim();
  };
  event.waitUntil(clean());
});

/** The page asks for the rest once it has nothing better to do, and says what it has fetched by itself so far. */
self.addEventListener('message', (event) => {
  const { fetched = [], takeOver } = event.data;
  // A page that is open keeps what it has loaded; the next start takes the new files.
  if (takeOver) return void self.skipWaiting();
  const texts = app.languages.filter((file) => fetched.includes(file));
  event.waitUntil(store([...texts, ...app.rest]));
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== location.origin) return;
  if (request.mode === 'navigate') {
    if (app.screens.includes(pathname.split('/')[1])) event.respondWith(answer('/index.html', request));
  } else if (app.start.includes(pathname) || app.rest.includes(pathname) || pathname.startsWith('/_expo/')) {
    event.respondWith(answer(pathname, request));
  }
});

async function answer(file, request) {
  const kept = await caches.open(name);
  const found = (await kept.match(file)) ?? (await caches.match(file));
  if (found) return found;
  const fetched = await fetch(request);
  if (fetched.ok && app.languages.includes(file)) await kept.put(file, fetched.clone());
  return fetched;
}
