import { createContext } from 'react';

/** Whether a page stands in the dashboard, whose bar lies below it and which has no way back. */
export const InTab = createContext(false);

/** Whether a page stands within another one, below its tabs: title and edges are those of the outer page. */
export const InPage = createContext(false);
