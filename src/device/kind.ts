import { DeviceType, deviceType, isDevice } from 'expo-device';

export const isTablet = (): boolean => deviceType === DeviceType.TABLET;

export const isDesktop = (): boolean => deviceType === DeviceType.DESKTOP;

export const isEmulator = (): boolean => !isDevice;
