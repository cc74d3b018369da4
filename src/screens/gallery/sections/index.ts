import { lazy, type ComponentType } from 'react';

const section = (title: string, load: () => Promise<ComponentType>) => ({
  title,
  Section: lazy(async () => ({ default: await load() })),
});

/** What the gallery shows, from top to bottom. Each section comes by itself, so that the page answers meanwhile. */
export const sections = [
  section('Buttons', async () => (await import('./Buttons.tsx')).Buttons),
  section('Headers', async () => (await import('./Headers.tsx')).Headers),
  section('Sheets', async () => (await import('./Sheets.tsx')).Sheets),
  section('Messages', async () => (await import('./Messages.tsx')).Messages),
  section('Notices', async () => (await import('./Notices.tsx')).Notices),
  section('Fields', async () => (await import('./Fields.tsx')).Fields),
  section('Choices', async () => (await import('./Choices.tsx')).Choices),
  section('Writing', async () => (await import('./Writing.tsx')).Writing),
  section('Waiting', async () => (await import('./Waiting.tsx')).Waiting),
  section('Lists', async () => (await import('./Lists.tsx')).Lists),
  section('Assistant', async () => (await import('./Assistant.tsx')).Assistant),
  section('Journals', async () => (await import('./Journals.tsx')).Journals),
  section('People', async () => (await import('./People.tsx')).People),
  section('Pictures', async () => (await import('../Pictures.tsx')).Pictures),
];
