import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { BackHandler } from 'react-native';

import { Strings } from '../i18n/index.ts';
import { alert } from '../messages/questions.ts';

async function ask(): Promise<void> {
  const leave = await alert({
    title: Strings.exitDuvozeRez,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.yes, value: true },
    ],
  });
  if (leave) BackHandler.exitApp();
}

/** The back button of a phone asks before it ends the app, on the pages where it would. */
export function useLeavingApp(): void {
  const navigation = useNavigation();
  useEffect(() => {
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      if (!navigation.isFocused()) return false;
      void ask();
      return true;
    });
    return () => listener.remove();
  }, [navigation]);
}
