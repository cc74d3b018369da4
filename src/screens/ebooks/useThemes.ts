/*
 * Supplies designs grouped into shelves, either for the signed-in person or for visitors. Both
 * hooks pass categories through __ebookThemes and return the same shape, but the first reads
 * through useList and the second keeps track of its own request and retries.
 */
import { useEffect, useState } from 'react';

import type { Theme, ThemeCategory } from '../../api/ebooks.ts';
import { apiCall } from '../../api/public.ts';
import { useList } from '../../api/read.ts';
import { __ebookThemes } from '../../lib/ebooks.ts';
import { useConfig } from '../../state/config.ts';
import { useMain } from '../../state/main.ts';

export interface Shelf {
  category: ThemeCategory;
  themes: Theme[];
}

interface Shelves {
  items: Shelf[];
  loading: boolean;
  failed: boolean;
  again: () => void;
}

/**
 * One constant function, so that useList gets the same reference at each render.
 */
const everything = () => true;

/** The designs for whoever is signed in, by category. Children have their own, and pay for none. */
export function useThemes(premiumOnly: boolean): Shelves {
  const isChild = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  // The server's configuration goes before colorTheme. If neither names categories, a child's
  // filter is an empty list.
  const forChildren = useConfig(({ configApi, colorTheme }) => (configApi ?? colorTheme).childAccountCategories);
  const { items, loading, failed, again } = useList('listNarevoEbookCategorys', {}, everything);
  const wanted = isChild ? { categories: forChildren ?? [] } : { premiumOnly };
  return { items: __ebookThemes<Theme, ThemeCategory>(items, wanted), loading, failed, again };
}

/** The same for visitors, who look at samples. */
export function usePublicThemes(): Shelves {
  // Numbers the attempts; a new number makes the effect ask again.
  const [tries, setTries] = useState(0);
  // Remembers which attempt the reply belongs to. A failed one is stored without categories.
  const [read, setRead] = useState<{ tries: number; categories?: ThemeCategory[] }>();
  useEffect(() => {
    // Cleared when a newer attempt starts or the component goes, so a late reply is dropped.
    let current = true;
    void apiCall<ThemeCategory[]>('storybooks', { type: 'ebooks' }).then((reply) => {
      if (current) setRead({ tries, ...(reply.success && { categories: reply.data }) });
    });
    return () => void (current = false);
  }, [tries]);
  // Before the first reply, undefined differs from 0, so it is loading. After again(), tries is 1
  // while the last reply belongs to 0, until the new one arrives; categories read earlier stay on
  // show meanwhile.
  const loading = read?.tries !== tries;
  const categories = read?.categories;
  return {
    items: categories ? __ebookThemes<Theme, ThemeCategory>(categories) : [],
    loading,
    failed: !loading && !categories,
    again: () => setTries(tries + 1),
  };
}
