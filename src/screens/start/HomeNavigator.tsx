import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { screens } from '../../navigation/screens.tsx';
import Home from '../home/Home.tsx';

const Stack = createNativeStackNavigator();

/** The first tab: the home page, with the search above it, so that the tab bar stays. */
export function HomeNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
      <Stack.Screen name="Home" component={Home} options={{ gestureEnabled: false }} />
      <Stack.Screen name="Search" component={screens.Search} options={{ animation: 'slide_from_right' }} />
    </Stack.Navigator>
  );
}
