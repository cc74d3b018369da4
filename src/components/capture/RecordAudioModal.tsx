import {
  RecordingPresets,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
  useAudioRecorder,
  useAudioRecorderState,
} from 'expo-audio';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Text, View } from 'react-native';

import type { PickedFile } from '../../api/momentPages.ts';
import { holdPage } from '../../device/holdPage';
import { randomId } from '../../device/ids.ts';
import { playable } from '../../device/recording';
import { Strings, useStrings } from '../../i18n/index.ts';
import { askToLeave } from '../../messages/askToLeave.ts';
import { tellDenied } from '../../messages/tellDenied.ts';
import { IMAGES } from '../../theme/images.ts';
import { sheet, useStyle, useTheme } from '../../theme/index.ts';
import { IconButton } from '../buttons/IconButton.tsx';
import { Sheet } from '../sheets/Sheet.tsx';
import { recordTime } from './recordTime.ts';

const { HIGH_QUALITY } = RecordingPresets;
/** What browsers record by default, iPhones can't play. */
const settings = { ...HIGH_QUALITY, web: { ...HIGH_QUALITY.web, mimeType: 'audio/mp4' } };

interface Props {
  onClose: () => void;
  onRecorded: (file: PickedFile) => void;
}

/** Records from the microphone. Closing it asks what becomes of a recording that is still running. */
export default function RecordAudioModal({ onClose, onRecorded }: Props) {
  const styles = useStyle(looks);
  const texts = useStrings();
  const { darkMode } = useTheme();
  const recorder = useAudioRecorder(settings);
  const { durationMillis } = useAudioRecorderState(recorder, 50);
  const [recording, setRecording] = useState(false);
  const [visible, setVisible] = useState(true);

  const mayRecord = async (): Promise<boolean> => {
    const { granted } = await requestRecordingPermissionsAsync();
    if (granted) return true;
    setVisible(false);
    await tellDenied(Strings.microPhonePermDennied, Strings.grantPermAudio, [Strings.cancel, Strings.goToSettings]);
    return false;
  };
  // Asked while the person finds the button.
  const begin = useEffectEvent(mayRecord);
  useEffect(() => void Promise.resolve().then(() => begin()), []);
  // Before the recorder itself is given back.
  useLayoutEffect(
    () => () => {
      if (recorder.isRecording) void recorder.stop();
    },
    [recorder],
  );

  // A reload would end it, a phone that goes to sleep interrupts it, and nothing is stored before it has been stopped.
  useEffect(() => (recording ? holdPage() : undefined), [recording]);

  const start = async () => {
    if (!(await mayRecord())) return;
    await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
    await recorder.prepareToRecordAsync();
    recorder.record();
    setRecording(true);
  };
  const stop = async () => {
    // It went on while somebody was asked.
    const { durationMillis: time } = recorder.getStatus();
    setRecording(false);
    await recorder.stop();
    await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true });
    if (!recorder.uri) return;
    setVisible(false);
    const { uri, ending } = await playable(recorder.uri, time);
    onRecorded({ path: uri, objectName: `${randomId()}.${ending}`, mediatype: 'sound', duration: recordTime(time) });
  };
  const close = async () => {
    const answer = recording ? await askToLeave() : 'exit';
    if (answer === 'exit') setVisible(false);
    if (answer === 'save') await stop();
  };
  const pictures = darkMode
    ? (['audioRecord', 'audioPause'] as const)
    : (['audioRecord_dark', 'audioPause_dark'] as const);

  return (
    <Sheet visible={visible} label={texts.recordAudio} place="middle" onBack={close} onGone={onClose}>
      <View style={styles.top}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {texts.recordAudio}
        </Text>
        <IconButton icon={IMAGES.close_new} label={texts.close} onPress={close} />
      </View>
      <View style={styles.middle}>
        <Text role="timer" style={styles.time}>
          {recordTime(recording ? durationMillis : 0)}
        </Text>
        <IconButton
          icon={IMAGES[pictures[recording ? 1 : 0]]}
          label={recording ? texts.stopRecording : texts.startRecording}
          size={72}
          onPress={recording ? stop : start}
          style={styles.button}
        />
      </View>
    </Sheet>
  );
}

const looks = sheet(({ theme, words }) => ({
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 8, paddingStart: 20 },
  title: { ...words.name, fontSize: 18 },
  middle: { alignItems: 'center', gap: 24, paddingTop: 16, paddingBottom: 32 },
  time: { ...words.title, fontSize: 40, color: theme.title, fontVariant: ['tabular-nums'] },
  button: { width: 80, height: 80 },
}));
