import { LinearGradient } from 'expo-linear-gradient';
import { FlatList, Text, View } from 'react-native';

import type { Owner } from '../../api/journalLists.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { useTint } from '../../components/background/useAppBackgroundColor.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { SharedFriends as looks } from './sharedTabStyles.ts';

/** The people whose journals stand below. */
export function SharedFriends({ users }: { users: readonly Owner[] }) {
  const styles = useStyle(looks);
  const { sharedBy } = useStrings();
  return (
    <View style={styles.container}>
      <Text role="heading" aria-level={1} style={styles.title}>
        {sharedBy}
      </Text>
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        data={users}
        keyExtractor={({ id }) => id}
        initialNumToRender={5}
        maxToRenderPerBatch={5}
        renderItem={({ item }) => <FriendsCard item={item} />}
      />
    </View>
  );
}

function FriendsCard({ item }: { item: Owner }) {
  const styles = useStyle(looks);
  return (
    <Touch role="link" onPress={() => goTo('ProfileView', { userId: item.id })} style={styles.rowItem}>
      <LinearGradient
        colors={['#8372D7', '#26A1DD']}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.gradientContainer}
      >
        <View aria-hidden style={[styles.avatarContainer, { backgroundColor: useTint() }]}>
          <AvatarComponent size={70} name={item.fullName} signed={item.profilePic} fontSize={24} />
        </View>
      </LinearGradient>
      <Text numberOfLines={1} style={styles.description}>
        {item.fullName}
      </Text>
    </Touch>
  );
}
