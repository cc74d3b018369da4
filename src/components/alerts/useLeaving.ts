import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useRef, useState } from 'react';

import { MainContext } from '../../state/main.ts';
import { goBack } from '../header/BackButton.tsx';
import { askToLeave } from './askToLeave.ts';

/**
 * Asks before the page goes away with changes, whichever way somebody leaves it. What it returns goes back without a
 * question.
 */
export function useLeaving(changed: boolean, save: () => Promise<boolean>, forget: () => void): () => void {
  const navigation = useNavigation();
  const settled = useRef(false);
  const [person] = useState(() => MainContext.get().awsUser?.id);
  usePreventRemove(changed, ({ data: { action } }) => {
    const go = () => navigation.dispatch(action);
    // Whoever signs in or out leaves every page, and was asked before.
    if (settled.current || person !== MainContext.get().awsUser?.id) return go();
    void askToLeave().then(async (answer) => {
      if (answer === 'exit') forget();
      if (answer === 'exit' || (answer === 'save' && (await save()))) go();
    });
  });
  return () => {
    settled.current = true;
    goBack();
  };
}
