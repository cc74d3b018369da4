/**
 * Keeps an element of a web page on the part that can be seen, which an on-screen keyboard makes smaller and may move.
 * Whoever zooms in sees less of the page, too, but moves through all of it. Gives what ends that.
 */
export function keepVisible({ style }: HTMLElement): () => void {
  const view = window.visualViewport;
  if (!view) return () => undefined;
  const fit = () => {
    const whole = view.scale !== 1;
    style.height = whole ? '100%' : `${view.height}px`;
    style.top = whole ? '0' : `${view.offsetTop}px`;
  };
  fit();
  view.addEventListener('resize', fit);
  view.addEventListener('scroll', fit);
  return () => {
    view.removeEventListener('resize', fit);
    view.removeEventListener('scroll', fit);
  };
}
