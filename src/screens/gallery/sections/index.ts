import type { ComponentType } from 'react';
import { Buttons } from './Buttons.tsx';
import { Choices } from './Choices.tsx';
import { Fields } from './Fields.tsx';
import { Headers } from './Headers.tsx';
import { Messages } from './Messages.tsx';
import { People } from './People.tsx';
import { Notices } from './Notices.tsx';
import { Sheets } from './Sheets.tsx';
import { Waiting } from './Waiting.tsx';
import { Writing } from './Writing.tsx';

/** What the gallery shows, from top to bottom. */
export const sections: readonly { title: string; Section: ComponentType }[] = [
  { title: 'Buttons', Section: Buttons },
  { title: 'Headers', Section: Headers },
  { title: 'Sheets', Section: Sheets },
  { title: 'Messages', Section: Messages },
  { title: 'Notices', Section: Notices },
  { title: 'Fields', Section: Fields },
  { title: 'Choices', Section: Choices },
  { title: 'Writing', Section: Writing },
  { title: 'Waiting', Section: Waiting },
  { title: 'People', Section: People },
];
