import { lift, setBlockType, splitBlock, toggleMark } from 'prosemirror-commands';
import { NodeRange, type Attrs, type MarkType, type Node } from 'prosemirror-model';
import { liftListItem, sinkListItem, wrapInList } from 'prosemirror-schema-list';
import { Selection, TextSelection, type Command, type EditorState } from 'prosemirror-state';
import { findWrapping, liftTarget } from 'prosemirror-transform';

import { COMMANDS, type Command as Name } from '../messages.ts';
import { schema } from './schema.ts';

const { line, list, entry, quote, rule } = schema.nodes;

type Test = (node: Node) => boolean;
const isList = (node: Node) => node.type === list;

/** The nearest one around the caret that passes, and where it begins. */
export function around({ selection: { $from } }: EditorState, test: Test): { node: Node; at: number } | undefined {
  for (let depth = $from.depth; depth > 0; depth--)
    if (test($from.node(depth))) return { node: $from.node(depth), at: $from.before(depth) };
  return undefined;
}

/** One after the other as a single step, which is taken back at once. Each sees what the one before it has made. */
const inTurn =
  (...commands: Command[]): Command =>
  (state, dispatch) => {
    const all = state.tr;
    let now = state;
    for (const command of commands)
      command(now, (done) => {
        for (const step of done.steps) all.step(step);
        now = now.apply(done);
      });
    if (!all.docChanged) return false;
    dispatch?.(all.setSelection(Selection.fromJSON(all.doc, now.selection.toJSON())).scrollIntoView());
    return true;
  };

/** The first that has something to do does it. */
const either =
  (...commands: Command[]): Command =>
  (state, dispatch, view) =>
    commands.some((command) => command(state, dispatch, view));

/** Takes the lines out of the nearest quotation or indent that passes. */
const unwrap =
  (test: Test): Command =>
  ({ selection: { $from, $to }, tr }, dispatch) => {
    const range = $from.blockRange($to, test);
    const target = range && liftTarget(range);
    if (!range || target == null) return false;
    dispatch?.(tr.lift(range, target).scrollIntoView());
    return true;
  };

/** Puts the lines into a quotation or indent; an entry only together with its list. */
const wrap =
  (attrs: Attrs): Command =>
  ({ selection: { $from, $to }, tr }, dispatch) => {
    const { depth = -1 } = $from.blockRange($to) ?? {};
    for (let outer = depth; outer >= 0; outer--) {
      const range = new NodeRange($from, $to, outer);
      const wrapping = findWrapping(range, quote, attrs);
      if (!wrapping) continue;
      dispatch?.(tr.wrap(range, wrapping).scrollIntoView());
      return true;
    }
    return false;
  };

/** Makes the list at the caret one of another kind. */
const turnInto =
  (kind: unknown): Command =>
  (state, dispatch) => {
    const found = around(state, isList);
    if (!found || found.node.attrs['kind'] === kind) return false;
    const tr = state.tr.setNodeMarkup(found.at, null, { kind });
    found.node.forEach((_, offset) => tr.setNodeMarkup(found.at + 1 + offset, null, { checked: false }));
    dispatch?.(tr);
    return true;
  };

const plain = setBlockType(line);

/** Takes what is selected of the first list out of it, and keeps the selection. */
const leaveFirst: Command = (state, dispatch) => {
  const { selection, doc, tr } = state;
  const { from, to } = selection;
  const [first] = listsIn(state);
  if (!first) return false;
  const begin = doc.resolve(Math.max(from, first.at + 1));
  const end = doc.resolve(Math.min(to, first.at + first.node.nodeSize - 1));
  const inside = state.apply(tr.setSelection(TextSelection.between(begin, end)));
  return liftListItem(entry)(inside, (done) => dispatch?.(done.setSelection(selection.map(done.doc, done.mapping))));
};

function listsIn({ doc, selection: { from, to } }: EditorState) {
  const lists: { node: Node; at: number }[] = [];
  doc.nodesBetween(from, to, (node, at) => void (isList(node) && lists.push({ node, at })));
  return lists;
}

