import { described } from '../../schema/index.ts';
import type { Querier } from '../db/index.ts';
import type { Change } from '../writing.ts';
import { Live } from './index.ts';
import { tellOfRecords } from './news.ts';

/** Where servers tell each other of changed records. */
export const recordsChannel = 'records';

/** Tells every server what has changed, once the transaction holds; nobody can follow anything but live events. */
export async function announce(tx: Querier, changes: Change[], app?: string): Promise<void> {
  const news = changes.filter(({ counts }) => !counts);
  for (const [record, written] of Map.groupBy(news, (change) => change.record))
    await tellOfRecords(
      tx,
      record,
      written.map(({ key }) => key),
      app,
    );
  for (const change of changes)
    if (described[change.record].live?.some((kind) => kind === change.kind))
      await Live.tell(tx, recordsChannel, JSON.stringify(change));
}
