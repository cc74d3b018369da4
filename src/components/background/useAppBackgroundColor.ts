import { createContext, useContext } from 'react';

import { usePictureUrl } from '../../api/media.ts';
import { serverUrl } from '../../device/config.ts';
import { isTablet } from '../../device/kind';
import { backgroundOf, type Background } from '../../lib/background.ts';
import { useMain } from '../../state/main.ts';
import { useTheme } from '../../theme/index.ts';

/** The background that the person who is signed in has chosen, for the present theme and this device. */
export function useAppBackgroundColor(varient = 'large'): Background {
  const { darkMode } = useTheme();
  const choice = useMain(({ awsUser }) => ({
    selectedAppBackground: awsUser?.selectedAppBackground,
    currentAppBackgroundSelection: awsUser?.currentAppBackgroundSelection,
    customAppBackgroundImage: awsUser?.customAppBackgroundImage,
    appBackgroundBlurOpacity: awsUser?.appBackgroundBlurOpacity,
  }));
  const background = backgroundOf(choice, { darkMode, wide: isTablet(), server: serverUrl() });
  const own = usePictureUrl(background.own, varient);
  return own ? { ...background, picture: own } : background;
}

/** The colour behind what stands on an `AppBackgroundView`, worked out once for all of it. */
export const Tint = createContext<string | undefined>(undefined);

/** Whether a picture lies behind the page. */
export const OnPicture = createContext(false);

/** The ground of a small round thing that is to blend with the page below it. */
export const useTint = (): string => {
  const { page } = useTheme();
  return useContext(Tint) ?? page;
};
