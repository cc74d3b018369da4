import { Image } from 'expo-image';
import { useState, type Ref } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { reportJournal } from '../../api/journals.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { BackButton } from '../../components/header/BackButton.tsx';
import { Sheet, useShown, type SheetHandle } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useRightToLeft, useStrings, type TextKey } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';

/** Why a journal is reported. The last reason is written out by the person who reports. */
const reportOption: readonly { id: number; label: TextKey }[] = [
  { id: 1, label: 'reportOption1' },
  { id: 2, label: 'reportOption2' },
  { id: 3, label: 'reportOption3' },
  { id: 4, label: 'reportOption4' },
  { id: 5, label: 'reportOption5' },
  { id: 6, label: 'reportOption6' },
  { id: 7, label: 'reportOption7' },
];

interface Props {
  journalId: string;
  sheet: Ref<SheetHandle>;
}

/** Asks what is wrong with a journal. */
export function ReportSheet({ journalId, sheet }: Props) {
  const styles = useStyle(StoryDetail);
  const { reportTitle } = useStrings();
  const { visible, close } = useShown(sheet);
  // What was written outlives a tap beside the sheet.
  const words = useState('');
  return (
    <Sheet visible={visible} label={reportTitle} handle draggable onDismiss={close} style={styles.report}>
      <Reasons journalId={journalId} close={close} words={words} />
    </Sheet>
  );
}

interface ReasonsProps {
  journalId: string;
  close: () => void;
  words: [description: string, change: (description: string) => void];
}

function Reasons({ journalId, close, words: [description, setDescription] }: ReasonsProps) {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  const turned = useRightToLeft();
  const [writing, setWriting] = useState(Boolean(description));

  const send = async (reason: string) => {
    const sent = await reportJournal(journalId, reason, description.trim());
    if (!sent.success) return showFailure(sent.error);
    setDescription('');
    close();
    const text = { text1: texts.reportToastTitle, text2: texts.reportToastDescription };
    showToast({ type: 'success', position: 'bottom', visibilityTime: 3500, ...text });
  };
  const choose = async (label: TextKey) => {
    const sure = await alert({
      title: texts.reportSure,
      cancelable: true,
      buttons: [
        { text: texts.cancel, style: 'cancel' },
        { text: texts.report, value: true, style: 'destructive' },
      ],
    });
    if (sure) await send(texts[label]);
  };

  const own = reportOption.at(-1)!;
  return (
    <>
      <SheetTop title={texts.reportTitle} onClose={close} />
      {writing ? (
        <View style={styles.reportOwn}>
          <BackButton onPress={() => setWriting(false)} />
          <NarevoTextField
            label={texts.reportPlaceHolder}
            value={description}
            onChange={setDescription}
            autoFocus
            multiline
            numberOfLines={5}
            autoCorrect={false}
            maxLength={2000}
          />
          <MainButton
            title={texts.report}
            disabled={!description}
            onPress={() => send(texts[own.label])}
            style={styles.reportButton}
          />
        </View>
      ) : (
        <ScrollView>
          {reportOption.map(({ id, label }) => (
            <Touch key={id} onPress={() => (id === own.id ? setWriting(true) : choose(label))} style={styles.reason}>
              <Text style={styles.reasonText}>{texts[label]}</Text>
              <Image
                source={IMAGES.white_right_arrow}
                accessibilityLabel=""
                style={{ width: 20, height: 20, transform: [{ scaleX: turned ? -1 : 1 }] }}
              />
            </Touch>
          ))}
        </ScrollView>
      )}
    </>
  );
}
