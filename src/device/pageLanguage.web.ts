/** Tells screen readers, translators and the browser's spelling in which language the page is written. */
export function setPageLanguage(code: string): void {
  document.documentElement.lang = code;
}
