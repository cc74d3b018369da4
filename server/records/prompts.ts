import { randomUUID } from 'node:crypto';

import { isWriting, type PromptDocument, type PromptEntry, type PromptStatus } from '../../schema/assistant.ts';
import { allow, day } from '../capacity/limits.ts';
import type { Database, Querier } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { enqueue, type Worker } from '../jobs/index.ts';
import { announce } from '../live/announce.ts';
import { log } from '../log.ts';
import { languageOf } from '../messages/push.ts';
import { journal } from '../rules/fragments.ts';
import { holds } from '../rules/judge.ts';
import { advance, giveBack, promptsPrice, settle } from '../stars.ts';
import { jsonIn, whole } from '../writer/index.ts';
import { NothingNew, type Write } from '../writer/wish.ts';
import type { Fields, RecordHooks, Writing } from '../writing.ts';

const atOnce = 4;
const limit = { most: 200, seconds: day };
const timeout = 120_000;

/** Titles of earlier prompts that the writer is told. */
const mostEarlier = 200;

function documentIn(stored: unknown): PromptDocument {
  try {
    const { content, ...others } = JSON.parse(String(stored)) as Partial<PromptDocument>;
    const entries = Array.isArray(content) ? content : [];
    return { ...others, content: entries.filter((prompt: unknown) => typeof prompt === 'object' && prompt) };
  } catch {
    return { content: [] };
  }
}
const promptsIn = (stored: unknown) => documentIn(stored).content;

/** Asks for prompts: what they are about, and in which language, is the server's to say. */
async function ask({ tx, caller, now }: Writing, storybookId: unknown, fields: Fields): Promise<void> {
  if (!(await holds(tx, caller, 'NarevoStorybook', storybookId, journal.own)))
    throw new Refusal('notAllowed', 'prompts are for the owner of a journal');
  if (!(await allow(tx, `prompts ${caller}`, limit))) throw new Refusal('tooMany', 'too many prompts in a day');
  const [about] = await tx.query<{ name: string | null; description: string | null }>(
    'select "name", "description" from "NarevoStorybook" where "id" = $1',
    [storybookId],
  );
  Object.assign(fields, {
    title: about?.name ?? null,
    description: about?.description ?? null,
    language: await languageOf(tx, caller),
    regenerateTimestamp: now.toISOString(),
    responseStatus: 'initiated' satisfies PromptStatus,
  });
}

const write = ({ tx, caller, now }: Writing, storybookId: unknown): Promise<void> =>
  enqueue(
    tx,
    'prompts',
    { storybookId, asked: now.toISOString(), by: caller },
    { once: `prompts ${String(storybookId)}` },
  );

/** The stored prompts, changed one by one. */
const changed = (stored: unknown, change: (prompt: PromptEntry) => PromptEntry): string => {
  const document = documentIn(stored);
  return JSON.stringify({ ...document, content: document.content.map(change) } satisfies PromptDocument);
};

/** A moment that was made of a prompt has its id. Only then the prompt counts as added, and nobody has to say so. */
export async function markAdded({ tx, changes }: Writing, momentId: string, storybookId: unknown): Promise<void> {
  const [prompts] = await tx.query<{ stored: string }>(
    `select "chatGptResponse" as stored from "NarevoChatGPTResponse"
     where "storybookId" = $1 and position($2 in "chatGptResponse") > 0 for update`,
    [storybookId, momentId],
  );
  if (!prompts) return;
  const mark = (prompt: PromptEntry) => (prompt.id === momentId ? { ...prompt, isAdded: true, momentId } : prompt);
  await tx.query(
    `update "NarevoChatGPTResponse" set "chatGptResponse" = $2, "_version" = "_version" + 1 where "storybookId" = $1`,
    [storybookId, changed(prompts.stored, mark)],
  );
  changes.push({ record: 'NarevoChatGPTResponse', kind: 'update', key: String(storybookId) });
}

/** A journal's owner asks for prompts and puts them aside; only the server writes them. */
export const promptHooks: RecordHooks = {
  create: async (writing, fields) => {
    delete fields['chatGptResponse'];
    await ask(writing, fields['storybookId'], fields);
  },
  // Not before: where there are some already, these are what is read, and nobody waits for others.
  created: write,
  update: async (writing, before, fields) => {
    const { responseStatus: status, chatGptResponse: given } = fields;
    delete fields['responseStatus'];
    delete fields['chatGptResponse'];
    const writes = isWriting(before);
    if (status === 'initiated') {
      if (writes) return;
      await ask(writing, before['storybookId'], fields);
      // The first ones are free, also when it takes a second try to get them.
      if (promptsIn(before['chatGptResponse']).length) {
        const about = `${String(before['storybookId'])} ${writing.now.toISOString()}`;
        await advance(writing.tx, writing.caller, promptsPrice, 'prompts', about);
      }
      await write(writing, before['storybookId']);
    } else if (given != null) {
      const skipped = new Set(promptsIn(given).flatMap(({ id, isSkipped }) => (isSkipped === true ? [id] : [])));
      fields['chatGptResponse'] = changed(before['chatGptResponse'], (prompt) =>
        skipped.has(prompt.id) ? { ...prompt, isSkipped: true } : prompt,
      );
      if (!writes) fields['responseStatus'] = 'update';
    }
  },
};

