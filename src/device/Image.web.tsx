import type { ImageProps } from 'expo-image';
import { View } from 'react-native';

import type { Picture } from '../theme/images.ts';

type Props = Pick<ImageProps, 'accessibilityLabel' | 'blurRadius' | 'contentFit' | 'onError' | 'onLoad' | 'style'> & {
  source?: Picture | string | null;
  tintColor?: string | null;
  /** Milliseconds in which it appears. */
  transition?: number;
};

const whole = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;
const svg = 'data:image/svg+xml;base64,';
const fits: Record<string, string> = { cover: 'xMidYMid slice', contain: 'xMidYMid meet', fill: 'none' };
const icons = new Map<string, { __html: string }>();
let blends = 0;

/**
 * An icon as a part of the page, in one colour if there is a `tint`. As an image it would take the browser a millisecond
 * the first time, since it opens a page of its own for each.
 */
function drawn(uri: string, fit: string, tint: string | null | undefined): { __html: string } {
  const key = `${tint} ${fit} ${uri}`;
  const made = icons.get(key);
  if (made) return made;
  const place = `preserveAspectRatio="${fits[fit]}" style="display:block;width:100%;height:100%;pointer-events:none"`;
  const plain = atob(uri.slice(svg.length)).replace('<svg', `<svg ${place}`);
  // What a blend of colours is called must be its own: the page finds none in what is hidden.
  if (plain.includes('url(#blend)')) return { __html: plain.replace(/\bblend\b/g, `blend${++blends}`) };
  const icon = { __html: tint ? plain.replace(/(fill|stroke)="(?!none)[^"]*"/g, `$1="${tint}"`) : plain };
  icons.set(key, icon);
  return icon;
}

/** A picture that didn't come leaves its place free, without the browser's sign for it, until the network returns. */
function waitForNetwork(image: HTMLImageElement): void {
  const { src } = image;
  image.style.opacity = '0';
  const again = () => {
    if (image.isConnected) image.src = src;
  };
  window.addEventListener('online', again, { once: true });
}

/**
 * Takes the place of expo-image in browsers (`metro.config.cjs` sees to that), with what the app uses of it. Lists are
 * full of pictures, and each view of the library costs several times as much.
 */
export function Image({ source, style, contentFit = 'cover', tintColor, blurRadius, transition, ...props }: Props) {
  const uri = typeof source === 'string' ? source : typeof source === 'object' ? source?.uri : undefined;
  const { accessibilityLabel: label, onLoad, onError } = props;
  // The app's own pictures are objects. What comes from elsewhere is a text, and never becomes a part of the page.
  if (uri?.startsWith(svg) && uri !== source)
    return (
      <View {...(label && { role: 'img', 'aria-label': label })} style={style}>
        <div aria-hidden dangerouslySetInnerHTML={drawn(uri, contentFit, tintColor)} style={whole} />
      </View>
    );
  return (
    <View style={[{ overflow: 'hidden' }, style]}>
      {uri ? (
        <img
          key={uri}
          alt={label}
          src={uri}
          loading="lazy"
          decoding="async"
          style={{ ...whole, objectFit: contentFit, ...(blurRadius && { filter: `blur(${blurRadius}px)` }) }}
          onLoad={({ currentTarget: image }) => {
            image.style.opacity = '';
            if (transition) image.animate([{ opacity: 0 }, { opacity: 1 }], transition);
            const { currentSrc: url, naturalWidth: width, naturalHeight: height } = image;
            onLoad?.({ source: { url, width, height, mediaType: null }, cacheType: 'none' });
          }}
          onError={({ currentTarget: image }) => {
            waitForNetwork(image);
            onError?.({ error: `${uri} cannot be shown` });
          }}
        />
      ) : null}
    </View>
  );
}
