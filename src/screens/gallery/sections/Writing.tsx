import { useState } from 'react';
import { Text, View } from 'react-native';

import { EditorToolbar } from '../../../components/text/EditorToolbar.tsx';
import { LinkCard } from '../../../components/text/LinkPreviewer.tsx';
import { RichTextView } from '../../../components/text/RichTextView.tsx';
import { TextEditor } from '../../../components/text/TextEditor.tsx';
import { createEditor } from '../../../richtext/editor.ts';
import { FONTS, useTheme } from '../../../theme/index.ts';
import { State } from '../State.tsx';

const text =
  '<h1>A day at the sea</h1><p>We walked <b>all the way</b> to the <i>lighthouse</i> and back, ' +
  '<u>twelve</u> kilometres in <s>three</s> four hours. <a href="https://narevo.example/sea">The map</a></p>' +
  '<ul><li>Shells<ul><li>white</li><li>blue</li></ul></li><li>A kite</li></ul>' +
  '<ol><li>Swim</li><li>Eat</li></ol>' +
  '<ul class="checklist"><li class="checked">Sun cream</li><li>Towels</li></ul>' +
  '<blockquote>“The sea, once it casts its spell, holds one in its net of wonder forever.”</blockquote>' +
  '<hr><p>אחר כך אכלנו גלידה.</p>';

const preview = {
  url: 'https://narevo.example/sea',
  title: 'The lighthouse path',
  description: 'Twelve kilometres along the cliffs, with two places for a swim and a café at the end that is worth it.',
  siteName: 'Narevo Walks',
  images: [],
};

export function Writing() {
  const { darkMode, faint } = useTheme();
  const [editor] = useState(createEditor);
  const [html, setHtml] = useState(text);
  return (
    <View style={{ gap: 20, maxWidth: 640 }}>
      <State name="Writing: the bar belongs above the keyboard">
        <View style={{ borderWidth: 1, borderColor: faint, borderRadius: 12, padding: 12, overflow: 'hidden' }}>
          <TextEditor RichText={editor} value={text} setValue={setHtml} darkMode={darkMode} />
          <EditorToolbar editor={editor} />
        </View>
      </State>
      <State name="Reading: what has just been written">
        <RichTextView value={html} />
      </State>
      <State name="What a link leads to: under a moment, in another person's message, in one's own">
        <LinkCard preview={preview} />
        <LinkCard preview={preview} leftChat />
        <LinkCard preview={preview} rightChat />
      </State>
      <Text style={{ color: faint, fontFamily: FONTS.fontRegular, fontSize: 13 }}>{html}</Text>
    </View>
  );
}
