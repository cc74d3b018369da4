import type { ReactNode } from 'react';

/** A phone shows its own size. */
export const Device = ({ children }: { children: ReactNode }) => children;
