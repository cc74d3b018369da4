import type { TextKey } from '../../i18n/index.ts';
import type { ImageName } from '../../theme/images.ts';

/** The ways to begin a moment, in the order of their buttons. */
export type Kind = 'text' | 'photo' | 'video' | 'audio' | 'gallery' | 'imageToText';

interface KindButton {
  kind: Kind;
  title: TextKey;
  icon: ImageName;
}

export const kinds: readonly KindButton[] = [
  { kind: 'text', title: 'text', icon: 'colored_text' },
  { kind: 'photo', title: 'photo', icon: 'colored_camera' },
  { kind: 'video', title: 'video', icon: 'videoColor' },
  { kind: 'audio', title: 'audio', icon: 'colored_mic' },
  { kind: 'gallery', title: 'gallery', icon: 'colored_gallery' },
  { kind: 'imageToText', title: 'imageToText', icon: 'image_text_colored' },
];
