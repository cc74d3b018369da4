import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import type { VisibilityChoice } from '../../api/visibility.ts';
import { chooseAction } from '../../components/alerts/questions.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';

const seen: Record<VisibilityChoice, { label: TextKey; info: TextKey; icon: ImageName }> = {
  private: { label: 'onlyMe', info: 'privateStateInfo', icon: 'lock_new_blue' },
  friends: { label: 'shared', info: 'friendsStateInfo', icon: 'person_new_blue' },
  public: { label: 'public', info: 'publicStateInfo', icon: 'globe_new_blue' },
};

interface Props {
  permission: VisibilityChoice;
  setPermission: (choice: VisibilityChoice) => void;
  /** Nobody makes a journal public before there is something in it. */
  mayBePublic: boolean;
}

/** Who can see a journal, in words, and the way to change it. */
export function StoryStateSelector({ permission, setPermission, mayBePublic }: Props) {
  const styles = useStyle(JournalForm);
  const texts = useStrings();
  const { accent } = useTheme();
  const { label, info, icon } = seen[permission];
  const ask = async () => {
    const offered = (['private', 'friends', ...(mayBePublic ? ['public' as const] : [])] as const).map((value) => ({
      text: texts[seen[value].label],
      value,
      icon: IMAGES[seen[value].icon],
    }));
    const choice = await chooseAction({ title: texts.journalVisibility, actions: offered });
    if (choice) setPermission(choice);
  };
  return (
    <View style={[styles.block, styles.question]}>
      <Text style={styles.asked}>
        <Text style={styles.caption}>{texts.whocansee}</Text>
        <Text style={styles.note}> {texts[info]}</Text>
      </Text>
      <Touch onPress={ask} aria-label={`${texts.whocansee} ${texts[label]}`} style={styles.choice}>
        <Image source={IMAGES[icon]} tintColor={accent} accessibilityLabel="" style={styles.choiceIcon} />
        <Text style={styles.choiceText}>{texts[label]}</Text>
        <Image source={IMAGES.drop_down_white} tintColor={accent} accessibilityLabel="" style={styles.arrow} />
      </Touch>
    </View>
  );
}
