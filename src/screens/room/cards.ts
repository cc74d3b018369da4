import { FONTS } from '../../theme/fonts';

/** What a frame holds: a photo with its title below, or words on paper. */

export interface Shown {
  title: string;
  /** Date and place. */
  note: string;
  text: string;
  picture: string | null;
}

/** Pixels of a card, for 2.4 by 2 metres. */
export const card = { width: 720, height: 600, metres: 2.4 };
const ink = '#2b2a28';
const faint = '#7a766f';
const margin = 44;

export const faceOf = (size: number, bold = false): string =>
  `${bold ? 700 : 400} ${size}px ${bold ? FONTS.fontBold : FONTS.fontRegular}`;

/** The words in lines that fit, at most so many; the last one says if there is more. */
export function linesOf(text: string, most: number, fits: (line: string) => boolean): string[] {
  const lines: string[] = [];
  // Some scripts write without blanks.
  const pieces =
    text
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
  if (line.trim()) lines.push(line.trimEnd());
  if (lines.length <= most) return lines;
  let last = lines[most - 1]!;
  while (last && !fits(`${last}…`)) last = last.slice(0, -1);
  return [...lines.slice(0, most - 1), `${last}…`];
}

export function drawCard(
  canvas: HTMLCanvasElement,
  shown: Shown,
  photo: CanvasImageSource | undefined,
  size: { width: number; height: number },
): void {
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
  if (photo) {
    const below = shown.title || shown.note ? 96 : margin;
    const scale = Math.min((width - 2 * margin) / size.width, (height - margin - below) / size.height);
    const [w, h] = [size.width * scale, size.height * scale];
    brush.drawImage(photo, (width - w) / 2, margin + (height - margin - below - h) / 2, w, h);
    const end = shown.title ? write(shown.title, faceOf(30, true), ink, height - 56, 34, 1) : height - 34;
    write(shown.note, faceOf(20), faint, Math.min(end - 6, height - 24), 24, 1);
    return;
  }
  const below = write(shown.title, faceOf(44, true), ink, 104, 52, 2);
  const text = write(shown.note, faceOf(22), faint, below, 44, 1);
  write(shown.text, faceOf(27), ink, text + 20, 40, Math.floor((height - text - 50) / 40));
}
