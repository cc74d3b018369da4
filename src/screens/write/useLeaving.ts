import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useRef } from 'react';

import { askToLeave } from '../../components/alerts/askToLeave.ts';
import { goBack } from '../../components/header/BackButton.tsx';

/**
 * Asks before the page goes away with changes, whichever way somebody leaves it. What it returns goes back without a
 * question.
 */
export function useLeaving(changed: boolean, save: () => Promise<boolean>, forget: () => void): () => void {
  const navigation = useNavigation();
  const settled = useRef(false);
  usePreventRemove(changed, ({ data: { action } }) => {
    const go = () => navigation.dispatch(action);
    if (settled.current) return go();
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
