import type { KeptFile } from './upload';

const longestWait = 15_000;

function until(video: HTMLVideoElement, event: 'loadeddata' | 'seeked'): Promise<void> {
  return new Promise((resolve, reject) => {
    const late = setTimeout(() => reject(new Error('the video takes too long')), longestWait);
    const end = (settle: () => void) => () => {
      clearTimeout(late);
      settle();
    };
    video.addEventListener(event, end(resolve), { once: true });
    video.addEventListener(
      'error',
      end(() => reject(new Error(video.error?.message ?? 'the video cannot be read'))),
      { once: true },
    );
  });
}

/** A picture from the beginning of a video, to show where the video is not playing. */
export async function takeStill(file: KeptFile): Promise<KeptFile> {
  if (!('blob' in file)) throw new TypeError('browsers read videos by their content');
  const video = document.createElement('video');
  const address = URL.createObjectURL(file.blob);
  try {
    video.muted = true;
    video.playsInline = true;
    video.preload = 'auto';
    const loaded = until(video, 'loadeddata');
    video.src = address;
    // iPhones load the pictures of a video only once it is to play.
    video.play().catch(() => undefined);
    await loaded;
    video.pause();
    const found = until(video, 'seeked');
    video.currentTime = 0.1;
    await found;
    const canvas = document.createElement('canvas');
    const scale = Math.min(1, 1600 / Math.max(video.videoWidth, video.videoHeight));
    canvas.width = Math.round(video.videoWidth * scale);
    canvas.height = Math.round(video.videoHeight * scale);
    canvas.getContext('2d')!.drawImage(video, 0, 0, canvas.width, canvas.height);
    const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.8));
    if (!blob) throw new Error('the video shows nothing');
    return { blob, type: 'image/jpeg' };
  } finally {
    URL.revokeObjectURL(address);
  }
}
