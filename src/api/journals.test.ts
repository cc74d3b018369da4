/*
 * Checks what `useMoments` reports when requests fail, for a journal whose creation is still
 * pending and for one that isn't. The client, the person and the pending writes are shared state,
 * set before the hooks render.
 */
import { ApolloClient, ApolloLink, InMemoryCache, Observable } from '@apollo/client/core';
import { renderHook, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';

import { mainReducer } from '../state/main.ts';
import { PendingContext } from '../sync/pending.ts';
import { useMoments } from './journals.ts';

test('without a network, a journal that was made here is empty, and another one cannot be read', async () => {
  // Whatever is asked ends in an error, and the new cache has nothing to answer with instead.
  const link = new ApolloLink(() => new Observable((observer) => observer.error(new Error('offline'))));
  mainReducer({ type: 'SET_APPOLO_CLIENT', payload: new ApolloClient({ cache: new InMemoryCache(), link }) });
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann' } });
  PendingContext.dispatch({
    writes: [
      {
        mutationName: 'createNarevoStorybook',
        variables: { id: 'new' },
        userId: 'ann',
        key: 'k',
        ids: ['new'],
        tried: false,
      },
    ],
  });

  const other = renderHook(() => useMoments('other'));
  await waitFor(() => expect(other.result.current).toMatchObject({ failed: true, loading: false }));
  // The request fails here too, but the pending create with this id turns the failure into an
  // empty list.
  const made = renderHook(() => useMoments('new'));
  await waitFor(() => expect(made.result.current).toMatchObject({ failed: false, loading: false, items: [] }));
});
