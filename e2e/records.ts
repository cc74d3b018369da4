import type { APIRequestContext } from 'playwright-core';

type Type = 'Storybook' | 'Moment' | 'StorybookSharesAndInvites' | 'Team' | 'TeamUsers' | 'TeamStorybooks';

/** Stores a record for the person behind `request`, and gives its id. */
export async function create(request: APIRequestContext, type: Type, input: object): Promise<string> {
  const query = `mutation ($input: CreateNarevo${type}Input!) { created: createNarevo${type}(input: $input) { id } }`;
  const response = await request.post('/graphql', { data: { query, variables: { input } } });
  const { data, errors } = (await response.json()) as { data: { created: { id: string } | null }; errors?: unknown };
  if (!data.created) throw new Error(`no ${type} was stored: ${JSON.stringify(errors)}`);
  return data.created.id;
}
