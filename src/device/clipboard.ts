import { getStringAsync, setStringAsync } from 'expo-clipboard';
import { Platform } from 'react-native';

/** Milliseconds in which an app that comes back gets the focus. Before that, Android lets it read nothing that was copied. */
const FOCUS = 500;

/**
 * What was copied last, where it can be read without asking the person. iPhones would ask each time; there the keyboard
 * offers codes from messages and mails by itself.
 */
export async function copiedText(): Promise<string> {
  if (Platform.OS === 'ios') return '';
  await new Promise((resolve) => setTimeout(resolve, FOCUS));
  return getStringAsync();
}

export const copyText = async (text: string): Promise<void> => {
  await setStringAsync(text);
};
