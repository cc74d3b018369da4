import { Fragment, useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { MFARecoveryAPI } from '../../cloud/accountsSecurity.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { copyText } from '../../device/clipboard';
import { useStrings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { proved } from '../../session/proof.ts';
import { useStyle } from '../../theme/index.ts';
import { printText, saveText } from './paper';
import { SecondFactor } from './secondFactorStyles.ts';

const shown = (code: string) => `${code.slice(0, 5)} ${code.slice(5)}`;
const HIDDEN = shown('**********');

async function request(reset: boolean): Promise<{ codes?: string[] }> {
  const answer = await proved(() => MFARecoveryAPI({ action: 'mfa-security-codes', reset }));
  return answer.ok ? answer : {};
}

interface LinkButtonProps {
  title: string;
  onPress: () => unknown;
}

export function LinkButton({ title, onPress }: LinkButtonProps) {
  const styles = useStyle(SecondFactor);
  return (
    <Touch onPress={onPress} style={styles.action}>
      <Text style={styles.actionText}>{title}</Text>
    </Touch>
  );
}

function Actions({ actions }: { actions: LinkButtonProps[] }) {
  const styles = useStyle(SecondFactor);
  return (
    <View style={styles.actions}>
      {actions.map((action, at) => (
        <Fragment key={action.title}>
          {at > 0 && (
            <Text aria-hidden style={styles.dot}>
              •
            </Text>
          )}
          <LinkButton {...action} />
        </Fragment>
      ))}
    </View>
  );
}

/** The codes that let somebody back in who has lost the second factor. */
export default function MFABackupCodes() {
  const texts = useStrings();
  const styles = useStyle(SecondFactor);
  /** Missing while they are on their way. */
  const [read, setRead] = useState<{ codes?: string[] }>();
  const [masked, setMasked] = useState(true);
  const codes = read?.codes;

  const fetchCodes = async (reset: boolean) => {
    setRead(undefined);
    setRead(await request(reset));
  };
  useEffect(() => void request(false).then(setRead), []);

  const text = codes?.join('\n') ?? '';
  const copyToClipboard = async () => {
    await copyText(text);
    showToast({ type: 'success', text2: texts.copiedToClipboard });
  };
  return (
    <Screen title={texts.recoveryCodesTitle} scrolls>
      <Text style={styles.help}>{texts.recoveryCodesDescription}</Text>
      {codes?.length ? (
        <>
          <View style={styles.codes}>
            {codes.map((code) => (
              <Text key={code} style={styles.backupCode}>
                {masked ? HIDDEN : shown(code)}
              </Text>
            ))}
          </View>
          <Actions
            actions={[
              { title: masked ? texts.showCodes : texts.hideCodes, onPress: () => setMasked(!masked) },
              { title: texts.reset, onPress: () => fetchCodes(true) },
              { title: texts.copy, onPress: copyToClipboard },
            ]}
          />
          <Actions
            actions={[
              { title: texts.save, onPress: () => saveText(text, texts.recoveryCodesTitle) },
              { title: texts.print, onPress: () => printText(`Narevo: ${texts.recoveryCodesTitle}`, text) },
            ]}
          />
        </>
      ) : (
        <Instead
          read={{ loading: !read, failed: !codes, again: () => void fetchCodes(false) }}
          empty={{ picture: 'no_internet', message: texts.enableMFAHelpText }}
        />
      )}
    </Screen>
  );
}
