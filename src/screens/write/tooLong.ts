import { longestText } from '../../../schema/limits.ts';
import type { MomentDraft } from '../../api/momentPages.ts';
import { fillText, Strings } from '../../i18n/index.ts';

/** How much of a page's text the server would refuse. Formatting counts, since it is stored with the words. */
export const lettersTooMany = ({ description }: Pick<MomentDraft, 'description'>): number =>
  Math.max(0, description.length - longestText);

export const wordTooLong = (tooMany: number): string => fillText(Strings.textTooLong, { '{_}': String(tooMany) });
