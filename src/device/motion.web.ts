/** Whether the person has asked their system for no movement. */
export const wantsNoMotion = (): boolean =>
  typeof matchMedia === 'function' && matchMedia('(prefers-reduced-motion: reduce)').matches;
