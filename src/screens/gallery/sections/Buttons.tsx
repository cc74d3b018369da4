/*
 * Shows the main, gradient and invitation buttons, with their states set through fixed props and
 * not reached by pressing. Handlers are either left out or are one shared function that merely
 * waits, so pressing a button changes nothing in the gallery itself.
 */
import { View } from 'react-native';

import { GreyLabel, HomeGreyLabel, InviteCapsule, InviteLabelButton } from '../../../components/buttons/Invite.tsx';
import MainButton from '../../../components/buttons/MainButton.tsx';
import { NarevoGradientButton } from '../../../components/buttons/NarevoGradientButton.tsx';
import { useStrings } from '../../../i18n/index.ts';
import { IMAGES } from '../../../theme/images.ts';
import { COLORS } from '../../../theme/index.ts';
import { State } from '../State.tsx';

/**
 * The promise stays pending for 1000 milliseconds, long enough to see whether a button behaves
 * differently while its handler is at work.
 */
const aSecond = () => new Promise((resolve) => setTimeout(resolve, 1000));
/**
 * The height of 44 belongs with the borderRadius of 22 below: half the height makes the ends fully
 * round, so change both together.
 */
const size = { width: 180, height: 44 } as const;
/**
 * marginEnd follows the writing direction, so the space moves to the other side in a language
 * written from right to left.
 */
const star = { width: 20, height: 20, marginEnd: 6 } as const;

export function Buttons() {
  const texts = useStrings();
  // Spread before the other props, so a button can still override any of these. The disabled and
  // loading ones get the handler too, which lets you try whether a press is held back.
  const gradient = { onPress: aSecond, customStyle: size, borderRadius: 22 };
  return (
    <View style={{ gap: 20, maxWidth: 480 }}>
      <State name="Main button: ready, disabled, at work">
        <MainButton title={texts.continue} onPress={aSecond} />
        <MainButton title={texts.continue} disabled />
        <MainButton title={texts.continue} loading />
      </State>
      <State name="Gradient button: ready, with a picture, disabled, disabled at full strength, at work">
        <NarevoGradientButton {...gradient} title={texts.useTemplate} />
        <NarevoGradientButton {...gradient} title="12" label="12" image={IMAGES.invite_star} imageSize={star} />
        <NarevoGradientButton {...gradient} title={texts.useTemplate} disabled />
        <NarevoGradientButton {...gradient} title={texts.useTemplate} disabled suggestionAI />
        <NarevoGradientButton {...gradient} title={texts.useTemplate} isLoading />
      </State>
      <State name="Invitations">
        <InviteCapsule title={texts.inviteNow} onPress={aSecond} />
        <InviteLabelButton title={texts.inviteNow} onPress={aSecond} />
        <View style={{ backgroundColor: COLORS.inviteCapsuleColor, padding: 12, borderRadius: 12 }}>
          <GreyLabel onInvite={aSecond} />
        </View>
        <HomeGreyLabel onInvite={aSecond} onPress={aSecond} />
      </State>
    </View>
  );
}
