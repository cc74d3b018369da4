import type { DocumentNode } from 'graphql';

interface Node {
  kind: string;
  [field: string]: unknown;
}

const tokens = /[_a-z]\w*|-?\d+(?:\.\d+)?|"[^"\\]*"|[!$:(){}[\]]/gi;

/**
 * Reads a document of ours into the form that the record cache works with. The library's reader also knows what no
 * document here uses, such as directives, and would be a good part of what the first page has to fetch.
 */
export function parse(text: string): DocumentNode {
  const parts = text.match(tokens) ?? [];
  let at = 0;
  const take = () => parts[at++]!;
  const takes = (part: string) => parts[at] === part && Boolean(take());
  const expect = (part: string) => {
    if (!takes(part)) throw new SyntaxError(`a document has "${parts[at]}" where "${part}" belongs`);
  };
  function many(open: string, read: () => Node, close: string): Node[] | undefined {
    if (!takes(open)) return undefined;
    const items: Node[] = [];
    while (!takes(close)) items.push(read());
    return items;
  }
  const name = (kind = 'Name'): Node => ({ kind, value: take() });
  const named = (kind: string): Node => ({ kind, name: name() });

  const pair = (kind: string) => (): Node => {
    const before = named(kind);
    expect(':');
    return { ...before, value: value() };
  };
  function value(): Node {
    const part = parts[at]!;
    if (takes('$')) return named('Variable');
    if (part === '{') return { kind: 'ObjectValue', fields: many('{', pair('ObjectField'), '}') };
    if (part === '[') return { kind: 'ListValue', values: many('[', value, ']') };
    if (part === 'true' || part === 'false') return { kind: 'BooleanValue', value: take() === 'true' };
    if (part.startsWith('"')) return { kind: 'StringValue', value: take().slice(1, -1), block: false };
    return name(/^[-\d]/.test(part) ? (part.includes('.') ? 'FloatValue' : 'IntValue') : 'EnumValue');
  }
  const selected = () => ({
    selectionSet: { kind: 'SelectionSet', selections: many('{', field, '}') },
  });
  function field(): Node {
    const first = name();
    const second = takes(':') && name();
    const alias = second ? { alias: first } : {};
    const given = { name: second || first, arguments: many('(', pair('Argument'), ')') };
    return { kind: 'Field', ...alias, ...given, ...(parts[at] === '{' && selected()) };
  }

  function type(): Node {
    let found: Node;
    if (takes('[')) {
      found = { kind: 'ListType', type: type() };
      expect(']');
    } else found = named('NamedType');
    return takes('!') ? { kind: 'NonNullType', type: found } : found;
  }
  function variable(): Node {
    expect('$');
    const found = named('Variable');
    expect(':');
    return { kind: 'VariableDefinition', variable: found, type: type() };
  }
  function definition(): Node {
    const operation = take();
    if (operation !== 'fragment') {
      const head = { ...named('OperationDefinition'), operation };
      return { ...head, variableDefinitions: many('(', variable, ')'), ...selected() };
    }
    const head = named('FragmentDefinition');
    expect('on');
    return { ...head, typeCondition: named('NamedType'), ...selected() };
  }

  const definitions: Node[] = [];
  while (at < parts.length) definitions.push(definition());
  return { kind: 'Document', definitions } as unknown as DocumentNode;
}
