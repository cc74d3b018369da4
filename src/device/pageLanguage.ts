/** Only a browser has a page that names its language. */
export function setPageLanguage(_code: string): void {}
