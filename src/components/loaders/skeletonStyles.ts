import { COLORS } from '../../theme/colors.ts';
import { sheet } from '../../theme/sheet.ts';
import { getIconSize } from '../../theme/sizes.ts';

/** Grey shapes that stand for what is still loading. */
export const Skeleton = sheet(({ dark }) => ({
  skeletonContainer: { backgroundColor: dark ? COLORS.gray16 : COLORS.skeletonColor, overflow: 'hidden' },
  fullHeightWidth: { width: '100%', height: '100%' },
  title: { width: 100, height: 10, backgroundColor: dark ? COLORS.black1 : COLORS.white },
  subTitle: { width: 50, height: 5, marginTop: 5 },
  avtar: { ...getIconSize(50), borderRadius: 50 },
  contentContainerStyle: { paddingBottom: 50, paddingHorizontal: 10 },
}));

/** The band of light that wanders over them. */
export const skeletonColors = (darkMode: boolean) =>
  ['transparent', darkMode ? 'rgba(255,255,255,0.05)' : 'rgba(0,0,0,0.05)', 'transparent'] as const;
