import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { __getMFAType, MFA_TYPES, MFARecoveryAPI, type MfaType } from '../../cloud/accountsSecurity.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { ListSeparator } from '../../components/loaders/ListSeparator.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { goTo } from '../../navigation/navigation.ts';
import { online, proved } from '../../session/proof.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { explain } from './explain.ts';
import { SecondFactor } from './secondFactorStyles.ts';

interface OptionProps {
  title: string;
  subTitle: string;
  onPress: () => unknown;
}

export function MfaOptionComponent({ title, subTitle, onPress }: OptionProps) {
  const styles = useStyle(SecondFactor);
  const { darkMode } = useTheme();
  const turned = useRightToLeft();
  return (
    <Touch onPress={onPress} style={styles.option}>
      <View style={styles.optionWords}>
        <Text style={styles.optionTitle}>{title}</Text>
        <Text style={styles.optionNote}>{subTitle}</Text>
      </View>
      <Image
        source={darkMode ? IMAGES.white_right_arrow : IMAGES.black_right_arrow}
        accessibilityLabel=""
        style={[styles.arrow, { transform: [{ scaleX: turned ? -1 : 1 }] }]}
      />
    </Touch>
  );
}

/** Which second factor somebody has. That it can't be read does not mean that there is none. */
function useFactor() {
  const [tries, setTries] = useState(0);
  const [read, setRead] = useState<{ tries: number; type?: MfaType }>();
  useEffect(() => {
    let current = true;
    void online(__getMFAType).then((answer) => {
      if (current) setRead({ tries, ...(answer.ok && { type: answer.type }) });
    });
    return () => void (current = false);
  }, [tries]);
  const loading = read?.tries !== tries;
  return {
    type: read?.type,
    setType: (type: MfaType) => setRead({ tries, type }),
    loading,
    failed: !loading && !read.type,
    again: () => setTries(tries + 1),
  };
}

/** Whether signing in takes a second step, and which one. */
export default function MfaAuth() {
  const texts = useStrings();
  const { type, setType, ...read } = useFactor();
  const isOn = type !== undefined && type !== MFA_TYPES.disable;
  /** Somebody looks at the ways to switch it on. */
  const [choosing, setChoosing] = useState(false);

  const change = async () => {
    // It is on once one of the ways has been set up.
    if (!isOn) return setChoosing(!choosing);
    const buttons = [
      { text: texts.cancel, style: 'cancel' },
      { text: texts.yesSmall, value: true, style: 'destructive' },
    ] as const;
    if (!(await alert<boolean>({ title: texts.confirmationTitle, message: texts.mfaDisableDesc, buttons }))) return;
    const answer = await proved(() => MFARecoveryAPI({ action: 'disable-mfa' }));
    if (!answer.ok) return void (await explain(answer, { doing: 'code' }));
    setChoosing(false);
    setType(MFA_TYPES.disable);
  };

  return (
    <Screen title={texts.security} scrolls>
      {type ? (
        <Ways type={type} open={isOn || choosing} onChange={change} />
      ) : (
        <Instead read={read} empty={{ picture: 'no_internet', message: texts.somethingWrong }} />
      )}
    </Screen>
  );
}

function Ways({ type, open, onChange }: { type: MfaType; open: boolean; onChange: () => unknown }) {
  const texts = useStrings();
  const styles = useStyle(SecondFactor);
  const byApp = type === MFA_TYPES.totp;
  const appTitle = byApp ? texts.resyncTitle : texts.totp;
  return (
    <>
      <LinearGradient colors={['#8372D7', '#26A1DD']} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.banner}>
        <View style={styles.plate}>
          <Text numberOfLines={2} style={styles.plateText}>
            {texts.enableMFA}
          </Text>
          <PaperSwitch label={texts.enableMFA} value={type !== MFA_TYPES.disable} onValueChange={onChange} />
        </View>
      </LinearGradient>
      {open ? (
        <View>
          <Text role="heading" aria-level={2} style={styles.heading}>
            {texts.getLoginCodes}
          </Text>
          <ListSeparator />
          <MfaOptionComponent
            title={type === MFA_TYPES.sms ? texts.changePhoneNumber : texts.smsMFA}
            subTitle={texts.mfaSmsSubtitle}
            onPress={() => goTo('MfaSms')}
          />
          <ListSeparator />
          <MfaOptionComponent
            title={appTitle}
            subTitle={byApp ? texts.resyncMFA : texts.totpTitle1}
            onPress={() => goTo('MfaOtp', { headerTitle: appTitle })}
          />
          {type !== MFA_TYPES.disable && (
            <>
              <ListSeparator />
              <MfaOptionComponent
                title={texts.MFABackupCodes}
                subTitle={texts.MFABackupCodesDetails}
                onPress={() => goTo('MFABackupCodes')}
              />
            </>
          )}
          <ListSeparator />
        </View>
      ) : (
        <Text style={styles.help}>{texts.enableMFAHelpText}</Text>
      )}
    </>
  );
}
