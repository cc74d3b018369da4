/** The remote configuration: numbers, colours and texts that can change without a new app. */
export const remoteConfig = { redeemArStarCount: 10 };
