import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { StatusBar, View } from 'react-native';

import { OfflineNotice } from '../components/notices/OfflineNotice.tsx';
import { useStrings } from '../i18n/index.ts';
import type { Screens } from '../navigation/navigation.ts';
import { routes, type Presentation, type RouteName } from '../navigation/routes.ts';
import { screens } from '../navigation/screens.tsx';
import { useMain } from '../state/main.ts';
import { useTheme } from '../theme/index.ts';
import { Splash } from './Splash.tsx';

const Stack = createNativeStackNavigator<Screens>();
type Root = typeof Stack;

declare module '@react-navigation/core' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- this is how useNavigation() learns the names
  interface RootNavigator extends Root {}
}

const looks: Record<Presentation, NativeStackNavigationOptions> = {
  push: {},
  slide: { animation: 'slide_from_right' },
  // An iPhone shows no question, sheet or message over a page that it presents as a modal.
  card: { animation: 'slide_from_bottom' },
};

/** Every full-screen route, opening on the splash screen. Screens draw their own headers. */
export function MainNavigator() {
  const texts = useStrings();
  const { darkMode } = useTheme();
  const connected = useMain(({ netState }) => netState !== false);
  return (
    <View role="main" style={{ flex: 1 }}>
      <StatusBar barStyle={darkMode ? 'light-content' : 'dark-content'} />
      <OfflineNotice isConnected={connected} />
      <Stack.Navigator initialRouteName="Splash" screenOptions={{ headerShown: false }}>
        {(Object.keys(routes) as RouteName[]).map((name) => {
          const { present, swipeBack, title } = routes[name];
          const options = {
            title: texts[title],
            ...looks[present],
            ...(swipeBack !== undefined && { gestureEnabled: swipeBack }),
          };
          // The way in comes with the app; every other screen when it is opened.
          return (
            <Stack.Screen
              key={name}
              name={name}
              component={name === 'Splash' ? Splash : screens[name]}
              options={options}
            />
          );
        })}
      </Stack.Navigator>
    </View>
  );
}
