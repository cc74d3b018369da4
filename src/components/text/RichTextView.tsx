import { useDeferredValue } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { isRightToLeftText, toLines, type Line, type Run } from '../../richtext/lines.ts';
import { useTheme } from '../../theme/index.ts';
import { useRichTextStyles, type RichTextStyles } from '../richTextStyles.ts';
import { linkTo } from './link';

const INDENT = 26;
/** More than fit on a screen. */
const AT_ONCE = 40;

const Words = ({ runs, styles }: { runs: readonly Run[]; styles: RichTextStyles }) =>
  runs.map(({ text, tags, href }, index) =>
    tags.length ? (
      <Text key={index} {...(href ? linkTo(href) : undefined)} style={tags.map((tag) => styles[tag])}>
        {text}
      </Text>
    ) : (
      text
    ),
  );

function LineView({ line, styles }: { line: Line; styles: RichTextStyles }) {
  const { tag, indent, quoted, marker, runs } = line;
  const style = styles[tag] ?? styles.div;
  const level = /^h[1-6]$/.test(tag) ? Number(tag[1]) : undefined;
  // A line without words keeps its height.
  const words = runs.some(({ text }) => text) ? <Words runs={runs} styles={styles} /> : '\u200b';
  const text = (
    <Text {...(level && { role: 'heading', 'aria-level': level })} style={marker ? [style, looks.words] : style}>
      {words}
    </Text>
  );
  if (tag === 'hr') return <View style={looks.rule} />;
  if (!indent && !quoted) return text;
  return (
    <View
      role={marker ? 'listitem' : undefined}
      style={[
        { marginStart: (marker ? indent - 1 : indent) * INDENT },
        quoted && looks.quote,
        marker ? looks.entry : undefined,
      ]}
    >
      {marker && <Text style={[style, looks.marker]}>{marker}</Text>}
      {text}
    </View>
  );
}

/** Entries that follow each other, as one list. */
function inLists(lines: Line[]): Line[][] {
  const groups: Line[][] = [];
  for (const line of lines) {
    const last = groups.at(-1);
    if (line.marker && last?.[0]?.marker) last.push(line);
    else groups.push([line]);
  }
  return groups;
}

interface Props {
  value: string;
  /** A style for each tag, where the text doesn't lie on the page's own ground. */
  stylesheet?: RichTextStyles;
  style?: StyleProp<ViewStyle>;
}

/**
 * Rich text as people read it. Each line is one text of the system, and of a very long text the rest comes when there is
 * time for it, so that a list of moments scrolls smoothly whatever people have written.
 */
export function RichTextView({ value, stylesheet, style }: Props) {
  const { darkMode } = useTheme();
  const own = useRichTextStyles(darkMode);
  const styles = stylesheet ?? own;
  const lines = toLines(value);
  const whole = useDeferredValue(value, '') === value;
  // Bullets and quotation bars stand on the side where the words begin, whatever the language around them.
  const direction = isRightToLeftText(lines) ? 'rtl' : 'ltr';
  const draw = (line: Line, index: number) => <LineView key={index} line={line} styles={styles} />;
  return (
    <View {...{ dir: direction }} style={[{ direction }, style]}>
      {inLists(whole ? lines : lines.slice(0, AT_ONCE)).map((group, index) =>
        group[0]?.marker ? (
          <View key={index} role="list" style={looks.list}>
            {group.map(draw)}
          </View>
        ) : (
          group.map((line) => draw(line, index))
        ),
      )}
    </View>
  );
}

const looks = StyleSheet.create({
  list: { marginBottom: 5 },
  entry: { flexDirection: 'row' },
  marker: { width: INDENT, textAlign: 'center' } satisfies TextStyle,
  words: { flex: 1 },
  quote: { borderStartWidth: 3, borderColor: '#8A8A8A', paddingStart: 12 },
  rule: { height: 1, marginVertical: 12, backgroundColor: '#8A8A8A' },
});
