export const openSystemSettings = undefined;
