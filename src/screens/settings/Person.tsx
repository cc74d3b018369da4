/*
 * Draws the head of the settings page from two shared stores: the signed-in record supplies
 * picture and name, the user store the numbers of journals, followers and following. A press on
 * the follower or following count puts its name in local state, and that state decides which of
 * the two people lists is visible; closing either list clears it. The invitation sheet is opened
 * through a ref instead, so it leaves that state alone. An account of type 'child' gets neither
 * the edit press on the picture nor the invitation button.
 */
import { Image } from 'expo-image';
import headset from 'lucide-static/dist/esm/icons/headset.mjs';
import share from 'lucide-static/dist/esm/icons/share-2.mjs';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';

import { OwnPicture } from '../../components/avatar/OwnPicture.tsx';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Statistics } from '../../components/people/Statistics.tsx';
import { InviteEarn } from '../../components/sharing/InviteEarn.tsx';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useUser } from '../../state/user.ts';
import { RADIUS, useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { Followers, Following, FollowUnfollowModal } from './FollowUnfollowModal.tsx';
import { whenOnline } from './rows.ts';
import { SettingScreen } from './settingsStyles.ts';
import { openSupport, shareApp } from './sharing.ts';

/**
 * While the record is still null its type is undefined, which counts as not a child, so the edit
 * press is there from the start. Without a network that press goes through whenOnline, which
 * reports the missing connection instead of opening EditProfile.
 */
function Picture() {
  const person = useMain(({ awsUser }) => awsUser);
  const netState = useMain(({ netState }) => netState);
  // The empty object stands in for a missing record: both names come out undefined, where
  // destructuring null would throw.
  const { fullName, profilePic } = person ?? {};
  return (
    <OwnPicture
      name={fullName}
      signed={profilePic}
      label={useStrings().editProfile}
      {...(person?.acccountType !== 'child' && { onPress: () => whenOnline(netState, () => goTo('EditProfile')) })}
    />
  );
}

/**
 * The glyph takes the theme's title colour, the same one helpText has, so both change together
 * with the theme. Its label is empty since the title beside it carries the meaning.
 */
function Pill({ glyph, title, onPress }: { glyph: string; title: string; onPress: () => unknown }) {
  const styles = useStyle(SettingScreen);
  return (
    <Touch onPress={onPress} style={styles.helpButton}>
      <Image source={icon(glyph, useTheme().title)} accessibilityLabel="" style={styles.headPhoneIcon} />
      <Text style={styles.helpText}>{title}</Text>
    </Touch>
  );
}

/** Some old records hold the words for "no name". */
const nameIn = (name: string | null | undefined) => (!name || /^(undefined|null)$/.test(name) ? '' : name);

/** Who is signed in: their picture, name, numbers, and what they can do for others. */
export function Person() {
  const styles = useStyle(SettingScreen);
  const texts = useStrings();
  const person = useMain(({ awsUser }) => awsUser);
  const { myStoriesCount, myFollowers, myFollowing } = useUser((state) => state);
  // Undefined means that neither list is open. One value for both keeps them from being open at
  // once.
  const [list, setList] = useState<'followers' | 'following'>();
  // Gives props to spread into a figure: a count of 3 yields an onPress, a count of 0 yields
  // undefined, which spreads to nothing, so an empty list can't be opened. The visible props below
  // test the length again, because a list can become empty while it is open.
  const show = (name: typeof list, count: number) => (count ? { onPress: () => setList(name) } : undefined);
  const close = () => setList(undefined);
  const inviting = useRef<SheetHandle>(null);
  return (
    <View style={styles.person}>
      <Picture />
      <Text role="heading" aria-level={1} numberOfLines={3} style={styles.profileName}>
        {nameIn(person?.fullName)}
      </Text>
      <Statistics
        figures={[
          { count: myStoriesCount, caption: myStoriesCount === 1 ? texts.journal : texts.stories },
          {
            count: myFollowers.length,
            caption: myFollowers.length === 1 ? texts.follower : texts.followers,
            ...show('followers', myFollowers.length),
          },
          { count: myFollowing.length, caption: texts.following, ...show('following', myFollowing.length) },
        ]}
      />
      <View style={styles.profileButtonView}>
        <Pill glyph={headset} title={texts.help} onPress={openSupport} />
        {person?.acccountType !== 'child' && (
          <NarevoGradientButton
            title={texts.sharePrivateTitle}
            borderRadius={RADIUS.round}
            customStyle={styles.inviteButton}
            textStyle={styles.inviteText}
            onPress={() => inviting.current?.show()}
          />
        )}
        <Pill glyph={share} title={texts.share} onPress={shareApp} />
      </View>
      <InviteEarn bottomSheet={inviting} />
      <FollowUnfollowModal
        title={texts.followers}
        visible={list === 'followers' && myFollowers.length > 0}
        people={Followers}
        onClose={close}
      />
      <FollowUnfollowModal
        title={texts.following}
        visible={list === 'following' && myFollowing.length > 0}
        people={Following}
        onClose={close}
      />
    </View>
  );
}
