import { parseSync } from 'vite';

/** Stands in the code for the texts of the first page until it is known what that says. */
const PLACE = '__firstTexts__';
const begin = 'const enStrings = {';
const end = '\n  };';

type Texts = Record<string, string>;

export interface Split {
  /** The code without its texts. */
  code: string;
  /** Puts the texts that these pieces of finished code name into one of them. */
  complete: (finished: string, firstPages: string[]) => string;
  /** A file that brings all others. */
  later: () => string;
}

/**
 * All texts of the interface stand in one table, and the first page says a tenth of them. This takes them out of the code
 * of the start. A word of that code that happens to be the name of a text keeps it there, which costs little.
 */
export function splitTexts(code: string): Split {
  const from = code.indexOf(begin) + begin.length - 1;
  const to = code.indexOf(end, from) + end.length - 1;
  const table = code.slice(from, to);
  const { program, errors } = parseSync('texts.js', `(${table})`);
  const [statement] = program.body;
  const object = statement?.type === 'ExpressionStatement' ? statement.expression : undefined;
  const inner = object?.type === 'ParenthesizedExpression' ? object.expression : object;
  if (errors.length || inner?.type !== 'ObjectExpression') throw new Error('the texts are not where they were');
  const texts: Texts = {};
  const others: string[] = [];
  for (const node of inner.properties)
    if (node.type === 'Property' && node.key.type === 'Identifier' && node.value.type === 'Literal')
      texts[node.key.name] = String(node.value.value);
    else others.push(table.slice(node.start - 1, node.end - 1));

  const later = { ...texts };
  return {
    code: `${code.slice(0, from)}{${[`...${PLACE}`, ...others].join()}}${code.slice(to)}`,
    complete: (finished, firstPages) => {
      const words = new Set(firstPages.join('\n').match(/[\w$]+/g));
      const first: Texts = {};
      for (const [name, text] of Object.entries(texts)) {
        if (!words.has(name)) continue;
        first[name] = text;
        delete later[name];
      }
      return finished.replace(PLACE, () => literal(first));
    },
    later: () => `addTexts(${literal(later)});`,
  };
}

/** Names of texts are names that code may use as they are. */
const literal = (texts: Texts) =>
  `{${Object.entries(texts)
    .map(([name, text]) => `${name}:${JSON.stringify(text)}`)
    .join()}}`;
