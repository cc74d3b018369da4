/*
 * Draws the same paged list in six states of reading, made by hand so that no request is needed.
 * Rows and the content for an empty list are shared, so what differs on screen comes from the list
 * object alone.
 */
import { Text } from 'react-native';

import type { Listed } from '../../../api/read.ts';
import MainButton from '../../../components/buttons/MainButton.tsx';
import { PagedList } from '../../../components/lists/PagedList.tsx';
import { useStyle } from '../../../theme/index.ts';
import { Page } from '../../../theme/sheets/Page.ts';
import { State } from '../State.tsx';

interface Row {
  id: string;
}
const rows: Row[] = ['Monday', 'Tuesday', 'Wednesday'].map((id) => ({ id }));
/**
 * The settled state that each entry below spreads first and then overrides.
 */
const read = { loading: false, failed: false, again: () => undefined };
/**
 * loading and failed speak of the list as a whole, end of the page after the rows. A failure is
 * shown both with rows and without, since only one of them leaves something to read.
 */
const states: Record<string, Listed<Row>> = {
  Loading: { ...read, items: [], loading: true },
  Empty: { ...read, items: [] },
  'Could not be read': { ...read, items: [], failed: true },
  'Could not be read again': { ...read, items: rows, failed: true },
  'Reading on': { ...read, items: rows, end: 'loading' },
  'Next page failed': { ...read, items: rows, end: 'failed', more: () => undefined },
};

/** A list in everything that may happen to it. */
export function Lists() {
  const styles = useStyle(Page);
  // Without as const the picture would widen to string and lose its exact name.
  const empty = {
    picture: 'create_story_ios' as const,
    message: 'Your days will stand here.',
    action: <MainButton title="Begin" />,
  };
  return Object.entries(states).map(([name, list]) => (
    <State key={name} name={name}>
      <PagedList list={list} empty={empty} renderItem={({ id }) => <Text style={styles.message}>{id}</Text>} />
    </State>
  ));
}
