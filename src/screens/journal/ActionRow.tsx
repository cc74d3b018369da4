/*
 * Draws the actions for a journal as a row that scrolls sideways. The journal, its permission
 * flags, the kind of account and the current order go to actionsOf, which decides what is offered;
 * the width of the window decides the sequence. Each action has a state that serves both as its
 * key and as the argument of act, so the caller does the work and this row only reports which one
 * was pressed.
 */
import { Image } from 'expo-image';
import { Text } from 'react-native';

import type { StoryPermissionFlags } from '../../api/permissions.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Sideways } from '../../components/lists/Sideways.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { roomForAll, StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import { useFrame } from '../../theme/sizes.ts';
import { actionsOf, mostUsedFirst, type Act, type MomentOrder } from './actions.ts';
import { PromptIcon } from './PromptIcon.tsx';
import type { ShownJournal } from './shown.ts';

interface Props {
  journal: ShownJournal;
  flags: StoryPermissionFlags;
  act: Act;
  order?: MomentOrder | undefined;
  creating?: boolean | undefined;
}

/** What can be done with the whole journal. A narrow window scrolls it sideways. */
export function ActionRow({ journal, flags, act, order, creating }: Props) {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  const { text } = useTheme();
  // Stays false while no account is loaded, as an absent user has no account type.
  const isChild = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const actions = actionsOf(journal, flags, { isChild, order, creating });
  // Below roomForAll some actions may lie outside the window until scrolled to, so the most used
  // ones come first. At exactly that width the order of actionsOf is kept.
  const shown = useFrame().width < roomForAll ? mostUsedFirst(actions) : actions;
  // An action with an icon becomes a small touch target with a picture; one without becomes a full
  // button. Only 'guestEbook' gets the quiet look, and 'prompt' draws its own icon because that
  // one can show that it is busy.
  return (
    <Sideways ground={styles.actions.backgroundColor} style={{ flex: 1 }} contentStyle={styles.actionRow}>
      {shown.map(({ state, label, icon, disabled, busy = false }) =>
        icon ? (
          <Touch key={state} disabled={disabled} onPress={() => act(state)} style={styles.action}>
            {state === 'prompt' ? (
              <PromptIcon busy={busy} />
            ) : (
              <Image source={IMAGES[icon]} tintColor={text} accessibilityLabel="" style={styles.actionIcon} />
            )}
            <Text numberOfLines={1} style={styles.actionText}>
              {texts[label]}
            </Text>
          </Touch>
        ) : (
          <MainButton
            key={state}
            title={texts[label]}
            disabled={disabled}
            onPress={() => act(state)}
            style={[styles.template, state === 'guestEbook' && styles.quiet]}
            textStyle={[styles.templateText, state === 'guestEbook' && styles.quietText]}
          />
        ),
      )}
    </Sideways>
  );
}
