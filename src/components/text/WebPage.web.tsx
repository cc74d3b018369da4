import type { WebPageProps } from './WebPage';

/** A page of the web within one of the app's. */
export const WebPage = ({ url, html, title }: WebPageProps) => (
  <iframe
    {...(url ? { src: url } : { srcDoc: html, sandbox: '' })}
    title={title}
    style={{ flex: 1, width: '100%', border: 0 }}
  />
);
