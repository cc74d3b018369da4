// A browser tells nothing once its page is closed.
export const stopReminding = (): Promise<void> => Promise.resolve();
export const onCreateTriggerNotification = (): Promise<void> => Promise.resolve();
