import { File, Paths } from 'expo-file-system';
import { getPendingResultAsync } from 'expo-image-picker';
import { clearSharedPayloads, getSharedPayloads } from 'expo-sharing';
import { AppState } from 'react-native';

/** A text, an address, or a file that now belongs to this app. */
export interface Share {
  data: string;
  type: string;
}

function take(): Share | undefined {
  const [shared] = getSharedPayloads();
  if (!shared) return undefined;
  const { value, shareType, mimeType = 'text/plain' } = shared;
  let data = value;
  if (shareType !== 'text' && shareType !== 'url') {
    // The system's copy goes away with the share.
    const own = new File(Paths.cache, `${Date.now()}-${new File(value).name}`);
    new File(value).copySync(own);
    data = own.uri;
  }
  clearSharedPayloads();
  return { data, type: mimeType };
}

/** Android may end an app behind its camera to have more memory, and keeps the picture for the next start. */
async function takeLeft(): Promise<Share | undefined> {
  const left = await getPendingResultAsync();
  const [file] = (left && 'assets' in left && left.assets) || [];
  return file && { data: file.uri, type: file.mimeType ?? `${file.type ?? 'image'}/` };
}

/** Tells of what other apps share with this one, from the start on. Gives what ends that. */
export function watchShares(tell: (share: Share) => void): () => void {
  const hand = (share: Share | undefined) => share && tell(share);
  const look = () => {
    hand(take());
    takeLeft().then(hand, (error: unknown) => console.warn('A picture of the camera is lost.', error));
  };
  look();
  const subscription = AppState.addEventListener('change', (state) => state === 'active' && look());
  return () => subscription.remove();
}
