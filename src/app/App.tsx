import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { goLive } from '../api/live.ts';
import { Direction } from '../components/Direction.tsx';
import { later } from '../components/loaders/later.tsx';
import { keepAppFiles } from '../device/appFiles';
import { followArrows } from '../device/arrowKeys';
import { openedAddress } from '../device/links';
import { useRightToLeft } from '../i18n/index.ts';
import { firstMessage } from '../messages/first.ts';
import { navigation, startOver } from '../navigation/navigation.ts';
import type { RouteName } from '../navigation/routes.ts';
import { firstShown } from '../navigation/screens.tsx';
import { LanguageProvider } from '../session/LanguageProvider.tsx';
import { changeMyself } from '../session/myself.ts';
import { MainContext } from '../state/main.ts';
import { COLORS, ThemeProvider, useTheme } from '../theme/index.ts';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import { receiveAddress, startIntake } from './intake.ts';
import { linking } from './linking.ts';
import { MainNavigator } from './MainNavigator.tsx';
import { prepareNext } from './prepareNext.ts';
import { findFirstScreen, start } from './start.ts';

const started = start();
followArrows();

/** Android may close the app's window and open another one while its code lives on: by then somebody may have left. */
let find = () => {
  find = findFirstScreen;
  return started;
};

const saveLanguage = (languageCodeId: string) => changeMyself({ languageCodeId });

/** What the first page fetches goes first; whoever asks or tells something meanwhile is heard a moment later. */
const after = (pause: number) => () => new Promise((resolve) => setTimeout(resolve, pause));
const soon = after(1000);
/** Before anybody has found something to press. */
const atOnce = after(250);
const Extras = later(async () => {
  await Promise.race([firstMessage, firstShown.then(atOnce)]);
  return import('./Extras.tsx');
});

/** Until a page has drawn itself, its place is as light or dark as the rest. */
const LIGHT = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: COLORS.white } };
const DARK = { ...DarkTheme, colors: { ...DarkTheme.colors, background: COLORS.black } };

function Screens({ first }: { first: RouteName }) {
  const { darkMode } = useTheme();
  const rightToLeft = useRightToLeft();
  // Before the router puts that of the first page in its place.
  const [address] = useState(openedAddress);
  const begin = () => {
    // Somebody may have been recognised while a page for visitors was drawn for the first time.
    if (first !== 'DashBoard' && MainContext.get().awsUser) startOver('DashBoard');
    receiveAddress(address);
  };
  return (
    <NavigationContainer
      ref={navigation}
      linking={linking}
      initialState={{ routes: [{ name: first }] }}
      onReady={begin}
      theme={darkMode ? DARK : LIGHT}
      direction={rightToLeft ? 'rtl' : 'ltr'}
      documentTitle={{ formatter: (options) => (options?.title ? `${options.title} · Narevo` : 'Narevo') }}
    >
      <LanguageProvider saveLanguage={saveLanguage}>
        <MainNavigator />
      </LanguageProvider>
    </NavigationContainer>
  );
}

export function App() {
  const [first, setFirst] = useState<RouteName>();
  useEffect(() => {
    let stop = () => {};
    void find().then((name) => {
      stop = startIntake();
      setFirst(name);
    });
    void firstShown.then(keepAppFiles);
    void firstShown.then(soon).then(prepareNext);
    void firstShown.then(soon).then(goLive);
    return () => stop();
  }, []);
  return (
    <ThemeProvider>
      <Direction style={{ flex: 1 }}>
        <ErrorBoundary onHome={() => setFirst('Splash')}>{first && <Screens first={first} />}</ErrorBoundary>
        <Extras />
      </Direction>
    </ThemeProvider>
  );
}
