import { Brush, height, width } from './brush.ts';

export type Draw = (brush: Brush) => string;

/** Draws at once only as many pictures as leave the server quick for everybody else. */
const atOnce = 2;
let free = atOnce;
const waiting: (() => void)[] = [];

async function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
  if (free) free--;
  else await new Promise<void>((resolve) => waiting.push(resolve));
  try {
    return await work();
  } finally {
    const next = waiting.shift();
    if (next) next();
    else free++;
  }
}

/** Paints a drawing. The name is the seed of its chance: a picture looks the same on every server. */
export function render(
  name: string,
  draw: Draw,
  format: 'jpeg' | 'webp',
  { cut = width, tall = height, blur = 0 } = {},
): Promise<Uint8Array<ArrayBuffer>> {
  return inTurn(async () => {
    // Loading it takes longer than all the rest of the server, and most starts need no picture.
    const { default: sharp } = await import('sharp');
    const brush = new Brush(name);
    const drawing = Buffer.from(brush.sheet(draw(brush), cut));
    const picture = sharp(drawing, { density: (72 * tall) / height }).flatten({ background: '#FFFFFF' });
    if (blur) picture.blur(blur);
    return new Uint8Array(
      await (format === 'jpeg' ? picture.jpeg({ quality: 84 }) : picture.webp({ quality: 82 })).toBuffer(),
    );
  });
}
