import { Text } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useParams } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamsSettingsStyle } from './teamStyles.ts';

/** Lets somebody choose a team or sub-group, and hands its id to the page that asked. */
export default function NarevoItemSelector() {
  const { items, headerTitle, handleSelectionItem } = useParams('NarevoItemSelector');
  const styles = useStyle(TeamsSettingsStyle);
  return (
    <Screen scrolls title={headerTitle}>
      {items.map(({ id, name }) => (
        <Touch
          key={id}
          onPress={() => {
            handleSelectionItem(id);
            goBack();
          }}
          style={styles.item}
        >
          <Text numberOfLines={1} style={styles.titleLabel}>
            {name}
          </Text>
        </Touch>
      ))}
    </Screen>
  );
}
