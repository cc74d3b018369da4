import { createContext, useContext } from 'react';

export type HomeTabId = 'journals' | 'templates' | 'public' | 'teams' | 'shared';

/** Leads from one page of the home screen to another. */
export const HomeTab = createContext<(id: HomeTabId) => void>(() => undefined);
export const useHomeTab = () => useContext(HomeTab);
