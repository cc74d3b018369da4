import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useRef, useState } from 'react';

import { askToLeave } from '../../messages/askToLeave.ts';
import { withdrawQuestions } from '../../messages/questions.ts';
import { MainContext } from '../../state/main.ts';
import { goBack } from '../header/BackButton.tsx';

interface Special {
  ask?: typeof askToLeave;
  /** Where saving leads, if it isn't where the person was going. */
  next?: (() => void) | undefined;
}

/**
 * Asks before the page goes away with changes, whichever way somebody leaves it. What it returns leaves without a
 * question, unless they have gone by themselves while something was saved.
 */
export function useLeaving(
  changed: boolean,
  save: () => Promise<boolean>,
  forget: () => void,
  { ask = askToLeave, next }: Special = {},
): () => void {
  const navigation = useNavigation();
  const settled = useRef(false);
  const [person] = useState(() => MainContext.get().awsUser?.id);
  const leave = (go: () => void) => {
    settled.current = true;
    go();
  };
  usePreventRemove(changed, ({ data: { action } }) => {
    const go = () => navigation.dispatch(action);
    // Whoever signs in or out leaves every page, and was asked before.
    if (settled.current || person !== MainContext.get().awsUser?.id) return go();
    void ask().then(async (answer) => {
      if (answer === 'exit') {
        forget();
        go();
      }
      if (answer === 'save' && (await save())) leave(next ?? go);
    });
  });
  return () => {
    if (!navigation.isFocused()) return;
    // Whoever went Back meanwhile was asked about what is saved now.
    withdrawQuestions();
    leave(next ?? goBack);
  };
}
