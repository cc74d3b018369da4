import type { TextKey } from '../../i18n/index.ts';
import { COLORS } from '../../theme/colors.ts';
import type { ImageName } from '../../theme/images.ts';

/** The ways to begin a moment, in the order of their buttons. */
export type Kind = 'text' | 'photo' | 'video' | 'audio' | 'gallery' | 'imageToText';

interface KindButton {
  kind: Kind;
  title: TextKey;
  icon: ImageName;
  /** In the colour of other words. */
  plain: ImageName;
  colour: string;
}

const { primaryColor, inviteCapsuleColor } = COLORS;

export const kinds: readonly KindButton[] = [
  { kind: 'text', title: 'text', icon: 'colored_text', plain: 'createTextIcon', colour: primaryColor },
  { kind: 'photo', title: 'photo', icon: 'colored_camera', plain: 'createPhotoIcon', colour: inviteCapsuleColor },
  { kind: 'video', title: 'video', icon: 'videoColor', plain: 'createVideoIcon', colour: 'rgb(210,21,61)' },
  { kind: 'audio', title: 'audio', icon: 'colored_mic', plain: 'createAudioIcon', colour: 'rgb(249,184,34)' },
  { kind: 'gallery', title: 'gallery', icon: 'colored_gallery', plain: 'gallery', colour: 'green' },
  { kind: 'imageToText', title: 'imageToText', icon: 'image_text_colored', plain: 'image_text', colour: '#007BD9' },
];
