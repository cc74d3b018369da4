import { Image } from 'expo-image';

import { useStyle } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { Header } from './headerStyles.ts';

export function SearchIcon() {
  const { searchIcon } = useStyle(Header);
  return <Image source={HOME.searchIcon} accessibilityLabel="" tintColor={searchIcon.tintColor} style={searchIcon} />;
}
