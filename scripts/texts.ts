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
 * All texts of the interface come in one table, and the first page says a tenth of them. This takes them out of the code
 * of the start. A word of that code that happens to be the name of a text keeps it there, which costs little.
 */
export function splitTexts(whole: string): Split {
  const [names, categories] = /const categoryNames = \{([^}]*)\}/.exec(whole) ?? [];
  if (!names || !categories) throw new Error('the names of categories are not where they were');
  const code = whole.replace(names, 'const categoryNames = {}').replace(/\.\.\.\w+\.categoryNames/, () => categories);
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
  const written = ({ start, end }: { start: number; end: number }) => table.slice(start - 1, end - 1);
  for (const node of inner.properties)
    if (node.type === 'Property' && node.value.type === 'Literal')
      texts[written(node.key).replaceAll(/['"]/g, '')] = String(node.value.value);
    else others.push(written(node));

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

/** The names of most texts need no quotes. */
const literal = (texts: Texts) =>
  `{${Object.entries(texts)
    .map(([name, text]) => `${/^[a-z]\w*$/i.test(name) ? name : JSON.stringify(name)}:${JSON.stringify(text)}`)
    .join()}}`;
