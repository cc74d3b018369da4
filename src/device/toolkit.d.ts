declare module 'react-native-web/dist/modules/useResponderEvents/ResponderSystem' {
  /** What a part of a page does on gestures. */
  export interface Config {
    /** Of lists only. */
    onScrollShouldSetResponder?: unknown;
    onMoveShouldSetResponder?: unknown;
  }
  export function attachListeners(): void;
  export function addNode(id: number, node: HTMLElement | null, config: Config): void;
  export function removeNode(id: number): void;
  export function getResponderNode(): HTMLElement | null;
}