const text = (value: unknown, most: number) => (typeof value === 'string' ? value.trim().slice(0, most) : '');

/** The new ideas in the writer's answer. Whatever else it holds is dropped. */
function ideasIn(answer: string, earlier: readonly string[]): PromptEntry[] {
  const listed = jsonIn(answer);
  const ideas = (Array.isArray(listed) ? listed : []).map(
    (idea: { title?: unknown; description?: unknown } | null) => ({
      id: randomUUID(),
      title: text(idea?.title, 200),
      description: text(idea?.description, 2000),
    }),
  );
  const usable = ideas
    .filter(({ title, description }) => title && description && !earlier.includes(title))
    .slice(0, atOnce);
  if (!usable.length) throw ideas.length ? new NothingNew('words') : new Error('the writer sent no ideas');
  return usable;
}

interface Asked {
  title: string | null;
  description: string | null;
  language: string | null;
  stored: string | null;
}

/** Writes prompts that somebody waits for. When that fails, they are told at once and have their stars back. */
export function promptWorkers(db: Database, writer: Write): Record<string, Worker> {
  /** What stands there now: one of them may have become a moment while others were being written. */
  const documentOf = async (tx: Querier, storybookId: string) => {
    const [found] = await tx.query<{ stored: string }>(
      'select "chatGptResponse" as stored from "NarevoChatGPTResponse" where "storybookId" = $1 for update',
      [storybookId],
    );
    return documentIn(found?.stored);
  };
  const finish = (tx: Querier, storybookId: string, asked: string, status: PromptStatus, document: string) =>
    tx.query(
      `update "NarevoChatGPTResponse" set "responseStatus" = $3, "chatGptResponse" = $4,
         "_version" = "_version" + 1, "updatedAt" = $5, "_lastChangedAt" = $6
       where "storybookId" = $1 and "regenerateTimestamp" = $2 and "responseStatus" = 'initiated' returning 1`,
      [storybookId, asked, status, document, new Date().toISOString(), Date.now()],
    );
  return {
    prompts: async (input) => {
      const [storybookId, asked, by] = [input['storybookId'], input['asked'], input['by']].map(String) as [
        string,
        string,
        string,
      ];
      const [wish] = await db.query<Asked>(
        `select "title", "description", "language", "chatGptResponse" as stored from "NarevoChatGPTResponse"
         where "storybookId" = $1 and "regenerateTimestamp" = $2 and "responseStatus" = 'initiated'`,
        [storybookId, asked],
      );
      if (!wish) return;
      const before = documentIn(wish.stored);
      const earlier = [...(before.earlier ?? []), ...before.content.map(({ title }) => title)].slice(-mostEarlier);
      const journal = { title: wish.title ?? '', description: wish.description ?? '' };
      const asks = { kind: 'ideas', count: atOnce, journal, before: earlier, language: wish.language ?? 'en' } as const;
      let exhausted = false;
      const ideas = await whole(writer(asks, AbortSignal.timeout(timeout)))
        .then((answer) => ideasIn(answer, earlier))
        .catch((error: unknown) => {
          exhausted = error instanceof NothingNew;
          if (!exhausted) log.warn('prompts could not be written', error);
        });
      const again = before.content.length > 0;
      const status = again ? (ideas ? 'finished-regenerate' : 'error-regenerate') : 'finished';
      await db.transaction(async (tx) => {
        const failed = again
          ? { ...(await documentOf(tx, storybookId)), exhausted }
          : { content: [], errors: true, exhausted };
        const document: PromptDocument = ideas ? { content: ideas, earlier } : failed;
        const done = await finish(tx, storybookId, asked, status, JSON.stringify(document));
        if (!done.length) return;
        if (ideas) await settle(tx, 'prompts', `${storybookId} ${asked}`);
        else await giveBack(tx, by, 'prompts', `${storybookId} ${asked}`);
        await announce(tx, [{ record: 'NarevoChatGPTResponse', kind: 'update', key: storybookId }]);
      });
    },
  };
}
