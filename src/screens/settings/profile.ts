import { storeFileInS3 } from '../../api/media.ts';
import type { PickedMedia } from '../../components/capture/pick.ts';
import { changeMyself } from '../../session/myself.ts';
import type { SignedInUser } from '../../state/main.ts';

/** What people change about themselves. */
export interface Profile {
  fullName: string;
  aboutMe: string;
  /** A day, which is the same one everywhere: "1988-03-14", perhaps with a time behind it. */
  dateBirth: string;
}

export const profileOf = (person: SignedInUser | null): Profile => ({
  fullName: person?.fullName ?? '',
  aboutMe: person?.aboutMe ?? '',
  dateBirth: person?.dateBirth ?? '',
});

const two = (number: number) => String(number).padStart(2, '0');

/** A chosen day as it is stored, and a stored one at this device's midnight; today for none. */
export const dayText = (date: Date): string =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
export function dayIn(text: string): Date {
  const date = new Date(`${text.slice(0, 10)}T00:00`);
  return isNaN(date.getTime()) ? new Date() : date;
}

export const shownDay = (date: Date): string => dayText(date).split('-').reverse().join('/');

/** What was typed and isn't what the record says. */
export function changesIn(person: SignedInUser | null, typed: Partial<Profile>): Partial<Profile> {
  const before = profileOf(person);
  return Object.fromEntries(Object.entries(typed).filter(([field, value]) => value !== before[field as keyof Profile]));
}

/**
 * Stores a new picture, and only then the record that names it. Of the record it sends what was changed. Fails with the
 * reason, and can be called again with the same.
 */
export async function saveProfile(
  person: SignedInUser | null,
  typed: Partial<Profile>,
  picture?: PickedMedia,
): Promise<void> {
  const changed = changesIn(person, typed);
  if (picture) await storeFileInS3(picture.path, picture.objectName);
  if (!picture && !Object.keys(changed).length) return;
  const saved = await changeMyself({
    ...changed,
    ...(picture && { profilePic: picture.objectName }),
  });
  if (!saved.success) throw saved.error;
}
