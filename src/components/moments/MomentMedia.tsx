import { lazy, Suspense } from 'react';
import { View } from 'react-native';

import { lazyImport } from '../../device/lazyImport.ts';
import type { ShownMedia } from '../../graphql/records.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { AutoImageHeight } from './AutoImageHeight.tsx';
import { isShown, useMediaAddress } from './mediaAddress.ts';
import { UploadStrip } from './UploadStrip.tsx';

// Players come when there is something to play.
const Video = lazy(() => lazyImport(() => import('./Video.tsx')));
const Sound = lazy(() => lazyImport(() => import('./Sound.tsx')));

interface Props {
  media: readonly ShownMedia[];
  /** What the picture is called by screen readers. */
  label: string;
}

/** What a moment shows: its first picture, video or recording. Further pictures are in the viewer. */
export function MomentMedia({ media, label }: Props) {
  const first = media.find(({ mediatype }) => isShown(mediatype));
  return first ? (
    <View>
      <Medium first={first} media={media} label={label} />
      <UploadStrip name={first.filename} />
    </View>
  ) : null;
}

function Medium({ first, media, label }: Props & { first: ShownMedia }) {
  const styles = useStyle(Moment);
  const address = useMediaAddress(first);
  const room = <View style={styles.media} />;
  if (!address) return room;
  if (first.mediatype === 'image')
    return (
      <AutoImageHeight
        medium={first}
        url={address}
        label={label}
        others={media.filter((medium) => medium !== first && medium.mediatype === 'image')}
      />
    );
  return (
    <Suspense fallback={room}>
      {first.mediatype === 'video' ? (
        <Video key={first.filename} medium={first} url={address} />
      ) : (
        <Sound url={address} />
      )}
    </Suspense>
  );
}
