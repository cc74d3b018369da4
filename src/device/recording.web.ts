import { getMIMEfromContent } from '../lib/mime.ts';
import { waveOf } from '../lib/wave.ts';
import type { Recording } from './recording.ts';

export type { Recording };

/** Samples of a second, enough for voices. */
const rate = 24_000;
/** Milliseconds after which a recording would take too much room without compression. */
const longest = 900_000;

async function asWave(recorded: Blob): Promise<Blob> {
  const sound = await new OfflineAudioContext(1, 1, rate).decodeAudioData(await recorded.arrayBuffer());
  const sides = Array.from({ length: sound.numberOfChannels }, (_, side) => sound.getChannelData(side));
  return new Blob(waveOf(sides, rate), { type: 'audio/wav' });
}

/**
 * Firefox records in a format of its own, which many iPhones can't play. Such a recording is kept without compression,
 * unless it is a long one.
 */
export async function playable(uri: string, duration: number): Promise<Recording> {
  const recorded = await (await fetch(uri)).blob();
  const type = getMIMEfromContent(new Uint8Array(await recorded.slice(0, 200).arrayBuffer()));
  if (type !== 'audio/ogg') return { uri, ending: 'm4a' };
  if (duration > longest) return { uri, ending: 'ogg' };
  try {
    return { uri: URL.createObjectURL(await asWave(recorded)), ending: 'wav' };
  } catch (error) {
    console.warn('A recording stays as the browser made it.', error);
    return { uri, ending: 'ogg' };
  }
}
