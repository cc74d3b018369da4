/*
 * Turns a GraphQL syntax tree into compact query text by walking it recursively. `print` picks the
 * notation by a node's `kind`, and `each` prints the child lists, joined with spaces. No state is
 * kept between calls, and a kind without a case throws.
 */
import type { ASTNode } from 'graphql';

/**
 * A missing or empty list gives no brackets either, since GraphQL allows no empty `()`. The string
 * of brackets is taken apart by character: `'()'` opens with `(` and closes with `)`.
 */
const each = (nodes: readonly ASTNode[] | undefined, [open = '', close = '']: string): string =>
  nodes?.length ? open + nodes.map(print).join(' ') + close : '';

/**
 * Writes a document of ours, as the record cache has changed it, for the server. The library's writer also knows schemas,
 * directives and how to break lines.
 */
export function print(node: ASTNode): string {
  switch (node.kind) {
    case 'Document':
      return each(node.definitions, '');
    case 'OperationDefinition': {
      const { operation, name, variableDefinitions, selectionSet } = node;
      return `${operation} ${name?.value ?? ''}${each(variableDefinitions, '()')}${print(selectionSet)}`;
    }
    case 'FragmentDefinition':
      return `fragment ${node.name.value} on ${print(node.typeCondition)}${print(node.selectionSet)}`;
    case 'VariableDefinition':
      return `${print(node.variable)}:${print(node.type)}`;
    case 'SelectionSet':
      return each(node.selections, '{}');
    case 'Field': {
      const { alias, name, arguments: given, selectionSet } = node;
      return `${alias ? `${alias.value}:` : ''}${name.value}${each(given, '()')}${selectionSet ? print(selectionSet) : ''}`;
    }
    case 'Argument':
    case 'ObjectField':
      return `${node.name.value}:${print(node.value)}`;
    case 'Variable':
      return `$${node.name.value}`;
    case 'NamedType':
      return node.name.value;
    case 'ListType':
      return `[${print(node.type)}]`;
    case 'NonNullType':
      return `${print(node.type)}!`;
    case 'ListValue':
      // These brackets stand outside `each`, which would drop them for an empty list, and `[]` is
      // a value that must reach the server.
      return `[${each(node.values, '')}]`;
    case 'ObjectValue':
      return `{${each(node.fields, '')}}`;
    case 'StringValue':
      // Quotes and line breaks inside the text have to be escaped.
      return JSON.stringify(node.value);
    case 'IntValue':
    case 'FloatValue':
    case 'EnumValue':
    case 'BooleanValue':
      return String(node.value);
    default:
      throw new TypeError(`no document of ours has a ${node.kind}`);
  }
}
