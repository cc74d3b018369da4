import { FlatList } from 'react-native';

import type { NarevoUser } from '../../../schema/types.ts';
import { useHidden } from '../../api/blocks.ts';
import { useFollows } from '../../api/follows.ts';
import { PersonRow } from '../../components/people/PersonRow.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStyle } from '../../theme/index.ts';
import { SettingScreen } from './settingsStyles.ts';

interface Props {
  title: string;
  visible: boolean;
  users: readonly (NarevoUser | null | undefined)[];
  onClose: () => void;
}

/** People in a panel over the settings, without those who are blocked or have blocked. It closes with the last one. */
export function FollowUnfollowModal({ title, visible, users, onClose }: Props) {
  const styles = useStyle(SettingScreen);
  const follows = useFollows();
  const hidden = useHidden();
  return (
    <Sheet
      visible={visible && users.length > 0}
      label={title}
      place="middle"
      onDismiss={onClose}
      onBack={onClose}
      // Also after the last one has left the list, so that it does not open again with the next.
      onGone={onClose}
      style={styles.followListcontainer}
    >
      <SheetTop start title={title} onClose={onClose} />
      <FlatList
        data={users.flatMap((user) => (user?.id && !hidden(user.id) ? [{ ...user, id: user.id }] : []))}
        keyExtractor={({ id }) => id}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.followRows}
        renderItem={({ item }) => <PersonRow person={item} follows={follows} onLeave={onClose} />}
      />
    </Sheet>
  );
}
