import {
  baseKeymap,
  chainCommands,
  deleteSelection,
  joinTextblockBackward,
  joinTextblockForward,
  lift,
} from 'prosemirror-commands';
import { redo, undo } from 'prosemirror-history';
import { keydownHandler, keymap } from 'prosemirror-keymap';
import { liftListItem, splitListItem } from 'prosemirror-schema-list';
import { Plugin, Selection, TextSelection, type Command } from 'prosemirror-state';

import { around, commands, liftInner, sink, toggleBox } from './commands.ts';
import { schema } from './schema.ts';

const { doc: text, entry, quote, line, break: lineBreak } = schema.nodes;

const addBreak: Command = ({ tr }, dispatch) => {
  dispatch?.(tr.replaceSelectionWith(lineBreak.create()).scrollIntoView());
  return true;
};

const nothing = text.create(null, line.create());
/** Whoever deletes everything begins anew, on a plain line. */
const deleteAll: Command = ({ doc, selection: { from, to }, tr }, dispatch) => {
  if (from > Selection.atStart(doc).from || to < Selection.atEnd(doc).to || doc.eq(nothing)) return false;
  tr.replaceWith(0, doc.content.size, nothing.content);
  dispatch?.(tr.setSelection(TextSelection.create(tr.doc, 1)));
  return true;
};

/** From the first letter to the last, so that the buttons find the lines that they are to change. */
const selectAll: Command = ({ doc, tr }, dispatch) => {
  dispatch?.(tr.setSelection(TextSelection.between(Selection.atStart(doc).$from, Selection.atEnd(doc).$to)));
  return true;
};

/** At the beginning of an entry or a quotation, the first press only takes the words out of it. */
const takeOut: Command = (state, dispatch) => {
  const { $from, empty } = state.selection;
  if (!empty || $from.parentOffset || $from.depth < 2 || $from.index(-1)) return false;
  return ($from.node(-1).type === quote ? lift : liftListItem(entry))(state, dispatch);
};

const tick: Command = (state, dispatch) => {
  const found = around(state, ({ type }) => type === entry);
  return found ? toggleBox(found.at)(state, dispatch) : false;
};

const back = chainCommands(deleteAll, deleteSelection, takeOut, joinTextblockBackward, baseKeymap['Backspace']!);
const forth = chainCommands(deleteAll, deleteSelection, joinTextblockForward, baseKeymap['Delete']!);

/** Tab moves the entries of lists. After Escape it leads out of the text, as it does everywhere else. */
function tabs(): Plugin {
  const move = keydownHandler({ Tab: sink, 'Shift-Tab': liftInner });
  let leaving = false;
  return new Plugin({
    props: {
      handleKeyDown(view, event) {
        if (event.key !== 'Tab') leaving = event.key === 'Escape' || (leaving && event.key === 'Shift');
        return !leaving && move(view, event);
      },
    },
  });
}

/** What the keyboard does beyond typing. */
export const keys = (): Plugin[] => [
  tabs(),
  keymap({
    'Mod-a': selectAll,
    'Mod-b': commands.bold,
    'Mod-i': commands.italic,
    'Mod-u': commands.underline,
    'Mod-z': undo,
    'Mod-y': redo,
    'Shift-Mod-z': redo,
    'Mod-Enter': tick,
    'Shift-Enter': addBreak,
    Enter: splitListItem(entry, { checked: false }),
    Backspace: back,
    'Mod-Backspace': back,
    Delete: forth,
    'Mod-Delete': forth,
  }),
  keymap(baseKeymap),
];
