import { warmIcons } from '../device/warmIcons';
import { prepareScreen } from '../navigation/screens.tsx';
import type { ImageName } from '../theme/images.ts';

/** What each journal shows to the one who keeps it, and the settings. */
const icons: ImageName[] = [
  'back_icon_white',
  'AR_icon',
  'ShareIcon',
  'arrange_stack',
  'draw_pallate',
  'ai_assisted',
  'light_create_ebook',
  'private_icon',
  'story_pencil_icon',
  'AddMomentPlus',
  'colored_text',
  'colored_camera',
  'videoColor',
  'colored_mic',
  'colored_gallery',
  'image_text_colored',
  'invite_star',
];

/** Most people open a journal next: what that takes is there before they do. */
export async function prepareNext(): Promise<void> {
  await prepareScreen('NewStoryDetailsContainer');
  const { IMAGES } = await import('../theme/images.ts');
  warmIcons(icons.map((name) => IMAGES[name]));
  for (const name of ['Comment', 'Setting'] as const) await prepareScreen(name);
}
