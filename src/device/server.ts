import Constants from 'expo-constants';

/** Where the server is: as built in, or beside the development server that this app came from. */
export function serverAddress(): string {
  const given = process.env.EXPO_PUBLIC_SERVER_URL as string | undefined;
  if (given) return given;
  const host = Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';
  return `http://${host}:4000`;
}
