/** Milliseconds until a page of the system covers the app: it takes no more touches then. */
const COMING = 1000;
const STEP = 100;

interface Page {
  covers: boolean;
  close: () => void;
}
let there: Page | undefined;

/** A busy phone hands over late what it was touched before: only what passes while it has nothing else to do counts. */
function cover(page: Page, left = COMING): void {
  setTimeout(() => (left > 0 ? cover(page, left - STEP) : (page.covers = true)), STEP);
}

/** Somebody touches the app. Whatever lay over it has gone, though some pages never say so. */
export function noteTouch(): void {
  if (there?.covers) there.close();
}

/**
 * Opens pages of the system in one's own way, and one at a time: the system forgets who waits for the first once there is
 * a second one. `closed` is the answer where none comes, as if somebody had closed the page.
 */
export const oneAtATime =
  (show: <Answer>(open: () => Promise<Answer>) => Promise<Answer>) =>
  async <Answer>(open: () => Promise<Answer>, closed: NoInfer<Answer>): Promise<Answer> => {
    if (there) return closed;
    let close = () => {};
    const lost = new Promise<Answer>((resolve) => (close = () => resolve(closed)));
    const page: Page = { covers: false, close };
    there = page;
    try {
      const shown = show(() => {
        cover(page);
        return Promise.race([open(), lost]);
      });
      // What is lost has no need to leave.
      return await Promise.race([shown, lost]);
    } finally {
      there = undefined;
    }
  };
