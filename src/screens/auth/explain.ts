import type { Refused } from '../../cloud/accounts.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { fillText, Strings, type TextKey } from '../../i18n/index.ts';
import type { TypedLogin } from '../../lib/login.ts';
import { alert } from '../../messages/questions.ts';
import { goTo, navigation, replaceWith } from '../../navigation/navigation.ts';
import { StoryContext, updateStoryStateValues } from '../../state/story.ts';
import { closeSheets, enterWithProvider, resumeSignUp } from './entering.ts';
import { adviceOn, providerOf, type Situation, type Step } from './refusals.ts';
import { loginIn, typing, withEnding } from './typedLogin.ts';

/** What was typed when the refusal came, and goes along to where the person goes on. */
export interface Typed {
  login?: TypedLogin;
  password?: string;
}

const inSheet = () => StoryContext.get().loginModal || StoryContext.get().signupModal;

const forms = new Set<string | undefined>(['LoginScreen', 'SignupScreen']);

/** To a form, in the sheet or on its page. There is no way back from one form to the other. */
export function toForm(form: 'LoginScreen' | 'SignupScreen', login?: TypedLogin): void {
  if (inSheet()) updateStoryStateValues({ loginModal: form === 'LoginScreen', signupModal: form === 'SignupScreen' });
  else (forms.has(navigation.getCurrentRoute()?.name) ? replaceWith : goTo)(form, { login });
}

export function toReset(login?: TypedLogin): void {
  closeSheets();
  goTo('ForgotPassword', { enteredEmail: login?.text });
}

const nameIn = (login?: TypedLogin): string => (login && loginIn(withEnding(login))) ?? '';

const steps: Record<Step, (typed: Typed, refused: Refused) => unknown> = {
  signUp: ({ login }) => toForm('SignupScreen', login),
  logIn: ({ login }) => toForm('LoginScreen', login),
  reset: ({ login }) => toReset(login),
  confirm: async ({ login = typing(''), password = '' }) => {
    const refused = await resumeSignUp({ username: loginIn(login) ?? '', password });
    if (refused) await explain(refused, { doing: 'code' });
  },
  restore: ({ login }) => {
    closeSheets();
    goTo('DeleteAccount', { Restore: true, emailOrPhoneInput: nameIn(login) });
  },
  provider: async (_, refused) => {
    const provider = providerOf(refused);
    const again = provider && (await enterWithProvider(provider));
    if (again) await explain(again, { doing: 'login', provider });
  },
  newPassword: ({ login, password }) => {
    closeSheets();
    goTo('CompletePassword', { username: nameIn(login), password: password ?? '' });
  },
  otherCode: goBack,
  secondFactor: () => {
    closeSheets();
    goTo('MFAScreen');
  },
};

/** What is said under a field of the form. */
export interface FieldError {
  field: 'password' | 'code';
  text: TextKey;
}

/**
 * Tells somebody why they were refused and leads on as they choose. What belongs under a field of the form comes back,
 * for the form to say it there.
 */
export async function explain(
  refused: Refused,
  situation: Omit<Situation, 'login'>,
  typed: Typed = {},
): Promise<FieldError | undefined> {
  const advice = adviceOn(refused, { ...situation, login: nameIn(typed.login) });
  if (!advice) return undefined;
  const { title, text, fill = {}, field, next, button } = advice;
  if (field && text) return { field, text };
  const words = (key?: TextKey) => key && fillText(Strings[key], fill);
  const said = { title: words(title), message: words(text) };
  if (!next) {
    await alert(said);
    return undefined;
  }
  const buttons = button && [
    { text: Strings.cancel, style: 'cancel' as const },
    { text: Strings[button], value: true },
  ];
  if (!buttons || (await alert<boolean>({ ...said, buttons, cancelable: true }))) await steps[next](typed, refused);
  return undefined;
}
