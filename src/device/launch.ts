import * as SplashScreen from 'expo-splash-screen';

SplashScreen.preventAutoHideAsync().catch(console.warn);

/** Takes away what the system shows while the app starts. */
export const hideLaunchScreen = (): void => SplashScreen.hide();
