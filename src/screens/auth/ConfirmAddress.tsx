import { useEffect, useEffectEvent } from 'react';
import { Text } from 'react-native';

import { checkOwnCode, sendOwnCode } from '../../cloud/accountsSecurity.ts';
import { useStrings } from '../../i18n/index.ts';
import { kept } from '../../state/kept.ts';
import { mainReducer, useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { useContactCode } from './useContactCode.tsx';

/**
 * Facebook doesn't say whether an address is confirmed, so whoever comes from there is asked for a code. It can wait until the
 * next time.
 */
export function ConfirmAddress() {
  const { confirmAddressNote } = useStrings();
  const { faint } = useStyle(LoginScreen);
  const address = useMain(({ addressToConfirm }) => addressToConfirm);
  const { ask, goOn, sheet } = useContactCode({
    doing: 'code',
    request: () => sendOwnCode('address'),
    confirm: (_, code) => checkOwnCode('address', code),
    gone: () => {
      void kept.addressToConfirm.remove();
      mainReducer({ type: 'CONFIRM_ADDRESS', addressToConfirm: null });
    },
    note: <Text style={faint}>{confirmAddressNote}</Text>,
  });
  const begin = useEffectEvent(async (login: string) => {
    // Another code would end the one that somebody has just read in their mail.
    if ((await kept.addressToConfirm.get()) === login) return goOn(login);
    await kept.addressToConfirm.set(login);
    await ask(login);
  });
  useEffect(() => {
    if (address) void begin(address);
  }, [address]);
  return sheet;
}
