import { DeviceType, deviceType } from 'expo-device';

export const isTablet = (): boolean => deviceType === DeviceType.TABLET;

export const isDesktop = (): boolean => deviceType === DeviceType.DESKTOP;
