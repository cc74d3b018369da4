import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { __updateUserField } from '../api/users.ts';
import { watchNetwork } from '../device/network';
import { LanguageProvider } from '../i18n/LanguageProvider.tsx';
import { linking } from '../navigation/linking.ts';
import { MainNavigator } from '../navigation/MainNavigator.tsx';
import { MainContext, mainReducer } from '../state/main.ts';
import { ThemeProvider, useTheme } from '../theme/index.ts';
import { openSession } from './session.ts';

const saveLanguage = async (code: string) => {
  const { awsUser } = MainContext.get();
  if (!awsUser) return;
  const saved = await __updateUserField('languageCodeId', code, awsUser);
  if (saved.success) mainReducer({ type: 'SET_AWS_USER', awsUser: { ...awsUser, ...saved.data } });
};

function Screens() {
  const { darkMode } = useTheme();
  const [ready, setReady] = useState(false);
  useEffect(() => {
    void openSession().finally(() => setReady(true));
    return watchNetwork((connected) => mainReducer({ type: 'SET_NET_STATE', payload: connected }));
  }, []);
  if (!ready) return null;
  return (
    <NavigationContainer linking={linking} theme={darkMode ? DarkTheme : DefaultTheme} documentTitle={{ enabled: false }}>
      <LanguageProvider saveLanguage={saveLanguage}>
        <MainNavigator />
      </LanguageProvider>
    </NavigationContainer>
  );
}

export function App() {
  return (
    <ThemeProvider>
      <Screens />
    </ThemeProvider>
  );
}
