/** Takes away what the page shows while the app starts. */
export const hideLaunchScreen = (): void => document.getElementById('launch')?.remove();
