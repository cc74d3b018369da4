import { File, Paths } from 'expo-file-system';
import { getPendingResultAsync } from 'expo-image-picker';
import { clearSharedPayloads, getSharedPayloads } from 'expo-sharing';
import { AppState } from 'react-native';

/** A text, an address, or a file that now belongs to this app. */
export interface Share {
  data: string;
  type: string;
}

/** The system's copy goes away with the share. */
function copied(address: string): string {
  const own = new File(Paths.cache, `${Date.now()}-${new File(address).name}`);
  new File(address).copySync(own);
  return own.uri;
}

/** Nothing may come between looking and clearing, or a share would be taken twice. */
function take(): Share | undefined {
  const [shared] = getSharedPayloads();
  if (!shared) return undefined;
  const { value, shareType, mimeType = 'text/plain' } = shared;
  try {
    if (shareType === 'text' || shareType === 'url') return { data: value, type: mimeType };
    // Of a text that comes as a file, people want the words.
    return { data: mimeType.startsWith('text/') ? new File(value).textSync() : copied(value), type: mimeType };
  } finally {
    clearSharedPayloads();
  }
}

/** Android may end an app behind its camera to have more memory, and keeps the picture for the next start. */
async function takeLeft(): Promise<Share | undefined> {
  const left = await getPendingResultAsync();
  const [file] = (left && 'assets' in left && left.assets) || [];
  return file && { data: file.uri, type: file.mimeType ?? `${file.type ?? 'image'}/` };
}

/** Tells of what other apps share with this one, from the start on. Gives what ends that. */
export function watchShares(tell: (share: Share) => void): () => void {
  const look = () => {
    // The system may have cleared a file away since, and Expo's own app knows no shares: everything else goes on.
    for (const found of [new Promise<Share | undefined>((resolve) => resolve(take())), takeLeft()])
      found.then(
        (share) => share && tell(share),
        (error: unknown) => console.warn('What was shared is lost.', error),
      );
  };
  look();
  const subscription = AppState.addEventListener('change', (state) => state === 'active' && look());
  return () => subscription.remove();
}
