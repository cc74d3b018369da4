import { openOutside } from '../../device/outside.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';

/** What makes a text or a button lead to an address outside the app. */
export const linkTo = (address: string) => ({
  role: 'link' as const,
  onPress: () =>
    void openOutside(address).catch(() =>
      // Without an app for letters or calls, one can still write it down.
      alert({ title: Strings.noAppForLink, message: address.replace(/^(?:mailto|tel):([^?]*).*/i, '$1') }),
    ),
});
