/** A phone has no tabs that come back, and keeps what has to last in its secure store. */
export const remember = (_name: string, _value: object | null): void => undefined;
export const recall = <Value extends object>(_name: string): Value | undefined => undefined;
export const rememberHere = (_value: object): void => undefined;
export const recallHere = <Value extends object>(): Value | undefined => undefined;
export const claimPage = (_person: string): void => undefined;
export const isLeftBehind = (_person: string): boolean => false;

let byLink = false;

/** Something from outside leads to a page. */
export const noteLink = (): void => void (byLink = true);
export const cameByLink = (): boolean => byLink;
