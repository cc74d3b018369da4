import { centred } from '../layout.ts';
import { sheet } from '../sheet.ts';

/** Until the real proportions of a picture or video are known. */
const page = (height: number) => ({ height: height * 0.29, borderRadius: 5 });
const picture = (height: number) =>
  ({ ...page(height), width: '100%', backgroundColor: 'rgba(255,255,255,0.1)' }) as const;

/** The pages of pictures, videos and recordings in a moment. */
export const MomentSwiper = sheet(({ width, height, tablet }) => ({
  mainContainer: { flex: 1, height: 'auto', width: tablet ? '100%' : width },
  momentContainer: { alignItems: 'center' },
  sliderImage: picture(height),
  videoContainer: { width: '100%' },
  textmediatypeView: { ...centred, ...page(height), width: '84%' },
  soundContainer: { ...centred, position: 'absolute', width: '100%' },
  soundIconContainer: { width: 120, height: 120 },
  soundImage: { width: 120, height: 120 },
}));

export const AutoImageHeight = sheet(({ height }) => ({ imageStyle: picture(height) }));
