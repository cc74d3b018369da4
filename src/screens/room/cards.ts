import { FONTS } from '../../theme/fonts';

/** What a frame holds: photos with their title below, or words on paper. */

export interface Shown {
  title: string;
  /** Date and place. */
  note: string;
  text: string;
  /** Addresses of as many as find room. */
  pictures: readonly string[];
}

/** Pixels of a card, for 2.4 by 2 metres. */
export const card = { width: 720, height: 600, metres: 2.4 };
const ink = '#2b2a28';
const faint = '#7a766f';
const margin = 44;

/** A canvas takes no font with a variable in it, and would keep the one it had. */
export const faceOf = (size: number, bold = false): string =>
  `${bold ? 700 : 400} ${size}px ${bold ? FONTS.fontBold : FONTS.fontRegular}`.replace(/var\([^,]+, ([^)]+)\)/, '$1');

/** One paragraph in lines that fit. */
function wrap(paragraph: string, fits: (line: string) => boolean): string[] {
  const lines: string[] = [];
  // Some scripts write without blanks.
  const pieces =
    paragraph
      .replace(/\s+/g, ' ')
      .trim()
      .match(/\S+\s?|\s/gu) ?? [];
  let line = '';
  for (const piece of pieces.flatMap((word) => (fits(word) ? word : [...word]))) {
    if (!line || fits(line + piece.trimEnd())) line += piece;
    else {
      lines.push(line.trimEnd());
      line = piece;
    }
  }
  return line.trim() ? [...lines, line.trimEnd()] : lines;
}

/** The words in lines that fit, at most so many; the last one says if there is more. */
export function linesOf(text: string, most: number, fits: (line: string) => boolean): string[] {
  const lines = text.split('\n').flatMap((paragraph) => wrap(paragraph, fits));
  if (lines.length <= most) return lines;
  let last = lines[most - 1]!;
  while (last && !fits(`${last}…`)) last = last.slice(0, -1);
  return [...lines.slice(0, most - 1), `${last}…`];
}

/** A photo that has come. */
export interface Photo {
  image: CanvasImageSource;
  width: number;
  height: number;
}

/** In how many rows photos can hang, and how many in each. */
const ways = [[[1]], [[2], [1, 1]], [[1, 2], [2, 1], [3], [1, 1, 1]], [[2, 2], [1, 3], [3, 1], [4]]];
const gap = 10;
export const mostPhotos = ways.length;

interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Where photos of these shapes (width by height) hang in a room of that size, so that one sees as much of them as can be. */
export function hangPhotos(shapes: readonly number[], room: { width: number; height: number }): Place[] {
  const hangings = (ways[shapes.length - 1] ?? []).map((way) => {
    let next = 0;
    const rows = way.map((count) => {
      const row = shapes.slice(next, (next += count));
      return { row, height: (room.width - gap * (count - 1)) / row.reduce((sum, shape) => sum + shape, 0) };
    });
    const tall = rows.reduce((sum, { height }) => sum + height, gap * (rows.length - 1));
    return { rows, tall, scale: Math.min(1, room.height / tall) };
  });
  const [best] = hangings.sort((a, b) => b.tall * b.scale ** 2 - a.tall * a.scale ** 2);
  if (!best) return [];
  const { rows, tall, scale } = best;
  let y = (room.height - tall * scale) / 2;
  return rows.flatMap(({ row, height }) => {
    let x = (room.width * (1 - scale)) / 2;
    const places = row.map((shape) => {
      const place = { x, y, width: height * shape * scale, height: height * scale };
      x += place.width + gap * scale;
      return place;
    });
    y += (height + gap) * scale;
    return places;
  });
}

export function drawCard(canvas: HTMLCanvasElement, shown: Shown, photos: readonly Photo[]): void {
  const { width, height } = card;
  canvas.width = width;
  canvas.height = height;
  const brush = canvas.getContext('2d')!;
  brush.fillStyle = '#fdfbf6';
  brush.fillRect(0, 0, width, height);
  const right = /^[^\p{L}]*[\u0590-\u08ff]/u.test(shown.title || shown.text);
  brush.direction = right ? 'rtl' : 'ltr';
  brush.textAlign = 'start';
  const edge = right ? width - margin : margin;
  const write = (text: string, font: string, color: string, from: number, high: number, most: number) => {
    brush.font = font;
    brush.fillStyle = color;
    const lines = linesOf(text, most, (line) => brush.measureText(line).width <= width - 2 * margin);
    lines.forEach((line, at) => brush.fillText(line, edge, from + at * high));
    return from + lines.length * high;
  };
  if (photos.length) {
    const below = shown.title || shown.note ? 96 : margin;
    const room = { width: width - 2 * margin, height: height - margin - below };
    const shapes = photos.map((photo) => photo.width / photo.height);
    hangPhotos(shapes, room).forEach((place, at) =>
      brush.drawImage(photos[at]!.image, margin + place.x, margin + place.y, place.width, place.height),
    );
    const end = shown.title ? write(shown.title, faceOf(30, true), ink, height - 56, 34, 1) : height - 34;
    write(shown.note, faceOf(20), faint, Math.min(end - 6, height - 24), 24, 1);
    return;
  }
  const below = write(shown.title, faceOf(44, true), ink, 104, 52, 2);
  const text = write(shown.note, faceOf(22), faint, below, 44, 1);
  write(shown.text, faceOf(27), ink, text + 20, 40, Math.floor((height - text - 50) / 40));
}
