import type { Settings } from './settings.ts';

interface Reply {
  Response: { View: { Result: { Location: { Address: { Label: string } } }[] }[] };
}

/** Metres around a position in which an address may lie. */
const radius = 50;

/** A readable address for a position; nothing without a service that knows one. */
export async function addressAt(
  geocoder: Settings['geocoder'],
  latitude: number,
  longitude: number,
): Promise<string | undefined> {
  if (!geocoder) return undefined;
  const asked = new URL(`${geocoder.url}/6.2/reversegeocode.json`);
  asked.search = new URLSearchParams({
    prox: [latitude, longitude, radius].join(','),
    mode: 'retrieveAddresses',
    maxresults: '1',
    gen: '9',
    app_id: geocoder.id,
    app_code: geocoder.code,
  }).toString();
  const reply = await fetch(asked, { signal: AbortSignal.timeout(10_000) });
  if (!reply.ok) throw new Error(`the geocoder answered ${reply.status}`);
  const { Response } = (await reply.json()) as Reply;
  return Response.View[0]?.Result[0]?.Location.Address.Label;
}
