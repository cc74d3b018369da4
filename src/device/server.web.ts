/** Where the server is: the address that this page came from, unless another one is built in. */
export function serverAddress(): string {
  if (process.env.EXPO_PUBLIC_SERVER_URL) return process.env.EXPO_PUBLIC_SERVER_URL;
  // The development server of the app only hands out the app; ours runs beside it.
  if (__DEV__ && location.port === '8081') return `${location.protocol}//${location.hostname}:4000`;
  return location.origin;
}
