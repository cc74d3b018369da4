/** Tells whether something lies wholly inside the window, now and whenever that changes. Gives what ends it. */
export function watchInView(view: unknown, tell: (inside: boolean) => void): () => void {
  // A page that is zoomed rounds the edges.
  const observer = new IntersectionObserver(([entry]) => tell((entry?.intersectionRatio ?? 0) >= 0.99), {
    threshold: [0, 0.99],
  });
  observer.observe(view as Element);
  return () => observer.disconnect();
}
