import { fromAPIProduction } from '../cloud/records.ts';
import type { ItemOf, ListName } from '../graphql/records.ts';
import type { QueryVariables } from '../graphql/types.ts';
import { MainContext, useMain } from '../state/main.ts';
import { useHidden } from './blocks.ts';
import { useMyJournals, usePublicJournals, type BookRecord } from './journalLists.ts';
import { useLookUp, type Answer } from './lookUp.ts';
import { useWhole, type Listed } from './read.ts';

type Person = Pick<ItemOf<'searchQueryUserByName'>, 'id' | 'fullName' | 'profilePic'>;

export interface FoundJournal {
  id: string;
  name: string | null;
  userId?: string;
  created?: string | null;
  signedImage: { smallImage?: string | null; mediumImage?: string | null } | null;
  narevoUser?: { id: string; fullName: string | null } | null;
}

/** Somebody, or a journal of theirs. */
export interface Found {
  id: string;
  userId: string | undefined;
  person?: Person;
  journal?: FoundJournal;
  blocked?: boolean;
}

const all = 5000;
const none = { items: [], more: undefined };

const journal = (one: FoundJournal): Found => ({ id: one.id, userId: one.userId ?? one.narevoUser?.id, journal: one });

/** Keyboards write apostrophes in two ways, and the small letter of a Turkish capital is more than one sign elsewhere. */
const plain = (text: string): string => text.toLowerCase().replaceAll('i\u0307', 'i').replaceAll('’', "'");

/** What a search finds. That the server says nothing is not the same as nothing. */
async function answerTo<Name extends ListName>(name: Name, variables: QueryVariables[Name]): Promise<ItemOf<Name>[]> {
  const reply = await fromAPIProduction(name, variables);
  if (!reply) throw new Error(`${name} was not answered`);
  return reply.data;
}

/** People by name with their public journals, everybody's public journals, those shared with the person, and their own. */
async function find(typed: string): Promise<Answer<Found>> {
  const text = plain(typed);
  const { awsUser } = MainContext.get();
  const userId = awsUser?.id ?? '';
  const child = awsUser?.acccountType === 'child';
  const people = async () =>
    (await answerTo('searchQueryUserByName', { searchString: text })).filter(
      ({ acccountType }) => acccountType !== 'child',
    );
  const found = await Promise.allSettled([
    child
      ? []
      : people().then((list) => [
          ...list.map((person): Found => ({ id: person.id, userId: person.id, person })),
          ...list.flatMap((person) =>
            (person.narevoStorybooks?.items ?? [])
              .filter(({ deleteFlag }) => !deleteFlag)
              .map((one) => journal({ ...one, narevoUser: person })),
          ),
        ]),
    child
      ? []
      : answerTo('searchQueryStory', { searchString: text }).then((list) =>
          list.filter(({ numberActiveMoments }) => (numberActiveMoments ?? 0) >= 2).map(journal),
        ),
    answerTo('narevoSharesAndInvitesByShareToUserSearch', {
      shareToUserID: userId,
      filter: { shareFromUserID: { ne: userId } },
      limit: all,
    }).then((list) =>
      list.flatMap(({ narevoStorybook: shared }) =>
        shared && plain(shared.asearch ?? '').includes(text) && !shared.deleteFlag && !shared._deleted
          ? [journal(shared)]
          : [],
      ),
    ),
    answerTo('narevoStorybookUserHeaderSearch', {
      userId,
      filter: { or: ["'", '’'].map((mark) => ({ asearch: { contains: text.replaceAll("'", mark) } })) },
      limit: all,
    }).then((list) => list.filter(({ deleteFlag }) => !deleteFlag).map(journal)),
  ]);
  const answered = found.flatMap((one) => (one.status === 'fulfilled' ? [one.value] : []));
  return { items: answered.flat(), failed: answered.length < found.length };
}

const everywhere = { find, fewest: 3, debounce: 700 };

const once = (list: readonly Found[]): Found[] => [...new Map(list.map((one) => [one.id, one])).values()];

/** What the person may look for before they have typed: their private journals, then public ones of everybody; children their own. */
function useOffered(mine: Listed<BookRecord>): Pick<Listed<Found>, 'items' | 'loading' | 'more'> {
  const others = usePublicJournals();
  const child = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const journals = [
    ...mine.items.filter(({ astate }) => child || astate === 'private'),
    ...(child || mine.more ? [] : others.items),
  ];
  return {
    items: once(journals.map(journal)),
    more: mine.more ?? (child ? undefined : others.more),
    loading: !journals.length && (mine.loading || (!child && others.loading)),
  };
}

/** People and journals for a text, as soon as it rests. */
export function useFound(text: string): Listed<Found> {
  const mine = useMyJournals();
  const offered = useOffered(mine);
  const isHidden = useHidden();
  const { searching, answer, again } = useLookUp(text, everywhere);
  // The server knows all of them; without it, this device looks through those that it has.
  const offline = useMain(({ netState }) => netState === false);
  useWhole(searching && offline ? mine : none);

  const own = mine.items.filter(({ name }) => plain(name ?? '').includes(plain(text))).map(journal);
  // Of people that one has blocked, only they themselves are there: that is the way to unblock them.
  const items = (searching ? once([...(answer?.items ?? []), ...own]) : offered.items)
    .map((one) => (isHidden(one.userId ?? '') ? { ...one, blocked: true } : one))
    .filter(({ blocked, person }) => !blocked || person);
  return {
    items,
    loading: searching ? !answer && !items.length : offered.loading,
    failed: answer?.failed ?? false,
    more: searching ? undefined : offered.more,
    again,
  };
}
