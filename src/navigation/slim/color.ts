import { processColor } from 'react-native';

type Channels = readonly [red: number, green: number, blue: number, alpha: number];

const black: Channels = [0, 0, 0, 1];

function read(color: unknown): Channels {
  if (color instanceof Shade) return color.channels;
  const number = processColor(color as string);
  if (typeof number !== 'number') return black;
  return [(number >>> 16) & 255, (number >>> 8) & 255, number & 255, (number >>> 24) / 255];
}

/** What the navigation library asks of colours. */
class Shade {
  readonly channels: Channels;
  constructor(channels: Channels) {
    this.channels = channels;
  }

  alpha(): number;
  alpha(value: number): Shade;
  alpha(value?: number): number | Shade {
    const [red, green, blue, alpha] = this.channels;
    return value === undefined ? alpha : new Shade([red, green, blue, value]);
  }
  fade = (part: number): Shade => this.alpha(this.channels[3] * (1 - part));
  mix = (other: Shade, part = 0.5): Shade =>
    new Shade(this.channels.map((value, at) => value * (1 - part) + other.channels[at]! * part) as unknown as Channels);
  darken = (part: number): Shade => this.mix(new Shade([0, 0, 0, this.channels[3]]), part);
  isDark = (): boolean => {
    const [red, green, blue] = this.channels;
    return red * 0.2126 + green * 0.7152 + blue * 0.0722 < 128;
  };
  isLight = (): boolean => !this.isDark();
  rgb = (): Shade => this;
  string = (): string => {
    const [red, green, blue, alpha] = this.channels;
    return `rgba(${Math.round(red)}, ${Math.round(green)}, ${Math.round(blue)}, ${alpha})`;
  };
  hex = this.string;
}

export default function Color(color: unknown): Shade {
  return new Shade(read(color));
}
