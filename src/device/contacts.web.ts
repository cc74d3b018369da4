import type { PickedContact } from './contacts';

export type { PickedContact };

interface ContactsManager {
  select: (fields: string[]) => Promise<{ name?: string[]; tel?: string[]; email?: string[] }[]>;
}

const { contacts } = (typeof navigator === 'undefined' ? {} : navigator) as { contacts?: ContactsManager };

/** Few browsers have a picker for contacts, and only on phones. */
export const pickContact: (() => Promise<PickedContact | 'denied' | undefined>) | undefined =
  contacts &&
  (async () => {
    const [contact] = await contacts.select(['name', 'tel', 'email']);
    return contact && { name: contact.name?.[0] ?? '', phones: contact.tel ?? [], emails: contact.email ?? [] };
  });
