import type { Picture } from '../device/picture.ts';
import { HOME } from './pictures/home.ts';

const reactions: Readonly<Record<string, Picture>> = {
  like: HOME.filled_like_new,
  love: HOME.emoji_heart,
  haha: HOME.emoji_laugh,
  wow: HOME.emoji_shock,
  angry: HOME.emoji_angry,
  sad: HOME.emoji_crying,
};

/** The picture of a reaction; a like stands in for those that have none. */
export const getEmojiById = (reaction?: string | null): Picture =>
  reactions[reaction ?? 'like'] ?? HOME.filled_like_new;
