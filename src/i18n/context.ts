import { createStore } from '../state/store.ts';

interface LanguageState {
  /** The code last chosen in this run, by a person or by their account; null before. */
  language: string | null;
}

interface LanguageAction {
  type: 'SET_LANGUAGE';
  language: string;
}

export const LanguageContext = createStore<LanguageState, LanguageAction>({ language: null }, (state, action) =>
  action.type === 'SET_LANGUAGE' ? { language: action.language } : state,
);
