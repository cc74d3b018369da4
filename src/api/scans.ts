import { send } from '../cloud/request.ts';
import { ENV_CONFIG } from '../device/config.ts';
import { getLanguage } from '../i18n/index.ts';
import { _uploadFileToS3 } from './media.ts';

/** Milliseconds for a long page on a slow server. */
const timeout = 120_000;

export interface ScanReply {
  success: boolean;
  text?: string;
  /** Why the server has refused it. */
  code?: string;
}

/** The words on a photographed page, read by the server; nothing if they can't be had. */
export async function imageToTextAPI(path: string): Promise<ScanReply | undefined> {
  try {
    const filename = await _uploadFileToS3(path, '.jpg', 'img2text');
    const reply = await send(ENV_CONFIG.IMG_TO_TEXT, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ filename, language: getLanguage() }),
      signal: AbortSignal.timeout(timeout),
    });
    return (await reply.json()) as ScanReply;
  } catch (error) {
    console.warn('A page cannot be read.', error);
    return undefined;
  }
}
