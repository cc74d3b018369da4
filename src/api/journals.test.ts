import { ApolloClient, ApolloLink, InMemoryCache, Observable } from '@apollo/client/core';
import { renderHook, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { mainReducer } from '../state/main.ts';
import { PendingContext, type ShownMoment } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { changeMoment, useMoments } from './journals.ts';

vi.mock('../sync/writes.ts', () => ({ writes: { enqueueOptimisticMutation: vi.fn() } }));

test('an edit carries only what its writer has changed', async () => {
  const moment = { id: 'm', _version: 2, title: 'Sea', description: null, media: [] } as unknown as ShownMoment;
  const write = vi.mocked(writes.enqueueOptimisticMutation);
  await changeMoment(moment, { title: 'Lake', description: '' });
  const { variables } = write.mock.lastCall![0];
  expect(variables).toMatchObject({ id: 'm', title: 'Lake' });
  expect(variables).not.toHaveProperty('description');

  expect(await changeMoment(moment, { title: 'Sea', description: '' })).toMatchObject({ success: true });
  expect(write).toHaveBeenCalledTimes(1);
});

test('without a network, a journal that was made here is empty, and another one cannot be read', async () => {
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
  const made = renderHook(() => useMoments('new'));
  await waitFor(() => expect(made.result.current).toMatchObject({ failed: false, loading: false, items: [] }));
});
