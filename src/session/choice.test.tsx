import { act, render } from '@testing-library/react';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';

const device = vi.hoisted(() => ({ language: 'en-US' }));
vi.mock('../device/language', () => ({ deviceLanguage: () => device.language }));

/** The app as it is right after it was opened: only the device's memory is left from the time before. */
async function open() {
  vi.resetModules();
  const [choice, registry, main, provider, { LANGUAGES }, { toasts }] = await Promise.all([
    import('./choice.ts'),
    import('../i18n/registry.ts'),
    import('../state/main.ts'),
    import('./LanguageProvider.tsx'),
    import('../i18n/languages.ts'),
    import('../messages/toast.ts'),
  ]);
  const save = vi.fn(() => Promise.resolve());
  const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  return {
    ...choice,
    ...registry,
    toast: () => toasts.get()?.text2,
    french: LANGUAGES.find(({ code }) => code === 'fr')!,
    save,
    settle,
    setOnline: (payload: boolean) => act(() => main.mainReducer({ type: 'SET_NET_STATE', payload })),
    signIn: async (languageCodeId?: string) => {
      act(() => main.mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann', languageCodeId } }));
      await settle();
    },
    mount: async () => {
      render(<provider.LanguageProvider saveLanguage={save}>{null}</provider.LanguageProvider>);
      await settle();
    },
  };
}

beforeAll(() => open());
beforeEach(() => {
  localStorage.clear();
  device.language = 'en-US';
});

test('the first start speaks the language of the device, later ones the chosen language', async () => {
  device.language = 'fr-FR';
  let app = await open();
  await app.startLanguage();
  expect(app.getLanguage()).toBe('fr');
  await app.chooseLanguage('en-uk');
  app = await open();
  await app.startLanguage();
  expect(app.getLanguage()).toBe('en-uk');
});

test.each([
  ['fr', 'fr'],
  [undefined, 'en'],
])('a person whose record holds %s brings their language along', async (record, expected) => {
  const app = await open();
  await app.chooseLanguage('he');
  await app.mount();
  await app.signIn(record);
  expect(app.getLanguage()).toBe(expected);
  expect(localStorage.getItem('LanguageSelected')).toBe(expected);
  expect(app.save).not.toHaveBeenCalled();
});

test('a language chosen offline stays, and is saved when the network returns', async () => {
  let app = await open();
  await app.mount();
  await app.signIn('fr');
  await app.chooseLanguage('he');
  await app.settle();

  app = await open();
  await app.mount();
  await app.signIn('fr');
  expect(app.getLanguage()).toBe('he');
  expect(app.save).not.toHaveBeenCalled();

  app.setOnline(true);
  await app.settle();
  expect(app.save).toHaveBeenCalledExactlyOnceWith('he');

  await app.signIn('he');
  await app.signIn('fr');
  expect(app.getLanguage()).toBe('fr');
});

test('a language whose texts cannot be had leaves the former one, and says why', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const app = await open();
  app.french.load = () => Promise.reject(new Error('offline'));
  expect(await app.chooseLanguage('fr')).toBe(false);
  expect(app.toast()).toBe('A language needs a connection the first time you choose it.');
  expect(app.getLanguage()).toBe('en');
});
