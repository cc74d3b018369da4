const known = new Map<string, number | null>();
let canvas: CanvasRenderingContext2D | null | undefined;

/** Names and everything else that the browser can read: it says them as one of the two forms below. */
function asked(color: string): number | null {
  canvas ??= document.createElement('canvas').getContext('2d');
  if (!canvas) return null;
  const said = ['#000000', '#ffffff'].map((before) => {
    canvas!.fillStyle = before;
    canvas!.fillStyle = color;
    return canvas!.fillStyle;
  });
  // What it can't read changes nothing.
  return said[0] === said[1] && said[0] !== color ? read(said[0]!) : null;
}

function read(color: string): number | null {
  const [, short, long] = /^#(?:([\da-f]{3,4})|([\da-f]{6}|[\da-f]{8}))$/i.exec(color) ?? [];
  const digits = long ?? short?.replace(/./g, '$&$&');
  if (digits) return parseInt(digits.padEnd(8, 'f'), 16);
  const parts = /^rgba?\((\d+), ?(\d+), ?(\d+)(?:, ?([\d.]+))?\)$/.exec(color)?.slice(1);
  if (!parts) return asked(color);
  const [red, green, blue, part = 1] = parts.map((part) => (part ? Math.min(Number(part), 255) : undefined));
  return ((red! << 24) | (green! << 16) | (blue! << 8) | Math.round(Math.min(part, 1) * 255)) >>> 0;
}

/** A colour as the number 0xrrggbbaa, without a table of all names: the browser has one. */
export default function normalizeColor(color: unknown): number | null {
  if (typeof color === 'number') return color >>> 0 === color ? color : null;
  if (typeof color !== 'string') return null;
  let number = known.get(color);
  if (number === undefined) known.set(color, (number = read(color)));
  return number;
}
