/*
 * Stands between a journal and its gallery and picks one of three contents by the number of
 * moments: TooFew, Offer or Ready. TooFew leads to the editor, Offer sells the whole gallery for
 * stars or lets the person in with the free part, and Ready goes straight in. Opening is left to
 * the caller through onEnter, whose argument is true only after a purchase has succeeded. The
 * minimum and the price come from the app's configuration and fall back to zero while that is
 * absent.
 */
import Constants from 'expo-constants';
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { permissionsOf } from '../../api/permissions.ts';
import { buyRoom, FREE_MOMENTS } from '../../api/scene.ts';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { useWorking } from '../../components/buttons/useWorking.ts';
import { TextButton } from '../../components/header/TextButton.tsx';
import { openEditor } from '../../components/moments/openEditor.ts';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { hasStars } from '../../components/stars/hasStars.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useConfig } from '../../state/config.ts';
import { IMAGES } from '../../theme/images.ts';
import { centred, row, SPACE, sheet, useStyle } from '../../theme/index.ts';
import type { ShownJournal } from './shown.ts';

interface Props {
  visible: boolean;
  journal: ShownJournal;
  /**
   * Compared with both the configured minimum and FREE_MOMENTS to choose what the sheet shows.
   */
  moments: number;
  /** Opens the gallery: whole, or with the moments that are free. */
  onEnter: (whole: boolean) => Promise<void>;
  /**
   * Called when the sheet is dismissed and by the buttons that decline; the caller is expected to
   * turn visible off.
   */
  onClose: () => void;
}

/** Before the gallery opens: too few moments, a part of them free, or all of them. */
export function ArRedeemModal(props: Props) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { minimumArMomentCount: least = 0 } = useConfig(({ configApi }) => configApi) ?? {};
  // The minimum is tested first, so it wins over the other limit. If the minimum were 5 and
  // FREE_MOMENTS 10, then 4 moments would give TooFew, 5 to 10 Ready, and 11 Offer. A minimum of 0
  // never gives TooFew.
  const Content = props.moments < least ? TooFew : props.moments > FREE_MOMENTS ? Offer : Ready;
  const { version, ios, android } = Constants.expoConfig ?? {};
  // The iOS build number is taken when the configuration has one, otherwise the Android version
  // code. With neither, the brackets after the version are left out.
  const build = ios?.buildNumber ?? android?.versionCode;
  return (
    <Sheet
      scrolls
      visible={props.visible}
      label={texts.arView}
      place="middle"
      onDismiss={props.onClose}
      style={{ width: '87%' }}
    >
      <View style={styles.card}>
        <Image source={IMAGES.vrImage} accessibilityLabel="" contentFit="contain" style={styles.picture} />
        <Content {...props} />
        <Text style={styles.version}>
          {texts.arBetaReleaseVersion} {version}
          {build !== undefined && ` (${build})`}
        </Text>
      </View>
    </Sheet>
  );
}

/**
 * The button for adding moments appears only for those whose permissions allow it; others can just
 * close the sheet.
 */
function TooFew({ journal, onClose }: Props) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { minimumArMomentCount = 0 } = useConfig(({ configApi }) => configApi) ?? {};
  // The sheet is told to close before the editor opens, so that it doesn't remain over the editor.
  const add = () => {
    onClose();
    openEditor(journal.id);
  };
  return (
    <>
      <Title>{fillText(texts.minimumMomentCountAR, { _: minimumArMomentCount })}</Title>
      {permissionsOf(journal).allowAddMoments && (
        <NarevoGradientButton
          title={texts.addMomentsTitle}
          onPress={add}
          customStyle={styles.button}
          borderRadius={24}
        />
      )}
      <TextButton title={texts.noThanks} onPress={onClose} />
    </>
  );
}

/**
 * Offers two ways in: paying opens the whole gallery, continuing opens it with the free moments
 * and spends nothing.
 */
function Offer({ journal, onEnter }: Props) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { redeemArStarCount: price = 0 } = useConfig(({ configApi }) => configApi) ?? {};
  // The working state spans both the purchase and the opening, so the button shows progress until
  // the gallery has been entered.
  const [buying, buy] = useWorking(async () => {
    const bought = await buyRoom(journal.id);
    // The gallery opens whole only on a confirmed purchase. After a failure the error is shown and
    // the offer stays, so the person can try again or continue with the free part.
    if (bought.success) await onEnter(true);
    else showFailure(bought.error);
  });
  const unlock = async () => {
    // The checks run from left to right and stop at the first that fails: without a connection the
    // stars aren't looked up, and without enough stars nothing is bought.
    if (isOnline() && (await hasStars(price))) await buy();
  };
  return (
    <>
      <Title>{fillText(texts.redeemArTitle, { _: price })}</Title>
      <Promises />
      <NarevoGradientButton
        title={fillText(texts.arRedeemStar, { _: price })}
        isLoading={buying}
        onPress={unlock}
        customStyle={styles.button}
        borderRadius={24}
      />
      <TextButton title={texts.continue} onPress={() => onEnter(false)} />
    </>
  );
}

/**
 * Passes false to onEnter although every moment is included, since a journal gets here only when
 * its count is within FREE_MOMENTS and nothing has to be bought.
 */
function Ready({ onEnter, onClose }: Props) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const [entering, enter] = useWorking(() => onEnter(false));
  return (
    <>
      <View style={styles.line}>
        <Title>{texts.welcomeNarevoAr}</Title>
        <Text style={styles.beta}>{texts.beta}</Text>
      </View>
      <Promises />
      <NarevoGradientButton
        title={texts.letsgo}
        isLoading={entering}
        onPress={enter}
        customStyle={styles.button}
        borderRadius={24}
      />
      <TextButton title={texts.cancel} onPress={onClose} />
    </>
  );
}

function Title({ children }: { children: string }) {
  const styles = useStyle(looks);
  return (
    <Text role="heading" aria-level={2} style={styles.title}>
      {children}
    </Text>
  );
}

/**
 * Each text is also the key of its line, so the two must differ.
 */
function Promises() {
  const { redeemArSubtitle1, redeemArSubtitle2 } = useStrings();
  const styles = useStyle(looks);
  return (
    <View style={styles.promises}>
      {[redeemArSubtitle1, redeemArSubtitle2].map((text) => (
        <View key={text} style={styles.line}>
          <Image source={IMAGES.arTickIcon} accessibilityLabel="" style={styles.tick} />
          <Text style={styles.text}>{text}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * The title may shrink and wrap while the beta label may not, which keeps the label readable
 * beside a long title.
 */
const looks = sheet(({ words }) => ({
  card: { ...centred, padding: SPACE.xl, gap: SPACE.m },
  picture: { width: 220, height: 150 },
  title: { ...words.name, fontSize: 20, textAlign: 'center', flexShrink: 1 },
  line: { ...row, gap: SPACE.s },
  beta: {
    ...words.note,
    flexShrink: 0,
    color: '#ffffff',
    backgroundColor: '#2F7D32',
    paddingHorizontal: SPACE.s,
    paddingVertical: 2,
    borderRadius: 8,
    overflow: 'hidden',
  },
  promises: { gap: SPACE.s },
  tick: { width: 18, height: 18 },
  text: { ...words.text, flexShrink: 1 },
  button: { minWidth: 240, height: 48 },
  version: { ...words.note, textAlign: 'center' },
}));
