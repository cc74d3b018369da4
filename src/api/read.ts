import { useQuery } from '@apollo/client/react';
import { useEffect } from 'react';

import type { Page } from '../../schema/types.ts';
import { documentOf } from '../cloud/documents.ts';
import type { ItemOf, Known, ListName, RecordOf, SingleName } from '../graphql/records.ts';
import type { QueryVariables } from '../graphql/types.ts';
import { useMain } from '../state/main.ts';
import { useClient } from './client.ts';
import { useFresh } from './fresh.ts';
import { usePagination } from './pagination.ts';

/** A list as `PagedList` shows it. */
export interface Listed<Item> {
  items: Item[];
  /** Nothing is there yet, neither from the device nor from the server. */
  loading: boolean;
  /** The last reading failed; what was there before still shows. */
  failed: boolean;
  again: () => void;
  /** Reads on; a list that came whole has nothing more. */
  more?: (() => void) | undefined;
  /** What stands at the end: the next page is on its way, or could not be read. */
  end?: 'loading' | 'failed' | undefined;
  /** The keys of the records that are drawn, for a list that looks at those first. */
  drawn?: Set<string>;
}

/** A list, and the pages behind it for whoever puts something into them. */
export interface ReadList<Item> extends Listed<Item> {
  page: Page<Item> | undefined;
  /** What was read and isn't kept, such as journals in the bin. */
  others: Item[];
  /** Reads a part of it again, for whoever does so all the time. */
  look: (changed?: string | null) => unknown;
}

const live = (item: Known) => !item._deleted && !item.deleteFlag;

/**
 * A list of records, page by page, without those that are deleted or in the bin. It follows every write, and is read
 * again when somebody comes back to it. `keep` names a function that stays the same.
 */
export function useList<Name extends ListName>(
  name: Name,
  variables: QueryVariables[Name],
  keep: (item: ItemOf<Name>) => boolean = live,
): ReadList<ItemOf<Name>> {
  const {
    page,
    others = [],
    loading,
    failed,
    more,
    again,
    look,
    end,
    drawn,
  } = usePagination<ItemOf<Name>>(useClient(), documentOf(name), variables, keep);
  const offline = useMain(({ netState }) => netState === false);
  return {
    items: page?.items ?? [],
    page,
    others,
    loading: loading && !page?.items.length,
    // Where there was nothing the last time, there is nothing until somebody can look again.
    failed: failed && !(offline && page),
    again,
    look,
    end,
    drawn,
    more: page?.nextToken ? more : undefined,
  };
}

/** Reads a list on to its end, for whoever needs all of it. There is `more` until then. */
export function useWhole({ items, more }: Pick<Listed<unknown>, 'items' | 'more'>): void {
  const { length } = items;
  useEffect(() => more?.(), [more, length]);
}

export interface ReadRecord<Found> {
  record: Found | undefined;
  loading: boolean;
  failed: boolean;
  again: () => void;
}

/** One record. It is undefined while it isn't there, also for whoever may not read it. */
export function useRecord<Name extends SingleName>(
  name: Name,
  variables: QueryVariables[Name],
  skip = false,
): ReadRecord<RecordOf<Name>> {
  const { data, loading, error, refetch } = useQuery<Record<string, RecordOf<Name> | null>>(documentOf(name), {
    client: useClient(),
    variables,
    skip,
    returnPartialData: true,
  });
  const again = () => void refetch().catch(() => undefined);
  useFresh(skip ? nothing : again);
  // What the device knows of a part only is left out of it.
  const [found] = Object.values((data ?? {}) as Record<string, RecordOf<Name> | null>);
  return { record: found ?? undefined, loading: loading && !data, failed: Boolean(error) && !data, again };
}

const nothing = () => undefined;
