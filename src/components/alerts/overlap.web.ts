/**
 * In the browser, something may open while a question is still leaving.
 */
export const mayOverlap = true;
