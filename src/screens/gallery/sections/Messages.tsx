/*
 * Offers a button for each toast and each question, so that they can be tried by hand. Toasts are
 * plain objects handed to showToast, while questions are functions that run on a press and whose
 * result is awaited. The result then goes through note into the line at the bottom, which shows
 * the latest answer.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import MainButton from '../../../components/buttons/MainButton.tsx';
import { fillText, useStrings } from '../../../i18n/index.ts';
import { askToDelete } from '../../../messages/askToDelete.ts';
import { askToLeave } from '../../../messages/askToLeave.ts';
import { alert, chooseAction } from '../../../messages/questions.ts';
import { showToast, type Toast } from '../../../messages/toast.ts';
import { IMAGES } from '../../../theme/images.ts';
import { FONTS, useTheme } from '../../../theme/index.ts';
import { State } from '../State.tsx';

/**
 * The automatic width lets each button fit its title, so several share a row. as const keeps
 * 'auto' a literal, since a plain string is not a valid width.
 */
const button = { width: 'auto', marginTop: 0, paddingHorizontal: 16 } as const;

export function Messages() {
  const texts = useStrings();
  const { faint } = useTheme();
  const [answer, setAnswer] = useState('nothing yet');
  // String turns whatever comes back into a visible word: false and undefined would otherwise
  // leave the line blank, as React draws nothing for them.
  const note = (value: unknown) => setAnswer(String(value));

  // Built on render because the texts are translated; the keys become the titles of the buttons.
  // Only the two errors set a visibilityTime of their own. fillText takes the placeholder together
  // with its braces as the key, here to put Anna in the place of {_name}.
  const toasts: Record<string, Toast> = {
    'Success, top': { type: 'success', text1: texts.journalSaved, text2: texts.syncingNarevo },
    'Success, bottom': { type: 'success', position: 'bottom', text2: texts.copiedToClipboard },
    'Error, top': { type: 'error', text1: texts.somethingWrong, visibilityTime: 2500 },
    'Error, bottom': { type: 'error', position: 'bottom', text2: texts.attemptLimit, visibilityTime: 2000 },
    Notification: {
      type: 'notification',
      text1: texts.Notification,
      text2: fillText(texts.following_n, { '{_name}': 'Anna' }),
      // Writes to the same line as the answers, so that you can see the press on the toast arrive.
      onPress: () => note('the notification'),
    },
  };
  // Each entry is wrapped in a function, so nothing is asked until its button is pressed. In the
  // action sheet the text is translated, while the value stays the same in every language.
  const questions = {
    'Plain alert': () => alert({ title: texts.NoInternetConnection }),
    'Before changes are lost': () => askToLeave(),
    'Before something is deleted': () => askToDelete(texts.confirmationDel, texts.deleteAccPopTitle),
    'Action sheet': () =>
      chooseAction({
        title: texts.selectFrom,
        actions: [
          { text: texts.gallery, value: 'gallery', icon: IMAGES.gallery },
          { text: texts.camera, value: 'camera', icon: IMAGES.createPhotoIcon },
          { text: texts.delete, value: 'delete', style: 'destructive' },
        ],
      }),
  };
  // The line keeps the earlier answer until the question is settled, because note runs after the
  // await; if the question rejects, it is not reached.
  return (
    <View style={{ gap: 20 }}>
      <State name="Toasts">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
          {Object.entries(toasts).map(([name, toast]) => (
            <MainButton key={name} title={name} style={button} onPress={() => showToast(toast)} />
          ))}
        </View>
      </State>
      <State name="Alerts and action sheets">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
          {Object.entries(questions).map(([name, ask]) => (
            <MainButton key={name} title={name} style={button} onPress={async () => note(await ask())} />
          ))}
        </View>
        <Text style={{ color: faint, fontFamily: FONTS.fontRegular }}>The answer was: {answer}</Text>
      </State>
    </View>
  );
}
