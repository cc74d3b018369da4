import type { DimensionValue } from 'react-native';

import { useTheme } from '../../theme/index.ts';
import { skeletonColors } from './skeletonStyles.ts';

const rules = `
@keyframes shimmer{from{transform:translateX(-100%)}to{transform:translateX(100%)}}
.shimmer{width:100%;height:100%;animation:shimmer 1.5s ease-in-out infinite}
@media (prefers-reduced-motion:reduce){.shimmer{animation:none;opacity:0}}
`;

/** The light over a skeleton. The browser moves it by itself, so it goes on while the page is busy. */
export function Shimmer(_: { width: DimensionValue | undefined }) {
  const { darkMode } = useTheme();
  return (
    <>
      <style href="shimmer" precedence="default">
        {rules}
      </style>
      <div
        className="shimmer"
        style={{ backgroundImage: `linear-gradient(90deg, ${skeletonColors(darkMode).join()})` }}
      />
    </>
  );
}
