import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { screens, toScreen } from '../../navigation/screens.tsx';

const Stack = createNativeStackNavigator();

const Home = toScreen({ title: 'home', screen: () => import('../home/Home.tsx') });

/** The first tab: the home page, with the search above it, so that the tab bar stays. */
export default function HomeNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
      <Stack.Screen name="Home" component={Home} options={{ gestureEnabled: false }} />
      <Stack.Screen name="Search" component={screens.Search} options={{ animation: 'slide_from_right' }} />
    </Stack.Navigator>
  );
}
