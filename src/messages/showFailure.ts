import { wordFailure } from './failures.ts';
import { showToast } from './toast.ts';

/** Says in passing what went wrong. */
export function showFailure(error: unknown): void {
  const { title, text } = wordFailure(error);
  showToast({ type: 'error', ...(title && { text1: title }), ...(text && { text2: text }) });
}
