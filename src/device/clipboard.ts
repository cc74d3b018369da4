import { getStringAsync, setStringAsync } from 'expo-clipboard';
import { Platform } from 'react-native';

/**
 * What was copied last, where it can be read without asking the person. iPhones would ask each time; there the keyboard
 * offers codes from messages and mails by itself.
 */
export const copiedText = (): Promise<string> => (Platform.OS === 'ios' ? Promise.resolve('') : getStringAsync());

export const copyText = async (text: string): Promise<void> => {
  await setStringAsync(text);
};
