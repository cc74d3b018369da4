import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client/core';

import { useMain } from '../state/main.ts';

/** For the moment between two people, when there is no client: a page that is still drawn shows nothing. */
const nobody = new ApolloClient({ cache: new InMemoryCache(), link: ApolloLink.empty() });

export const useClient = (): ApolloClient => useMain(({ appoloClient }) => appoloClient) ?? nobody;
