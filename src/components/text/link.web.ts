/** A real link, which the browser also opens in a new tab, copies and announces. */
export const linkTo = (address: string) => ({
  role: 'link' as const,
  href: address,
  hrefAttrs: { target: 'blank', rel: 'noopener noreferrer' },
});
