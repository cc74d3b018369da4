import { createContext } from 'react';

/** Whether a page stands in the dashboard, whose bar lies below it and which has no way back. */
export const InTab = createContext(false);
