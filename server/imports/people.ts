import { mostInList } from '../../schema/teamImport.ts';
import { loginOf } from '../../src/lib/login.ts';
import { Refusal } from '../errors.ts';
import { plainAddress } from '../messages/contact.ts';
import { headingReader, type Column } from './headings.ts';

type Row = readonly string[];
type ColumnOf = (heading: string) => Column | undefined;

export interface People {
  /** Children as full name, user name and sub-groups; grown-ups as address and sub-groups. */
  people: string[][];
  /** Lines that name nobody, each as one text. */
  headings: string[];
}

/** Headings stand within so many lines. */
const top = 5;

const most = (rows: readonly Row[], holds: (row: Row) => boolean) => rows.filter(holds).length > rows.length / 2;
const pick = (row: Row, at: number) => row[at] ?? '';
const asText = (row: Row) => row.filter(Boolean).join(', ');

const isFull = ([name = '']: Row) => /\S\s+\S/.test(name);
const hasDigit = ([name = '']: Row) => /\d/.test(name);
/** User names are written small. */
const isSurname = (text: string) => /^(?:\p{Ll}[\p{L}'’]* )*[\p{Lu}\p{Lo}][\p{L}\p{M}.'’ -]*$/u.test(text);

/** How many lines at the top are no children, in a list without known headings: a title, or one word above full names. */
function linesAbove(rows: readonly Row[]): number {
  // Whoever is in the same sub-group as another is a child, whatever the name looks like.
  const belongs = ([, ...cells]: Row, below: readonly Row[]) =>
    cells.some((cell) => cell && below.some((other) => other.includes(cell)));
  const isOther = (row: Row, below: readonly Row[]) =>
    !belongs(row, below) && ((hasDigit(row) && !most(below, hasDigit)) || (!isFull(row) && most(below, isFull)));
  let count = 0;
  while (count < 2 && rows.length > count + 1 && isOther(rows[count]!, rows.slice(count + 1))) count += 1;
  return count;
}

/** Where the name of a child stands, of which some lists have two parts, and the rest. */
interface Places {
  names: readonly number[];
  login: number;
  groups: number;
}

function placesBy(headings: readonly (Column | undefined)[]): Places {
  const at = (column: Column) => headings.indexOf(column);
  const [name, first, last] = [at('name'), at('first'), at('last')];
  // Beside a first name, "Name" is the last one, and the other way round.
  const names = first < 0 && last < 0 ? [name] : [first < 0 ? name : first, last < 0 ? name : last];
  return { names, login: at('login'), groups: at('groups') };
}

/** Dates of birth, and the addresses of parents. */
const isNoLogin = (text: string) => /@|^\d+([./-])\d+\1\d+$/.test(text);

function placesIn(children: readonly Row[]): Places {
  const second = children.map((row) => pick(row, 1)).filter(Boolean);
  const holds = (test: (text: string) => boolean) => second.filter(test).length > second.length / 2;
  const inTwo = second.length > children.length / 2 && second.every(isSurname) && !most(children, isFull);
  if (inTwo) return { names: [0, 1], login: -1, groups: 2 };
  // Children share a class, and no user name.
  const isShared = holds((text) => second.indexOf(text) !== second.lastIndexOf(text));
  const groups = isShared && !children.some((row) => pick(row, 2)) ? 1 : 2;
  return { names: [0], login: isShared || holds(isNoLogin) ? -1 : 1, groups };
}

const nameColumns: readonly (Column | undefined)[] = ['name', 'first', 'last'];

/** The children of a list, with or without headings, and with their names in one column or in two. */
function childrenIn(rows: readonly Row[], columnOf: ColumnOf): People {
  const head = rows.slice(0, top).findIndex((row) => row.some((cell) => nameColumns.includes(columnOf(cell))));
  const numbered = head < 0 && rows.every(([number = '']) => /^\d+\.?$/.test(number));
  const lines = numbered ? rows.map((row) => row.slice(1)) : rows;
  const above = head < 0 ? linesAbove(lines) : head + 1;
  const children = lines.slice(above);
  const { names, login, groups } = head < 0 ? placesIn(children) : placesBy(rows[head]!.map(columnOf));
  const people = children.map((row) => [
    names.flatMap((at) => pick(row, at) || []).join(' '),
    pick(row, login),
    pick(row, groups),
  ]);
  return { people: people.filter((person) => person.some(Boolean)), headings: lines.slice(0, above).map(asText) };
}

/** An address, or a number as one dials it at home in the country with this calling code. */
function addressIn(text: string, callingCode: string): string | undefined {
  return plainAddress(text) ?? (/\d/.test(text) ? loginOf(text.replace(/[().\-/]/g, ' '), callingCode) : undefined);
}

/** The grown-ups of a list, who stand in the column that holds the most addresses. */
function grownUpsIn(rows: readonly Row[], columnOf: ColumnOf, callingCode: string): People {
  const columns = Array.from({ length: Math.max(0, ...rows.map((row) => row.length)) }, (_, at) => at);
  const found = columns.map((at) => rows.filter((row) => addressIn(pick(row, at), callingCode)).length);
  const address = Math.max(0, found.indexOf(Math.max(...found)));
  const isPerson = (row: Row) => addressIn(pick(row, address), callingCode) !== undefined;
  // The first line holds the headings, unless there is a title above them.
  const before = rows.slice(0, top).findIndex(isPerson);
  const head = rows.slice(0, before < 0 ? 1 : before).findLastIndex((row) => row.some(columnOf));
  const above = head < 0 ? Number(before !== 0) : head + 1;
  const byHeading = head < 0 ? -1 : rows[head]!.findIndex((cell) => columnOf(cell) === 'groups');
  const groups = byHeading < 0 ? address + 1 : byHeading;
  return {
    people: rows.slice(above).map((row) => {
      const text = pick(row, address);
      return [addressIn(text, callingCode) ?? text, pick(row, groups)];
    }),
    headings: rows.slice(0, above).map(asText),
  };
}

interface Reading {
  adults: boolean;
  /** Of the app, in the language of whoever imports the list: it shows them which headings to use. */
  texts: Record<string, string>;
  /** What goes before a number without one, such as "+49". */
  callingCode: string;
}

/** The people in the lines of a list, and what else stands there. */
export function peopleIn(rows: readonly Row[], { adults, texts, callingCode }: Reading): People {
  const checkLength = ({ length }: readonly unknown[], most: number) => {
    if (length > most) throw new Refusal('tooLarge', 'there are too many people in this list');
  };
  // Nobody waits while a list is looked through that is too long anyway.
  checkLength(rows, mostInList + top);
  const columnOf = headingReader(texts);
  const found = adults ? grownUpsIn(rows, columnOf, callingCode) : childrenIn(rows, columnOf);
  if (!found.people.length) throw new Refusal('badInput', 'this file holds no list');
  checkLength(found.people, mostInList);
  return found;
}
