/** The fixed values that records hold. Code names them by member; records and the API carry the value. */

export const MediaType = {
  IMAGE: 'image',
  VIDEO: 'video',
  SOUND: 'sound',
  NAREVO_FB: 'narevo_fb',
  NAREVO_TWITTER: 'narevo_twitter',
} as const;
export type MediaType = (typeof MediaType)[keyof typeof MediaType];

/** A like that holds none counts as `LIKE`. */
export const ReactionType = {
  LIKE: 'like',
  LOVE: 'love',
  HAHA: 'haha',
  YAY: 'yay',
  WOW: 'wow',
  SAD: 'sad',
  ANGRY: 'angry',
} as const;
export type ReactionType = (typeof ReactionType)[keyof typeof ReactionType];

/** What a share, an invitation or a link lets its holder do with the journal. */
export const PermissionEnum = {
  READ_STORYBOOK: 'read_storybook',
  WRITE_BOOK: 'write_book',
  SHARE_STORY: 'share_story',
  EDIT_STORYBOOK: 'edit_storybook',
} as const;
export type PermissionEnum = (typeof PermissionEnum)[keyof typeof PermissionEnum];

export const NotificationType = {
  STORYBOOK: 'storybook',
  USERPROFILE: 'userprofile',
  REQUEST_CONTRIBUTE: 'request_contribute',
  REQUEST_READ: 'request_read',
  REQUEST_FOLLOW: 'request_follow',
  COMMENT_MOMENT: 'comment_moment',
  LIKE_MOMENT: 'like_moment',
  LIKE_STORY: 'like_story',
} as const;
export type NotificationType = (typeof NotificationType)[keyof typeof NotificationType];

export const FeaturedType = { TRENDING: 'trending' } as const;
export type FeaturedType = (typeof FeaturedType)[keyof typeof FeaturedType];

export const ModelSortDirection = { ASC: 'ASC', DESC: 'DESC' } as const;
export type ModelSortDirection = (typeof ModelSortDirection)[keyof typeof ModelSortDirection];
