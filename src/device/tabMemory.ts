/** A phone has no tabs that come back, and keeps what has to last in its secure store. */
export const remember = (_name: string, _value: object | null): void => undefined;
export const recall = <Value extends object>(_name: string): Value | undefined => undefined;
export const rememberHere = (_value: object): void => undefined;
export const recallHere = <Value extends object>(): Value | undefined => undefined;
export const claimPage = (_person: string): void => undefined;
export const isLeftBehind = (_person: string): boolean => false;
/** The app always starts at home: what lies above that by then has come from outside. */
export const cameByLink = (): boolean => true;
