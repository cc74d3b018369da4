/** Most public journals that a person changes in a month, and fewest moments of one that others find. */
export const publicJournals = { inMonth: 10, leastMoments: 3 } as const;

/** Letters of a password. */
export const passwordLength = { least: 8, most: 128 } as const;

/** Unread notifications that are counted: more than that is many, whatever the number. */
export const mostUnread = 100;

/** Sub-groups of a team. */
export const mostGroups = 6;

/** Characters of a moment's text with its formatting: up to a hundred pages. Nothing else is as long. */
export const longestText = 200_000;

/** Letters of a message in a conversation, those of its mentions included. */
export const longestMessage = 20_000;
