import { act, render } from '@testing-library/react';
import type { DOMProps } from 'expo/dom';
import { useEffect, useImperativeHandle, type Ref } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { expect, test, vi } from 'vitest';
import '../testing/dom.ts';
import { createEditor } from '../../richtext/editor.ts';
import type { ToPage } from '../../richtext/messages.ts';
import { TextEditor } from './TextEditor.tsx';

interface PageProps {
  ref: Ref<object>;
  onReady: () => void;
  dom: DOMProps;
}

/** What each page with the text was told, and how it behaves. */
const pages = vi.hoisted((): { dom: DOMProps; told: ToPage[] }[] => []);
vi.mock('./EditorPage.tsx', () => ({
  default: function Page({ ref, onReady, dom }: PageProps) {
    useImperativeHandle(ref, () => ({ receive: (message: ToPage) => pages.at(-1)?.told.push(message) }), []);
    useEffect(() => {
      pages.push({ dom, told: [] });
      onReady();
      // eslint-disable-next-line react-hooks/exhaustive-deps -- a page is ready once
    }, []);
    return null;
  },
}));

vi.mock('./LinkPreviewer.tsx', () => ({ LinkPreviewer: () => null }));

test('a text that loses its web view behind the camera stands in a new one as soon as the app is seen', () => {
  const state = vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('background');
  let tell = (_: AppStateStatus) => {};
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    tell = listener;
    return { remove: () => undefined };
  });
  const editor = createEditor();
  render(<TextEditor RichText={editor} value="<p>At the</p>" setValue={() => undefined} darkMode={false} />);
  act(() => editor.hear({ type: 'change', html: '<p>At the lake</p>', above: 0 }));

  act(() => pages[0]!.dom.onRenderProcessGone!({} as never));
  expect(pages).toHaveLength(1);
  state.mockReturnValue('active');
  act(() => tell('active'));
  expect(pages).toHaveLength(2);
  expect(pages[1]!.told).toContainEqual({ type: 'open', html: '<p>At the lake</p>' });
});
