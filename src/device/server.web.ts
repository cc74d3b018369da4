/** Where the server is: the address that this page came from, unless another one is built in. */
export const serverAddress = (): string =>
  (process.env.EXPO_PUBLIC_SERVER_URL as string | undefined) || location.origin;
