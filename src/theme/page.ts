/** Only a browser has a page around the app. */
export function dressPage(): void {}
