import type { FoundPerson } from '../../api/people.ts';
import { checkCountryCode } from '../../api/phone.ts';
import type { Invitee } from '../../api/shares.ts';
import { EMAIL_VALIDATION_REGEX } from '../../components/forms/validation.ts';

const looksLikeNumber = /^\+?[\d\s().-]{6,}$/;

/** What somebody typed as an address or number that an invitation can reach; anything else is a name, or not finished. */
export function addressIn(text: string): Pick<Invitee, 'email' | 'phone'> | undefined {
  const typed = text.trim();
  if (EMAIL_VALIDATION_REGEX.test(typed)) return { email: typed };
  const phone = looksLikeNumber.test(typed) && checkCountryCode(typed.replace(/[^\d+]/g, ''));
  return phone ? { phone } : undefined;
}

/** A person who was found; with the address that led to them, they are known by it, too. */
export const personFound = (
  { id, fullName, profilePic, email, phoneNumber }: FoundPerson,
  typed?: Pick<Invitee, 'email' | 'phone'>,
): Invitee => ({
  person: id,
  name: fullName ?? '',
  profilePic,
  email: typed?.email ?? email,
  phone: typed?.phone ?? phoneNumber,
});

/** Somebody whom nobody knows here yet. */
export const stranger = ({ email, phone }: Pick<Invitee, 'email' | 'phone'>, name = ''): Invitee => {
  const person = (email ?? phone)!;
  return { person, name: name || person, email: email ?? null, phone: phone ?? null };
};
