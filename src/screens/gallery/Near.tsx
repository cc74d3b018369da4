import type { ReactNode } from 'react';

/** A phone draws everything. */
export const Near = ({ children }: { children: ReactNode }) => children;
