import NetInfo from '@react-native-community/netinfo';

/** Tells whether the device is connected, now and at each change; null while it cannot tell. Gives what ends that. */
export const watchNetwork = (report: (connected: boolean | null) => void): (() => void) =>
  NetInfo.addEventListener(({ isConnected }) => report(isConnected));