const toggleList =
  (kind: Name): Command =>
  (state, dispatch) => {
    const { $from, $to } = state.selection;
    const lists = listsIn(state);
    const leave = Array<Command>(lists.length).fill(leaveFirst);
    // Lines and entries together all become entries.
    if (!$from.blockRange($to, isList)) return inTurn(...leave, plain, wrapInList(list, { kind }))(state, dispatch);
    return (lists.at(-1)?.node.attrs['kind'] === kind ? inTurn(...leave) : turnInto(kind))(state, dispatch);
  };

/** Moves an entry into the one above it. A list that begins there is of the same kind as the one around it. */
export const sink: Command = (state, dispatch) =>
  inTurn(sinkListItem(entry), (now, go) => {
    const inner = around(now, isList);
    const begins = inner && now.selection.from <= inner.at + (inner.node.firstChild?.nodeSize ?? 0);
    return Boolean(begins) && turnInto(around(state, isList)?.node.attrs['kind'])(now, go);
  })(state, dispatch);

/** Takes an entry out of an inner list, into the one around it. */
export const liftInner: Command = (state, dispatch) => {
  const inner = around(state, isList);
  const outer = inner && state.doc.resolve(inner.at).parent.type === entry;
  return Boolean(outer) && liftListItem(entry)(state, dispatch);
};

const isIndent: Test = ({ type, attrs }) => type === quote && attrs['indent'] === true;
const isQuote: Test = ({ type, attrs }) => type === quote && attrs['indent'] === false;

const goBelow: Command = ({ selection: { $to }, tr }, dispatch) => {
  const end = $to.after(1);
  tr.insert(end, line.create());
  dispatch?.(tr.setSelection(Selection.near(tr.doc.resolve(end))));
  return true;
};

/** Draws a line across the text, with room to go on below. Lists and quotations stay whole. */
const addRule: Command = (state, dispatch) => {
  const { depth, parent } = state.selection.$to;
  if (!depth) return false;
  const room = depth > 1 ? [goBelow] : parent.content.size ? [splitBlock] : [];
  return inTurn(...room, ({ selection: { $from }, tr }, add) => {
    add?.(tr.insert($from.before(), rule.create()));
    return true;
  })(state, dispatch);
};

const heading =
  (tag: string): Command =>
  (state, dispatch) =>
    (state.selection.$from.parent.attrs['tag'] === tag ? plain : setBlockType(line, { tag }))(state, dispatch);

const { bold, italic, underline, strikethrough } = schema.marks;
const marks: Partial<Record<Name, MarkType>> = { bold, italic, underline, strikethrough };

export const commands: Record<Name, Command> = {
  bold: toggleMark(bold),
  italic: toggleMark(italic),
  underline: toggleMark(underline),
  strikethrough: toggleMark(strikethrough),
  bullets: toggleList('bullets'),
  numbers: toggleList('numbers'),
  h1: heading('h1'),
  h2: heading('h2'),
  h3: heading('h3'),
  h4: heading('h4'),
  h5: heading('h5'),
  h6: heading('h6'),
  checklist: toggleList('checklist'),
  quote: either(unwrap(isQuote), wrap({ indent: false })),
  line: addRule,
  indent: either(sink, wrap({ indent: true })),
  outdent: either(liftInner, unwrap(isIndent), liftListItem(entry), lift),
};

/** What the words at the caret are, by the names of the commands that made them so. */
export function formatsOf(state: EditorState): Name[] {
  const { $from, from, to, empty } = state.selection;
  const active = state.storedMarks ?? $from.marks();
  const inList = around(state, isList)?.node.attrs;
  return COMMANDS.filter((name) => {
    const mark = marks[name];
    if (mark) return empty ? mark.isInSet(active) : state.doc.rangeHasMark(from, to, mark);
    if (name === 'quote') return around(state, isQuote);
    return name === inList?.['kind'] || name === $from.parent.attrs['tag'];
  });
}

/** Ticks the box of an entry, or takes the tick back. */
export const toggleBox =
  (at: number): Command =>
  ({ doc, tr }, dispatch) => {
    const node = doc.nodeAt(at);
    if (node?.type !== entry || doc.resolve(at).parent.attrs['kind'] !== 'checklist') return false;
    dispatch?.(tr.setNodeMarkup(at, null, { checked: !node.attrs['checked'] }));
    return true;
  };
