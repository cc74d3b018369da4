import { Image } from 'expo-image';

import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Header } from './headerStyles.ts';

export function SearchIcon() {
  const { searchIcon } = useStyle(Header);
  return <Image source={IMAGES.searchIcon} accessibilityLabel="" tintColor={searchIcon.tintColor} style={searchIcon} />;
}
