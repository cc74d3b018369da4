import { Image } from 'expo-image';
import type { RefObject } from 'react';
import { Text, View } from 'react-native';

import { fillText } from '../../i18n/fillText.ts';
import { useStrings } from '../../i18n/index.ts';
import { MainContext } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Sharing } from '../../theme/sheets/Sharing.ts';
import { InviteCapsule } from '../buttons/Invite.tsx';
import { BottomActionSheet } from '../sheets/BottomActionSheet.tsx';
import type { SheetHandle } from '../sheets/Sheet.tsx';
import { invite } from './invite.ts';

/** Tells what an invitation earns, and sends one. */
export function InviteEarn({ bottomSheet }: { bottomSheet: RefObject<SheetHandle | null> }) {
  const texts = useStrings();
  const styles = useStyle(Sharing);
  return (
    <BottomActionSheet
      scrolls
      actionSheetRef={bottomSheet}
      label={texts.inviteFriends}
      customStyle={{ height: 'auto', width: '100%' }}
    >
      <View style={styles.earn}>
        <Image source={IMAGES.five_stars} accessibilityLabel="" contentFit="contain" style={styles.stars} />
        <Text role="heading" aria-level={2} style={styles.earnTitle}>
          {texts.inviteFriends}
        </Text>
        <Text style={styles.earnText}>{texts.earnStars}</Text>
        <InviteCapsule
          title={texts.inviteNow}
          style={styles.inviteNow}
          onPress={async () => {
            await invite(
              fillText(texts.inviteMessage, { _name: MainContext.get().awsUser?.fullName ?? '' }),
              texts.inviteJoinNarevo,
            );
            bottomSheet.current?.close();
          }}
        />
      </View>
    </BottomActionSheet>
  );
}
