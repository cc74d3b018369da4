/*
 * Runs the hook against a real store and client, whose link counts requests and answers with an
 * empty circle.
 */
import { ApolloClient, ApolloLink, InMemoryCache, Observable } from '@apollo/client';
import { renderHook, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';

import { mainReducer } from '../state/main.ts';
import { useCircleKnown } from './figures.ts';

test('a page that waits for whom one follows has it asked at once, and only until it is known', async () => {
  let asked = 0;
  const link = new ApolloLink(() => {
    asked++;
    return new Observable((observer) => {
      // A `startedAt` above zero makes the circle known, even with an empty list.
      observer.next({ data: { GetPeopleIFollow: { items: [], nextToken: null, startedAt: 5 } } });
      observer.complete();
    });
  });
  // Without both person and client the hook would ask nothing.
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann', fullName: 'Ann Fern' } });
  mainReducer({ type: 'SET_APPOLO_CLIENT', payload: new ApolloClient({ cache: new InMemoryCache(), link }) });
  const { result } = renderHook(useCircleKnown);
  await waitFor(() => expect(result.current).toBe(true), { timeout: 5000 });
  // The store knows the circle by now, so this page starts no query.
  renderHook(useCircleKnown);
  expect(asked).toBe(1);
});
