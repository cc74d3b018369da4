import type { Measures } from '../../../schema/media.ts';
import { measuresOf } from '../../components/moments/proportions.ts';
import type { ChatMessageItem } from './useMessages.ts';

/** No side of a picture is shorter: a finger has to meet it. */
const least = 44;

/** The size of a picture or film that shows whole: as wide as others, or half as high again. */
export function whole({ width, height }: Measures, { width: room }: { width: number }): Measures {
  const scale = Math.min(1, room / width, (room * 1.5) / height);
  return { width: Math.max(least, width * scale), height: Math.max(least, height * scale) };
}

/** How wide the words below a picture get, so that they end where it does. Those below a small one have more room. */
export function widthBelow(message: ChatMessageItem, room: { width: number }): number | undefined {
  const measures = message.filename ? measuresOf(message) : undefined;
  const width = measures && whole(measures, room).width;
  return width && width > room.width / 2 ? width : undefined;
}
