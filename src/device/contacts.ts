import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';

import { systemPage } from './presenting';

/** Somebody in the device's address book, with all ways to reach them. */
export interface PickedContact {
  name: string;
  phones: string[];
  emails: string[];
}

/**
 * Opens the device's address book; nothing comes back when it is closed, and `denied` when the system shows the app none of
 * it and won't ask again. Missing where there is none.
 */
export const pickContact: (() => Promise<PickedContact | 'denied' | undefined>) | undefined = async () => {
  // The picker gives no more than the contact's id; without the permission there is nothing to read by it.
  const { granted, canAskAgain, accessPrivileges } = await requestPermissionsAsync();
  if (!granted) return canAskAgain ? undefined : 'denied';
  const contact = await systemPage(() => Contact.presentPicker(), null);
  if (!contact) return undefined;
  try {
    const details = await contact.getDetails([ContactField.FULL_NAME, ContactField.PHONES, ContactField.EMAILS]);
    return {
      name: details.fullName ?? '',
      phones: details.phones.flatMap(({ number }) => number ?? []),
      emails: details.emails.flatMap(({ address }) => address ?? []),
    };
  } catch (error) {
    // An iPhone's picker shows everybody, also to an app that may read only some.
    if (accessPrivileges === 'limited') return 'denied';
    throw error;
  }
};
