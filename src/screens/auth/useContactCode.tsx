import { useState, type ReactNode } from 'react';

import type { Answer } from '../../cloud/accounts.ts';
import { useStrings } from '../../i18n/index.ts';
import { online, proved } from '../../session/proof.ts';
import { refreshSession } from '../../session/session.ts';
import { explain, type FieldError } from './explain.ts';
import { OtpModal } from './Otp.tsx';
import type { Doing } from './refusals.ts';
import { useSending } from './useSending.ts';

interface Steps<Confirmed extends Answer> {
  doing: Doing;
  /** Has a code sent to an address or number. */
  request: (login: string) => Promise<Answer>;
  confirm: (login: string, code: string) => Promise<Confirmed>;
  done?: (answer: Extract<Confirmed, { ok: true }>) => unknown;
  /** Nothing is asked any more, whatever has come of it. */
  gone?: () => void;
  /** Stands below the code. */
  note?: ReactNode;
}

/** Makes an address or number somebody's own: a code goes to it, and a sheet asks for that. */
export function useContactCode<Confirmed extends Answer>({
  doing,
  request,
  confirm,
  done,
  gone,
  note,
}: Steps<Confirmed>): {
  ask: (login: string) => Promise<void>;
  /** Asks for a code that was sent before. */
  goOn: (login: string) => void;
  asking: boolean;
  sheet: ReactNode;
} {
  const texts = useStrings();
  /** Where a code is on its way to. */
  const [asked, setAsked] = useState('');
  const [open, setOpen] = useState(false);
  const [code, setCode] = useState('');
  const [wrong, setWrong] = useState<FieldError>();
  const [sending, send] = useSending();

  const enter = (digits: string) => {
    setCode(digits);
    setWrong(undefined);
  };
  const goOn = (login: string) => {
    setAsked(login);
    setOpen(true);
  };
  const ask = async (login: string) => {
    enter('');
    const answer = await send(() => proved(() => request(login)));
    if (!answer) return;
    if (!answer.ok) {
      await explain(answer, { doing });
      return open ? undefined : gone?.();
    }
    goOn(login);
  };
  const finish = async () => {
    const answer = await send(() => online(() => confirm(asked, code)));
    if (!answer) return;
    if (!answer.ok) return setWrong(await explain(answer, { doing: 'code' }));
    setOpen(false);
    void refreshSession();
    await done?.(answer as Extract<Confirmed, { ok: true }>);
  };

  const sheet = (
    <OtpModal
      visible={open}
      loading={sending}
      code={code}
      setCode={enter}
      username={asked}
      error={wrong && texts[wrong.text]}
      onHandleResendOtp={() => ask(asked)}
      onHandleContinue={finish}
      closeModal={() => setOpen(false)}
      {...(gone && { onGone: gone })}
    >
      {note}
    </OtpModal>
  );
  return { ask, goOn, asking: sending && !open, sheet };
}
