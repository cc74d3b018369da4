/** A page of the web within one of the app's. */
export const WebPage = ({ url, title }: { url: string; title: string }) => (
  <iframe src={url} title={title} style={{ flex: 1, width: '100%', border: 0 }} />
);
