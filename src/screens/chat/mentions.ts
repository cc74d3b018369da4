import type { ComponentRef, Ref } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

import { piecesOf, withMentions, type Mention } from '../../lib/messages.ts';

export interface MentionInputProps extends Omit<TextInputProps, 'value' | 'children'> {
  value: string;
  mentions: readonly Mention[];
  ref?: Ref<ComponentRef<typeof TextInput>>;
}

/** The text in pieces, of which some are the names of people who were chosen. */
export const namesIn = (value: string, mentions: readonly Mention[]): { text: string; isName: boolean }[] =>
  mentions.length
    ? piecesOf(withMentions(value, mentions)).map(({ text, kind }) => ({ text, isName: kind === 'mention' }))
    : [{ text: value, isName: false }];
