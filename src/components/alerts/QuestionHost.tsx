import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useQuestion, type Answer, type Question } from '../../messages/questions.ts';
import { COLORS, useStyle } from '../../theme/index.ts';
import { Overlay } from '../../theme/sheets/Overlay.ts';
import MainButton from '../buttons/MainButton.tsx';
import { Layer } from '../sheets/Layer.tsx';
import { OptionRow } from '../sheets/OptionRow.tsx';
import { mayOverlap } from './overlap';
import { ToastHost } from './ToastHost.tsx';

/** Milliseconds that a question takes to leave, and covers what lies below: as long as somebody needs to tap twice. */
const LEAVE = 300;

/** Draws the alerts and action sheets, one after another. Each sheet brings a host of its own, as with toasts. */
export function QuestionHost({ paused = false }: { paused?: boolean }) {
  const question = useQuestion(paused);
  // What has been answered still leaves from here, also below a sheet that its answer has opened.
  const [leaving, setLeaving] = useState<typeof question>();
  const shown = leaving ?? question;
  if (!shown) return null;
  const leave = () => {
    setLeaving(shown);
    shown.leave();
  };
  return <Asking key={shown.id} {...shown} leave={leave} onGone={() => setLeaving(undefined)} />;
}

interface AskingProps extends Question {
  leave: () => void;
  settle: (value: unknown) => void;
  onGone: () => void;
}

function Asking({ form, title, message, answers, cancelable, atOnce, leave, settle, onGone }: AskingProps) {
  const styles = useStyle(Overlay);
  const { moreOptions } = useStrings();
  const [chosen, setChosen] = useState<Answer<unknown>>();
  const choose = (answer: Answer<unknown>) => {
    if (chosen) return;
    setChosen(answer);
    leave();
    if (mayOverlap && (atOnce || answer.atOnce)) settle(answer.value);
  };
  // Once it has gone, or with the sheet that it stands on.
  useEffect(() => (chosen ? () => settle(chosen.value) : undefined), [chosen, settle]);

  const wayOut = answers.find(({ style }) => style === 'cancel') ?? (answers.length === 1 ? answers[0] : undefined);
  const dismiss = cancelable ? () => choose({ text: '' }) : undefined;

  const Answers = form === 'alert' ? Buttons : Actions;
  return (
    <Layer
      visible={!chosen}
      role="alertdialog"
      label={[title, message].filter(Boolean).join('. ') || moreOptions}
      place={form === 'alert' ? 'middle' : 'bottom'}
      style={form === 'alert' ? styles.alert : undefined}
      onDismiss={dismiss}
      onBack={wayOut ? () => choose(wayOut) : (dismiss ?? null)}
      leave={LEAVE}
      onGone={onGone}
      over={<ToastHost onSheet paused={Boolean(chosen)} />}
    >
      <ScrollView style={{ flexGrow: 0 }} contentContainerStyle={title || message ? styles.words : undefined}>
        {title ? <Text style={styles.title}>{title}</Text> : null}
        {/* Browsers give lines of one length to the first paragraph of a text alone. */}
        {message?.split('\n\n').map((paragraph, at) => (
          <Text key={at} style={styles.message}>
            {paragraph}
          </Text>
        ))}
      </ScrollView>
      <Answers answers={answers} choose={choose} />
    </Layer>
  );
}

interface AnswersProps {
  answers: readonly Answer<unknown>[];
  choose: (answer: Answer<unknown>) => void;
}

const focus = (button: { focus(): void } | null) => button?.focus();

/** The last one that does something is the one to go for, so it is solid; the focus starts where nothing gets lost. */
function Buttons({ answers, choose }: AnswersProps) {
  const styles = useStyle(Overlay);
  const main = answers.findLast(({ style }) => style !== 'cancel') ?? answers.at(-1);
  const first = main?.style === 'destructive' ? (answers.find(({ style }) => style === 'cancel') ?? main) : main;
  const beside = answers.length === 2 && answers.every(({ text }) => text.length < 14);
  return (
    <View style={[styles.buttons, beside && { flexDirection: 'row' }]}>
      {answers.map((answer, at) => (
        <MainButton
          key={at}
          ref={answer === first ? focus : undefined}
          title={answer.text}
          onPress={() => choose(answer)}
          backgroundColor={answer.style === 'destructive' ? COLORS.deleteBtnColor : undefined}
          style={[styles.button, beside && { flex: 1 }, answer !== main && styles.quiet]}
          textStyle={[styles.buttonText, answer !== main && styles.quietText]}
        />
      ))}
    </View>
  );
}

function Actions({ answers, choose }: AnswersProps) {
  return (
    <ScrollView style={{ flexGrow: 0 }}>
      {answers.map((answer, at) => (
        <OptionRow
          key={at}
          text={answer.text}
          icon={answer.icon}
          note={answer.note}
          chosen={answer.chosen}
          danger={answer.style === 'destructive'}
          quiet={answer.style === 'cancel'}
          onPress={() => choose(answer)}
        />
      ))}
    </ScrollView>
  );
}
