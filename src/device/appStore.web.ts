export const installedVersion = (): string => '';

export const openStore = (): Promise<unknown> => Promise.resolve();
