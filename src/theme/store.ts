import { Appearance } from 'react-native';

import { kept } from '../state/kept.ts';
import { createStore, useStore } from '../state/store.ts';
import { DARK, LIGHT, type Theme } from './colors.ts';

export interface ThemeState {
  darkMode: boolean;
}
export interface ThemeAction {
  type: 'DARK_MODE';
  payload: boolean;
}

export const ThemeContext = createStore<ThemeState, ThemeAction>({ darkMode: false }, (state, action) =>
  action.payload === state.darkMode ? state : { darkMode: action.payload },
);

/** The theme of this moment; the component redraws when it changes. */
export const useTheme = (): Theme => (useStore(ThemeContext, (state) => state.darkMode) ? DARK : LIGHT);

/** What the person chose last time, else what the system shows. Light if the choice can't be read. */
export async function chooseTheme(): Promise<void> {
  const system = Appearance.getColorScheme();
  const chosen = await kept.darkMode.get().catch(() => false);
  ThemeContext.dispatch({ type: 'DARK_MODE', payload: chosen ?? system === 'dark' });
}

/** Light becomes dark, and the other way round; the device remembers it. */
export async function switchTheme(): Promise<void> {
  const darkMode = !ThemeContext.get().darkMode;
  ThemeContext.dispatch({ type: 'DARK_MODE', payload: darkMode });
  await kept.darkMode.set(darkMode);
}
