/** Where somebody can be written to who may have no account: an e-mail address, or a phone number. */

export const isEmail = (text: string): boolean => /^[^\s@,;:<>()"]+@[^\s@,;:<>()"]+\.[^\s@,;:<>()".]+$/.test(text);
export const isPhone = (text: string): boolean => /^\+\d{6,15}$/.test(text);

/** An address in small letters, a number without blanks. */
export function plainAddress(typed: string): string | undefined {
  const address = typed.trim().toLowerCase();
  if (isEmail(address) && address.length <= 250) return address;
  const number = address.replace(/[\s().-]/g, '').replace(/^00/, '+');
  return isPhone(number) ? number : undefined;
}

/** What comes behind a plus leads to the same person. */
export const mailbox = (to: string): string => to.toLowerCase().replace(/^(.[^+@]*)\+[^@]*@/, '$1@');
