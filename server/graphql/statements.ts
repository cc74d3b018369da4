import { randomBytes } from 'node:crypto';

import type { FragmentDefinitionNode } from 'graphql';
import { LRUCache } from 'lru-cache';

import { connectionLife, type Querier } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import type { Media } from '../media/index.ts';
import { spared } from '../memory.ts';
import { Compiler, roomForOthers, shapeOf, type Root } from './compile.ts';
import type { Variables } from './filter.ts';
import type { PageTokens, Place } from './tokens.ts';

/** Who asks, and under which address they reach the server: files are signed for that address. */
export interface Asker {
  /** Null for a visitor: no id is theirs, so they get what everybody may read. */
  caller: string | null;
  /** For whom the addresses of files are, where that is not the caller. */
  viewer?: string;
  origin: string;
}

/** People who ask the same at once, where the statement was made for that: each answer's key is the id of one of them. */
export interface Askers {
  caller: string[];
  origin: string;
}

/** A document that statements are made of. */
export interface Source {
  id: number;
  fragments: Record<string, FragmentDefinitionNode>;
  /** What about the variables shapes its statements; grows with the requests seen. */
  shaping: Set<string>;
}

export interface Statement extends Root {
  name: string;
  uses: number;
  /** Whether connections keep it ready under its name. */
  ready: boolean;
}

/** A row of a statement's answer; those of lists know their place. */
export interface Answer extends Place {
  json: string;
  /** It comes with the next page, since the answer would be too large. */
  left?: true;
}

/** Characters of an answer with which every phone gets along. */
const comfortable = 12_000_000;
/** Bytes for each list of comments where there are many lists: some dozen below each moment. */
const littleRoom = 12 * 1024;

/** Characters of the statements that are remembered; the app's own take a tenth. */
const mostKnown = spared(16_000_000);
/** Statements that are kept ready; each costs the database up to half a megabyte on every connection. One person fills half of the places that are free. */
const mostReady = spared(300);

/** The statements that documents stand for. Making one, and having the database plan it, takes longer than its answer. */
export class Statements {
  readonly #tokens: PageTokens;
  readonly #media: Media;
  readonly #known = new LRUCache<string, Statement[]>({ maxSize: mostKnown });
  /** Marks what the database leaves open in its JSON; nobody outside can write it into a record. */
  readonly #mark = randomBytes(12).toString('hex');
  readonly #marked = new RegExp(`"${this.#mark}((?:[^"\\\\]|\\\\.)*)"`, 'g');
  #count = 0;
  #ready = { count: 0, since: Date.now(), by: new Map<string, number>() };

  constructor({ tokens, media }: { tokens: PageTokens; media: Media }) {
    this.#tokens = tokens;
    this.#media = media;
  }

  /** The statements of a part of the document, made once for all variables of the same shape. */
  of(source: Source, part: string, variables: Variables, make: (compiler: Compiler) => Root[]): Statement[] {
    const key = () => `${source.id} ${part} ${shapeOf(source.shaping, variables)}`;
    const before = this.#known.get(key());
    if (before) return before;
    const compiler = new Compiler(variables, source.fragments, this.#tokens);
    const made = make(compiler).map((root) => ({ ...root, name: `made ${this.#count++}`, uses: 0, ready: false }));
    for (const use of compiler.shaping) source.shaping.add(use);
    const size = made.reduce((sum, { sql }) => sum + sql.length, 1);
    this.#known.set(key(), made, { size });
    return made;
  }

  async ask(on: Querier, statement: Statement, variables: Variables, asker: Asker | Askers): Promise<Answer[]> {
    const goesOn = statement.page?.wanted.some(({ name }) => name === 'nextToken');
    let rows = await this.#query(on, statement, variables, asker);
    let left = rows.findIndex(this.#isLeft);
    const isTooLarge = () => left === 0 || (left > 0 && !goesOn);
    const size = () => rows.reduce((sum, { json }) => sum + (json?.length ?? 0), 0);
    // What others have added to a record closes it to nobody: rather it comes with little of that, or without.
    for (const room of statement.yields ? [littleRoom, 0] : [])
      if (isTooLarge() || (room && size() > comfortable)) {
        rows = await this.#query(on, statement, { ...variables, [roomForOthers]: room }, asker);
        left = rows.findIndex(this.#isLeft);
      }
    if (isTooLarge()) throw new Refusal('tooLarge', 'the answer would be too large: ask for less at a time');
    if (left > 0) {
      rows.splice(left + 1);
      rows[left]!.left = true;
    }
    const viewer = ('viewer' in asker ? asker.viewer : undefined) ?? asker.caller;
    for (const row of rows)
      row.json = this.#finish(row.json ?? 'null', asker.origin, Array.isArray(viewer) ? row.key : viewer);
    return rows;
  }

  /** Of what is too large for an answer, only the mark has come. */
  readonly #isLeft = ({ json }: Answer) => json === this.#mark;

  #query(on: Querier, statement: Statement, variables: Variables, { caller }: Asker | Askers): Promise<Answer[]> {
    const { sql, parameters, name } = statement;
    const values = [caller, this.#mark, ...parameters.map((parameter) => parameter(variables))];
    return on.query<Answer>(sql, values, this.#isReady(statement, String(caller)) ? name : undefined);
  }

  /** Statements that come again and again are planned once; they go with their connection, which makes room for others. */
  #isReady(statement: Statement, caller: string): boolean {
    if (statement.ready || ++statement.uses <= 2) return statement.ready;
    if (Date.now() - this.#ready.since > connectionLife * 1000)
      this.#ready = { count: 0, since: Date.now(), by: new Map() };
    const { by, count } = this.#ready;
    const own = by.get(caller) ?? 0;
    if (own >= mostReady - count) return false;
    by.set(caller, own + 1);
    this.#ready.count++;
    return (statement.ready = true);
  }

  /** Puts signed addresses and page tokens where the database has left its mark. */
  #finish(json: string, origin: string, viewer: string | null): string {
    if (!json.includes(this.#mark)) return json;
    return json.replace(this.#marked, (_, escaped: string) => {
      const open = JSON.parse(`"${escaped}"`) as string;
      const rest = open.slice(2);
      if (open.startsWith('a:')) return JSON.stringify(origin + rest);
      if (open.startsWith('p:')) return JSON.stringify(this.#media.sign(rest, origin, viewer));
      const [list, sort, key] = JSON.parse(rest) as [string, string, string];
      return JSON.stringify(this.#tokens.write(list, { sort, key }));
    });
  }
}
