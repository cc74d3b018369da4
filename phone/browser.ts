import { request } from 'playwright-core';

/** Signs somebody in on a provider's page. Gives the address of the app to which that leads. */
export async function signInAt(server: string, address: string, who: Record<string, string>): Promise<string> {
  const extraHTTPHeaders = { origin: server, 'sec-fetch-site': 'same-origin' };
  const browser = await request.newContext({ baseURL: server, extraHTTPHeaders });
  const page = new URL((await browser.get(address)).url());
  const form = { ...Object.fromEntries(page.searchParams), ...who };
  let answer = await browser.post(page.pathname, { form, maxRedirects: 0 });
  for (;;) {
    const to = new URL(answer.headers()['location']!, server);
    if (!to.protocol.startsWith('http')) {
      await browser.dispose();
      return to.href;
    }
    answer = await browser.get(to.href, { maxRedirects: 0 });
  }
}
