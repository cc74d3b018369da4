/** Colours by where they begin on the wheel, in degrees. */
const WHEEL = [
  [0, 'red'],
  [18, 'orange'],
  [45, 'yellow'],
  [70, 'green'],
  [170, 'turquoise'],
  [200, 'blue'],
  [240, 'purple'],
  [290, 'pink'],
  [352, 'red'],
] as const;

export type Hue = (typeof WHEEL)[number][1] | 'white' | 'black' | 'gray' | 'beige';

/** What people call a colour, from its six digits. */
export function hueOf(hex: string): Hue {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16));
  const most = Math.max(red, green, blue);
  const range = most - Math.min(red, green, blue);
  if (range < 8) return most > 250 ? 'white' : most < 10 ? 'black' : 'gray';
  const turn =
    most === red ? (green - blue) / range : most === green ? 2 + (blue - red) / range : 4 + (red - green) / range;
  const degrees = (turn * 60 + 360) % 360;
  const name = WHEEL.findLast(([from]) => from <= degrees)![1];
  if (name === 'orange' && range < 22) return 'beige';
  // Nobody calls a pale red so.
  return name === 'red' && most - range > 180 ? 'pink' : name;
}

/** A name for each colour of a list; what comes again is counted. */
export function namesOf(colours: readonly string[], words: Record<Hue, string>): string[] {
  const hues = colours.map(hueOf);
  return hues.map((hue, at) => {
    const before = hues.slice(0, at).filter((other) => other === hue).length;
    return before ? `${words[hue]} ${before + 1}` : words[hue];
  });
}
