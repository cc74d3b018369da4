import type { ImageProps } from 'expo-image';
import { useState } from 'react';
import { View } from 'react-native';

import type { Picture } from '../picture.ts';

type Props = Pick<
  ImageProps,
  'accessibilityLabel' | 'blurRadius' | 'contentFit' | 'onError' | 'onLoad' | 'priority' | 'recyclingKey' | 'style'
> & {
  source?: Picture | string | null;
  /** Stands there until the first picture has come. */
  placeholder?: string | null;
  tintColor?: string | null;
  /** Milliseconds in which it appears, when it comes over the network and nothing was there. */
  transition?: number;
};

/** Milliseconds after which somebody on a slow network sees a picture come, line by line. */
const patience = 500;

const whole = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;
/** The addresses of pictures that the browser has at hand. */
const loaded = new Set<string>();
const isAtHand = (uri = '') => /^(blob|data):/.test(uri) || loaded.has(uri);
const icons = new Map<string, { viewBox: string; dangerouslySetInnerHTML: { __html: string } } | undefined>();

const scaling = { contain: 'xMidYMid meet', cover: 'xMidYMid slice', fill: 'none' } as const;

/**
 * An icon as a part of the page. As a picture it would be a document of its own, which takes the browser ten times as
 * long. One whose parts name each other stays a picture: names count for the whole page.
 */
function iconOf(uri: string, tinted: boolean) {
  const key = `${tinted} ${uri}`;
  if (icons.has(key)) return icons.get(key);
  const [, outside = '', inside = ''] = /<svg([^>]*)>(.*)<\/svg>/s.exec(atob(uri.slice(uri.indexOf(',') + 1))) ?? [];
  const drawn = `<g${outside}>${inside}</g>`;
  const __html = tinted ? drawn.replace(/(fill|stroke)="(?!none")[^"]*"/g, '$1="currentColor"') : drawn;
  const icon = __html.includes('url(#')
    ? undefined
    : { viewBox: /viewBox="([^"]*)"/.exec(outside)?.[1] ?? '', dangerouslySetInnerHTML: { __html } };
  icons.set(key, icon);
  return icon;
}

/** A picture that appears is out of sight before: otherwise it would be there, go away and appear. */
function hideFirst(image: HTMLImageElement | null): void {
  if (!image) return;
  image.style.opacity = '0';
  setTimeout(() => {
    // One that is complete has appeared, or failed.
    if (!image.complete) image.style.opacity = '';
  }, patience);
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
 * What stands there until a new picture can be drawn: the one before, as on phones. Where `of` has changed, that would be
 * the picture of something else.
 */
function useBefore(uri: string | undefined, of: string | null, placeholder: string | undefined) {
  const begin = (before: string | undefined) => ({ uri, of, before, isNew: !before && !isAtHand(uri) });
  const [now, setNow] = useState(() => begin(placeholder));
  if (now.uri !== uri || now.of !== of) {
    const last = now.uri && loaded.has(now.uri) ? now.uri : now.before;
    setNow(begin(now.of === of ? last : placeholder));
  }
  const forgetBefore = () => setNow((then) => (then.uri === uri ? { ...then, before: undefined } : then));
  return { before: now.before, isNew: now.isNew, forgetBefore };
}

/**
 * Takes the place of expo-image in browsers (`metro.config.cjs` sees to that), with what the app uses of it. Lists are
 * full of pictures, and each view of the library costs several times as much.
 */
export function Image({ source, style, contentFit = 'cover', tintColor, blurRadius, transition, ...props }: Props) {
  const uri = typeof source === 'string' ? source : typeof source === 'object' ? source?.uri : undefined;
  const { accessibilityLabel: label, onLoad, onError, placeholder, priority, recyclingKey = null } = props;
  const { before, isNew, forgetBefore } = useBefore(uri, recyclingKey, placeholder ?? undefined);
  // What lies on this device needs no time, and what was there a moment ago doesn't go away when its row is drawn anew.
  const atOnce = priority === 'high' || isAtHand(uri);
  // An address may come from anybody, and must not write into the page. The app's own pictures are objects.
  const icon = typeof source === 'object' && uri?.startsWith('data:image/svg') && iconOf(uri, Boolean(tintColor));
  if (icon)
    return (
      <View {...(label && { role: 'img', 'aria-label': label })} style={style}>
        <svg
          {...icon}
          aria-hidden
          preserveAspectRatio={scaling[contentFit as keyof typeof scaling]}
          style={{ ...whole, ...(tintColor && { color: tintColor }) }}
        />
      </View>
    );
  return (
    <View style={[{ overflow: 'hidden' }, style]}>
      {uri && before && before !== uri ? (
        <img key={before} alt="" src={before} decoding="sync" style={{ ...whole, objectFit: contentFit }} />
      ) : null}
      {uri ? (
        <img
          key={uri}
          alt={label}
          src={uri}
          loading={atOnce ? 'eager' : 'lazy'}
          decoding={atOnce ? 'sync' : 'async'}
          ref={transition && isNew ? hideFirst : null}
          style={{ ...whole, objectFit: contentFit, ...(blurRadius && { filter: `blur(${blurRadius}px)` }) }}
          onLoad={({ currentTarget: image }) => {
            const unseen = image.style.opacity === '0';
            image.style.opacity = '';
            // What has come can be drawn only once it is decoded.
            if (before) void image.decode().then(forgetBefore, forgetBefore);
            else if (transition && unseen) image.animate([{ opacity: 0 }, { opacity: 1 }], transition);
            loaded.add(uri);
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
