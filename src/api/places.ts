import { send } from '../cloud/request.ts';
import type { PhotoFacts } from '../device/photoTags.ts';

/** A readable address for the place of a photo, if the server knows one. */
export async function nameOfPlace({ latitude, longitude }: NonNullable<PhotoFacts['place']>): Promise<string | null> {
  try {
    const reply = await send(`/v1/place?latitude=${latitude}&longitude=${longitude}`);
    return reply.ok ? ((await reply.json()) as { address: string | null }).address : null;
  } catch {
    // The moment then says where it was in degrees.
    return null;
  }
}
