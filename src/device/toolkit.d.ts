declare module 'react-native-web/dist/modules/useResponderEvents/ResponderSystem' {
  export function attachListeners(): void;
  export function addNode(id: number, node: HTMLElement | null, config: object): void;
  export function removeNode(id: number): void;
  export function getResponderNode(): HTMLElement | null;
}
