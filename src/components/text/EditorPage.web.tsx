import { useEffect, useRef } from 'react';
import type { Editor } from '../../richtext/editor.ts';
import { openPage } from '../../richtext/page.ts';
import { pageStyle } from '../../richtext/pageStyle.ts';
import { FONTS } from '../../theme/index.ts';

const style = `${pageStyle}
.rich-text{font-family:${FONTS.fontRegular}}
.rich-text :is(h1,h2,h3,h4,h5,h6,b,strong){font-family:${FONTS.fontBold}}
.rich-text :is(i,em){font-family:${FONTS.fontItalic}}
`;

/**
 * The text that is written, in the app's own page: there it has the app's fonts, and the browser's keyboard, spelling
 * help and screen readers treat it like any field. It is safe because nothing but cleaned markup is ever put in.
 */
export function EditorPage({ editor }: { editor: Editor }) {
  const text = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!text.current) return;
    const closed = new AbortController();
    editor.connect(openPage(text.current, editor.hear, closed.signal));
    return () => {
      closed.abort();
      editor.connect(undefined);
    };
  }, [editor]);
  return (
    <>
      <style href="rich-text" precedence="default">
        {style}
      </style>
      <div ref={text} className="rich-text" dir="auto" />
    </>
  );
}
