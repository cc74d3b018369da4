/*
 * Runs a matrix of rights against a real test server. The text table is parsed into `expected`;
 * `beforeAll` signs up one person per letter, stores one record of each type and fills `server`,
 * `people` and `rows`. `roadsTo` then derives from the schema the queries that could reveal a
 * record, and the tests ask them as each person, comparing the answers with the table. Reading,
 * events, writing and what a deleted record still shows are covered, and finally visitors without
 * a caller. All tests share one database, so those that write must put the rows back before the
 * next person or test comes.
 */
import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import { described, recordNames, type Described, type RecordName } from '../../schema/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import type { WriteKind } from '../writing.ts';

/**
 * Who may do what with the records of one journal, which is shared with an editor, a contributor and a reader and
 * belongs to a team with one member. The contributor wrote the moment with its media, comment and like; the stranger
 * asks to contribute. The owner and the contributor are in a conversation. Letters stand for the Owner, Editor,
 * Contributor, Reader, team Member, Stranger, and for a Former editor and manager of the team, who was let in before and
 * is shut out since, also from the conversation.
 */
const table = `
  record                           read    change  delete
  NarevoStorybook                  OECRM   OE      O
  NarevoMoment                     OECRM   OEC     OEC
  MomentMedia                      OECRM   OEC     OEC
  NarevoComment                    OECRM   C       OC
  NarevoLike                       OECRM   C       C
  NarevoStorybookcategory          OECRM   OE      OE
  NarevoChatGPTResponse            OECRM   O       -
  NarevoUserEbook                  OECRM   OE      OE
  NarevoStorybookSharesAndInvites  OER     OE      OER
  NarevoStorybookLink              OE      OE      OE
  NarevoInvite                     OE      O       O
  NarevoContributerequest          OES     O       OS
  NarevoStoryownershiprequest      OER     O       R
  NarevoProtectedstorybook         O       O       O
  NarevoStorybookreporting         R       -       -
  NarevoUserfollower               OR      R       R
  NarevoBlockedUser                OS      O       O
  NarevoNotification               O       O       O
  NarevoMobiledevice               O       O       O
  NarevoUserRedeem                 O       -       -
  NarevoUserRewardBalance          O       O       -
  NarevoUserReferral               OR      -       -
  NarevoUserdownloaddatarequest    O       O       O
  NarevoUserConfig                 O       -       -
  NarevoCampaignparticipant        O       -       -
  NarevoUser                       OECRMSF O       -
  NarevoTeam                       OM      O       O
  NarevoTeamUsers                  OM      O       OM
  NarevoParentTeams                OM      O       O
  NarevoGroups                     OM      O       O
  NarevoUserGroups                 OM      O       OM
  NarevoTeamStorybooks             OECRM   O       OE
  NarevoGroupChat                  OM      O       O
  NarevoTeamInvites                O       -       O
  NarevoCategory                   OECRMSF -       -
  NarevoLanguage                   OECRMSF -       -
  NarevoParentPermissions          OECRMSF -       -
  NarevoReward                     OECRMSF -       -
  NarevoRewardtype                 OECRMSF -       -
  NarevoCampaign                   OECRMSF -       -
  NarevoEbookCategory              OECRMSF -       -
  NarevoEbookTheme                 OECRMSF -       -
  NarevoChannel                    OC      O       O
  NarevoChannelMember              OC      OC      -
  NarevoChannelMessage             OC      C       -
`;

/**
 * Drops the heading line and keys the rest by type name. The NarevoLike line becomes `{ read:
 * 'OECRM', change: 'C', remove: 'C' }`. A `-` needs no special case: no letter is found in it, so
 * nobody is expected to succeed.
 */
const expected = new Map(
  table
    .trim()
    .split('\n')
    .slice(1)
    .map((line) => {
      // Columns are split at white space, so the letters of a cell must stand together. The cast
      // checks nothing; a misspelt type name comes to light in the test that compares the table
      // with `recordNames`.
      const [record, read, change, remove] = line.trim().split(/\s+/) as [RecordName, string, string, string];
      return [record, { read, change, remove }];
    }),
);

/**
 * One person is made per character. The order matters too: the test for visitors compares a read
 * cell with this whole string, so a cell open to everybody must spell the letters in exactly this
 * order.
 */
const everybody = 'OECRMSF';

type Row = Record<string, unknown>;

/** One record of each type; its key is the type's name unless something else gives it. */
const world = ({ O, C, R, M, S }: Record<string, string>): { [Name in RecordName]: Row } => {
  // These keys match because a stored record gets its type's name as key by default. The letters E
  // and F are missing from the parameters, since they get their roles from additional rows stored
  // in `beforeAll`.
  const journal = { storybookId: 'NarevoStorybook' };
  const moment = { momentId: 'NarevoMoment' };
  const team = { teamId: 'NarevoTeam' };
  return {
    NarevoStorybook: { userId: O, astate: 'team', name: 'Our garden', description: 'Secret' },
    NarevoMoment: { ...journal, userId: C },
    MomentMedia: { ...moment, filename: 'rose.jpg', mediatype: 'image' },
    NarevoComment: { ...moment, userId: C, acomment: 'Nice' },
    NarevoLike: { ...moment, storybookId: '-', userId: C, likeType: 'moment' },
    NarevoStorybookcategory: { ...journal, categoryId: 'NarevoCategory' },
    NarevoChatGPTResponse: { ...journal },
    NarevoStorybookSharesAndInvites: { ...journal, shareFromUserID: O, shareToUserID: R, permission: 'read_storybook' },
    NarevoStorybookLink: {
      ...journal,
      link: 'https://example.com/l',
      permission: 'edit_storybook',
      linkType: 'storybook',
    },
    NarevoInvite: { ...journal, sharerId: O },
    NarevoContributerequest: { ...journal, requstedById: S, requestType: 'contribute', astatus: 'pending' },
    NarevoStoryownershiprequest: { ...journal, requestorId: R },
    NarevoProtectedstorybook: { protectedStorybookId: 'NarevoStorybook', ownerId: O },
    NarevoStorybookreporting: { reportedStorybookId: 'NarevoStorybook', reporterId: R, reason: 'Something else' },
    NarevoUserfollower: { followerId: R, userId: O, active: true },
    NarevoBlockedUser: { blockedByUserId: O, blockedUserId: S },
    NarevoNotification: {
      userId: O,
      narevoNotificationTargetUserId: R,
      narevoNotificationTargetStorybookId: 'NarevoStorybook',
    },
    NarevoMobiledevice: { userId: O, deviceToken: 'token' },
    NarevoUserEbook: { ...journal, userId: O, ebookThemeId: 'NarevoEbookTheme' },
    NarevoUserRedeem: { userId: O, rewardId: 'NarevoReward', eBookThemeId: 'NarevoEbookTheme', ...journal },
    NarevoUserRewardBalance: { id: O, userId: O },
    NarevoUserReferral: { referFromUserId: O, referToUserId: R },
    NarevoUserdownloaddatarequest: { userId: O },
    NarevoUserConfig: { userId: O, userRole: 'author' },
    NarevoCampaignparticipant: { userId: O, campaignId: 'NarevoCampaign', ...journal },
    NarevoUser: { id: O },
    NarevoTeam: { createdByUserId: O, teamMemberVisibility: 'visible_all' },
    NarevoTeamUsers: { ...team, userId: M },
    NarevoParentTeams: { ...team, parentId: 'somebody-else' },
    NarevoGroups: { narevoTeamId: 'NarevoTeam', createdByUserId: O },
    NarevoUserGroups: { groupId: 'NarevoGroups', userId: M },
    NarevoTeamStorybooks: {
      ...team,
      ...journal,
      groupId: 'NarevoTeam',
      storybookContributors: 'allow_contribute_request',
    },
    NarevoGroupChat: { ...team, groupId: 'NarevoGroups' },
    NarevoTeamInvites: { ...team, emailOrPhone: 'new@example.com' },
    NarevoCategory: { slug: 'garden' },
    NarevoLanguage: { languageCode: 'en' },
    NarevoParentPermissions: { roleId: 'narevo-team-admin' },
    NarevoReward: { country: 'Portugal' },
    NarevoRewardtype: {},
    NarevoCampaign: { slug: 'spring', startDate: '2026-03-01T00:00:00.000Z', rewardTypeId: 'NarevoRewardtype' },
    NarevoEbookCategory: {},
    NarevoEbookTheme: { ebookCategoryId: 'NarevoEbookCategory', featuredType: 'trending' },
    NarevoChannel: { createdByUserId: O, name: 'Gardeners' },
    NarevoChannelMember: { channelId: 'NarevoChannel', userId: C, state: 'in' },
    NarevoChannelMessage: { channelId: 'NarevoChannel', senderId: C, content: 'Hello' },
  };
};

/**
 * Empty until `beforeAll` has run. What reads these variables, such as `keyOf` and `roadsTo`, may
 * be called inside a test but not in the lists given to `it.each`, which are evaluated earlier.
 */
let server: TestServer;
const people: Record<string, Person> = {};
let rows: { [Name in RecordName]: Row };
/**
 * Taken from the stored row, since the world may set a key itself: NarevoUser gets the owner's id
 * rather than the name of its type.
 */
const keyOf = (type: Described) => String(rows[type.name][type.key]);

beforeAll(async () => {
  server = await testServer();
  for (const letter of everybody) people[letter] = await server.person(letter);
  const ids = Object.fromEntries(Object.entries(people).map(([letter, { id }]) => [letter, id]));
  const time = '2026-05-01T10:00:00.000Z';
  const store = async (type: Described, given: Row): Promise<Row> => {
    // Later entries win: first the type's name as `id` and as key, then the times, then whatever
    // the caller gives. That lets the additional shares below bring their own `id`.
    const row: Row = {
      ...(type.fields['id'] && { id: type.name }),
      [type.key]: type.name,
      created: time,
      modified: time,
      ...given,
    };
    const names = Object.keys(row);
    // Column names are quoted because Postgres would otherwise fold them to lower case. Three
    // names give the placeholders `$1,$2,$3`, in the same order as `Object.values(row)`. A row
    // that is already there is left as it is instead of failing the setup.
    await server.db.query(
      `insert into "${type.name}" (${names.map((name) => `"${name}"`).join()}) values (${names.map((_, at) => `$${at + 1}`).join()}) on conflict do nothing`,
      Object.values(row),
    );
    // Reads the row back, so that `rows` holds what the database really has: columns not given
    // appear as null or with their default, and after a conflict the earlier row is returned.
    const [stored] = await server.db.query(`select * from "${type.name}" where "${type.key}" = $1`, [row[type.key]]);
    return stored!;
  };
  const made = world(ids);
  // The inserts run side by side, so the order of `recordNames` says nothing about which record is
  // stored first.
  rows = Object.fromEntries(
    await Promise.all(recordNames.map(async (name) => [name, await store(described[name], made[name])])),
  ) as typeof made;
  // The world's own share belongs to the reader. The copies differ in `id`, person and permission;
  // with a repeated `id` the insert would be skipped without a word and that person would lack
  // their role.
  const share = { ...made.NarevoStorybookSharesAndInvites };
  await store(described.NarevoStorybookSharesAndInvites, {
    ...share,
    id: 'for the editor',
    shareToUserID: ids['E'],
    permission: 'edit_storybook',
  });
  await store(described.NarevoStorybookSharesAndInvites, {
    ...share,
    id: 'for the contributor',
    shareToUserID: ids['C'],
    permission: 'write_book',
  });
  // Marks a row as ended while it stays in the table. The former editor and manager thus has a
  // share and a team role on record, and the tests show that neither still opens anything.
  const ended = { _deleted: true };
  await store(described.NarevoStorybookSharesAndInvites, {
    ...share,
    id: 'for a former editor',
    shareToUserID: ids['F'],
    permission: 'edit_storybook',
    ...ended,
  });
  await store(described.NarevoParentTeams, {
    ...made.NarevoParentTeams,
    id: 'for a former manager',
    parentId: ids['F'],
    roleId: 'narevo-team-admin',
    ...ended,
  });
  // The contributor's membership comes from the world. The owner joins here, and F gets a row
  // whose state is `left`, so that merely having a row in the conversation is not enough.
  const member = made.NarevoChannelMember;
  await store(described.NarevoChannelMember, { ...member, id: 'of the owner', userId: ids['O'] });
  await store(described.NarevoChannelMember, { ...member, id: 'of a former one', userId: ids['F'], state: 'left' });
});
afterAll(() => server.stop());

/** A field that does not belong to the stub which everybody sees. */
const telling = (type: Described) => (type.name === 'NarevoStorybook' ? 'description' : type.key);

/**
 * The piece of JSON that betrays the record, for the journal `"description":"Secret"`. It is
 * searched for as text, so it fits only answers written without spaces, as `JSON.stringify` writes
 * them.
 */
const soughtIn = (type: Described) => `"${telling(type)}":"${String(rows[type.name][telling(type)])}"`;

interface Road {
  /** A root field of a query; the record shows in the answer or it does not. */
  query: string;
  /** Whether the road itself is closed to some who may read the record. */
  through?: Described;
}

/** Every way on which the record can be read, worked out from the declaration. */
function roadsTo(type: Described): Road[] {
  // Must be the stored row: the filter on `queries` below looks for null, and a field the world
  // leaves out would be undefined there.
  const row = rows[type.name];
  const shown = telling(type);
  // Where `shown` is the key itself, the field is asked for twice, which GraphQL merges into one.
  // Queries by a field are left out when the record has nothing to be found by: NarevoLike carries
  // `-` as its `storybookId`, so no query by that field is made for it.
  const roads: Road[] = [
    { query: `get${type.name}(${type.key}: "${keyOf(type)}") { ${shown} }` },
    { query: `list${type.name}s(limit: 1000000) { items { ${type.key} ${shown} } }` },
    { query: `sync${type.plural} { items { ${type.key} ${shown} } }` },
    ...(type.search ? [{ query: `search${type.plural} { items { ${type.key} ${shown} } }` }] : []),
    ...Object.entries(type.queries ?? {})
      .filter(([, { by }]) => row[by] !== null && row[by] !== '-')
      .map(([name, { by }]) => {
        // GraphQL writes enum values bare and strings in quotes: `trending` for a FeaturedType,
        // but `"NarevoStorybook"` for a key.
        const value = type.fields[by] === 'FeaturedType' ? String(row[by]) : JSON.stringify(row[by]);
        return { query: `${name}(${by}: ${value}) { items { ${type.key} ${shown} } }` };
      }),
  ];
  // Links are declared on the parent, so all types are searched for those that lead here. Only
  // links that really join the two stored rows count; a road that could not show the record to
  // anybody would fail for those who may read it.
  for (const name of recordNames) {
    const parent = described[name];
    for (const [link, to] of Object.entries(parent.links)) {
      const own = `get${name}(${parent.key}: "${keyOf(parent)}")`;
      // Here the parent holds the key: a link by `momentId` from MomentMedia would lead to the
      // moment, as that field contains `NarevoMoment`.
      if ('one' in to && to.one === type.name && rows[name][to.by] === keyOf(type))
        roads.push({ query: `${own} { ${link} { ${type.key} ${shown} } }`, through: parent });
      // Here the record holds the parent's key. A `single` link answers with the record itself,
      // the others with a list under `items`.
      if ('many' in to && to.many === type.name && row[to.by] === keyOf(parent))
        roads.push({
          query: `${own} { ${link} { ${to.single ? shown : `items { ${type.key} ${shown} }`} } }`,
          through: parent,
        });
    }
  }
  return roads;
}

/** A team takes with it what it consists of. */
async function bringTeamBack(): Promise<void> {
  // Only the rows of the world are revived, by their key. The former manager's row in
  // NarevoParentTeams has another `id` and stays deleted, as it must for F to remain shut out.
  for (const type of recordNames.filter((name) => /Team|Group/.test(name)).map((name) => described[name]))
    await server.db.query(`update "${type.name}" set "_deleted" = null where "${type.key}" = $1`, [keyOf(type)]);
  // Gives the journal the state from the world again, on which the expectations for the team
  // member rest.
  await server.db.query(`update "NarevoStorybook" set "astate" = 'team', "privateStateType" = null`);
}

/**
 * Works on the text of the query: the link's name must follow an opening brace directly, so a name
 * that merely ends the same way does not match. Roads that lead through no parent are never
 * hidden.
 */
const hiddenLink = ({ query, through }: Road) =>
  through !== undefined && [...through.hidden].some((name) => query.includes(` { ${name} {`));

describe('every record type', () => {
  // Finds types without a line as well as lines without a type. The other tests take
  // `expected.get(name)!` for granted.
  it('stands in the table', () => {
    expect([...expected.keys()].sort()).toEqual([...recordNames].sort());
  });

  it.each(recordNames)('%s is read on every road by those who may, and by nobody else', async (name) => {
    const type = described[name];
    const { read } = expected.get(name)!;
    const roads = roadsTo(type);
    const sought = soughtIn(type);
    // Each person sends all roads in one request. The aliases `r0`, `r1` and so on keep apart
    // roads that use the same root field, and lead from an answer back to its road.
    await Promise.all(
      Object.entries(people).map(async ([letter, person]) => {
        const answer = await person.graphql<Record<string, unknown>>(
          `{ ${roads.map(({ query }, at) => `r${at}: ${query}`).join(' ')} }`,
        );
        roads.forEach((road, at) => {
          const shows = JSON.stringify(answer[`r${at}`]).includes(sought);
          // The owner has blocked the stranger, who doesn't find them.
          const may =
            read.includes(letter) &&
            !(letter === 'S' && /^(search|(list|sync)NarevoUsers|userBy(Email|Phone))/.test(road.query));
          // A road through a parent the person can't read, or through a hidden link, may come back
          // empty although the record itself is readable. A reader coming through NarevoInvite,
          // which only O and E read, is such a case, and nothing is checked then. Whoever may not
          // read the record must not see it on any road, closed or not.
          const open = !road.through || (expected.get(road.through.name)!.read.includes(letter) && !hiddenLink(road));
          if (!may || open) expect(shows, `${letter}: ${road.query}`).toBe(may);
        });
      }),
    );
  });

  it.each(recordNames.filter((name) => described[name].live))(
    '%s: its events reach those who may read it',
    async (name) => {
      const type = described[name];
      for (const kind of type.live!) {
        const query = `subscription { on${kind === 'create' ? 'Create' : 'Update'}${name} { ${type.key} } }`;
        const heard: string[] = [];
        const listeners = Object.entries(people).map(([letter, { id }]) => ({
          caller: id,
          origin: '',
          request: { query },
          send: () => void heard.push(letter),
        }));
        // The event is told directly, without a write before it, so this checks only who is
        // reached.
        await server.graphql.tell({ record: name, kind, key: keyOf(type) }, listeners);
        // Compared as text, so the order counts as well as a letter heard twice. `people` was
        // filled in the order of `everybody`, which makes both sides line up.
        expect(heard.join('')).toBe(
          [...everybody].filter((letter) => expected.get(name)!.read.includes(letter)).join(''),
        );
      }
    },
  );

  it.each(recordNames)('%s is changed and deleted by those who may, and by nobody else', async (name) => {
    const type = described[name];
    const write = (kind: WriteKind) =>
      `mutation ($input: ${kind === 'update' ? 'Update' : 'Delete'}${name}Input!) { ${kind}${name}(input: $input) { ${type.key} _deleted } }`;
    const { change, remove } = expected.get(name)!;
    // One person after the other, since all write the same row.
    for (const [letter, person] of Object.entries(people)) {
      const input = { [type.key]: keyOf(type), _version: 1 };
      // `refusal` gives an empty text when the write went through. For NarevoStorybook with `OE`
      // and `O`, the editor gets '' here, and then `notAllowed` for both marking and deleting.
      const changed = await person.refusal(write('update'), {
        input: { ...input, modified: '2026-05-02T10:00:00.000Z' },
      });
      expect(changed, `${letter} changes`).toBe(change.includes(letter) ? '' : 'notAllowed');
      // Clients announce a deletion by an update; it needs the same right.
      const marked = await person.refusal(write('update'), { input: { ...input, deleteTime: 1_790_000_000 } });
      expect(marked, `${letter} marks`).toBe(remove.includes(letter) ? '' : 'notAllowed');
      // For those with the right, the row already carries a `deleteTime` from the step before;
      // deleting it must still be accepted.
      const removed = await person.refusal(write('delete'), { input });
      expect(removed, `${letter} deletes`).toBe(remove.includes(letter) ? '' : 'notAllowed');
      // Undone in the database itself, whoever wrote: the next person must meet a living record,
      // or the result would depend on the order of the letters.
      await server.db.query(`update "${name}" set "_deleted" = null, "deleteTime" = null where "${type.key}" = $1`, [
        keyOf(type),
      ]);
      // For these types, reviving the one row is not enough, because other rows may have gone with
      // it.
      if (['NarevoTeam', 'NarevoGroups', 'NarevoTeamUsers'].includes(name)) await bringTeamBack();
    }
  });

  const deletable = recordNames.filter((name) => expected.get(name)!.remove !== '-');
  it.each(deletable)(
    '%s shows nothing of itself once it is deleted, but to its author and the journal’s owner',
    async (name) => {
      const type = described[name];
      const key = keyOf(type);
      // Whoever writes it a second time, or had written it before, is answered too.
      await server.db.query(`update "${name}" set "_deleted" = true, "_author" = $2 where "${type.key}" = $1`, [
        key,
        people['C']!.id,
      ]);
      // A link signed as a photo is asked for like a plain field. The others need a selection, and
      // `__typename` is enough to tell whether anything is there.
      const fields = Object.entries(type.links).map(([link, to]) =>
        'signed' in to && to.signed === 'photo' ? link : `${link} { __typename }`,
      );
      const all = [...Object.keys(type.fields), ...fields].join(' ');
      const input = `${type.key}: "${key}"`;
      // Every request names its answer `got`, so one way of reading the response serves them all.
      // Writes are included because a mutation also answers with the record's fields.
      const requests = [
        `{ got: get${name}(${input}) { ${all} } }`,
        `{ got: sync${type.plural} { items { ${all} } } }`,
        ...roadsTo(type).map(({ query }) => `{ got: ${query} }`),
        `mutation { got: update${name}(input: { ${input}, deleteTime: 1 }) { ${all} } }`,
        `mutation { got: update${name}(input: { ${input}, modified: "2026-05-02T10:00:00.000Z" }) { ${all} } }`,
        `mutation { got: delete${name}(input: { ${input} }) { ${all} } }`,
      ];
      for (const [letter, person] of Object.entries(people)) {
        if ('OC'.includes(letter)) continue;
        for (const query of requests) {
          const response = await person.fetch('/graphql', { method: 'POST', body: JSON.stringify({ query }) });
          const { data, errors } = (await response.json()) as {
            data: { got: Row & { items?: Row[] } };
            errors?: object;
          };
          // A query the server can't understand would bring no data, and the check below would
          // pass on an empty record. This makes sure the question was really asked.
          expect(JSON.stringify(errors) ?? '', query).not.toContain('badInput');
          // Lists and single answers are treated alike. If the record isn't among them, the empty
          // object stands in and nothing counts as visible, which is allowed too.
          const found = (data.got?.items ?? [data.got]).find((record) => record?.[type.key] === key) ?? {};
          const visible = Object.keys(found).filter((field) => found[field] !== null);
          // Reads backwards: the visible fields must all be among these three. Only the key and
          // `_deleted` passes; the key and `name` fails.
          expect([type.key, '_version', '_deleted'], `${letter}: ${query}`).toEqual(expect.arrayContaining(visible));
        }
      }
      // Needed before the next type is tested, as the rights to many records hang on others, such
      // as the journal or the team.
      await server.db.query(`update "${name}" set "_deleted" = null, "_author" = null where "${type.key}" = $1`, [key]);
    },
  );

  it('is closed to visitors', async () => {
    // A bare `fetch` sends no person's credentials. The request is turned away as a whole, even
    // though categories are readable by every person in the table.
    const response = await fetch(`${server.url}/graphql`, {
      method: 'POST',
      body: JSON.stringify({ query: '{ listNarevoCategorys { items { id } } }' }),
    });
    expect(response.status).toBe(401);
  });

  it.each(recordNames)('%s shows visitors on public pages only what is there for everybody', async (name) => {
    const type = described[name];
    const query = `{ ${roadsTo(type)
      .map((road, at) => `r${at}: ${road.query}`)
      .join(' ')} }`;
    // Calls the executor directly with no caller, so the 401 of the route above does not come into
    // play.
    const answer = await server.graphql.execute({ query }, { caller: null, origin: '' });
    // Closed roads must come back empty rather than as errors, so the whole query can be asked at
    // once.
    expect(answer).not.toContain('"errors"');
    if (expected.get(name)!.read !== everybody) expect(answer).not.toContain(soughtIn(type));
    const write = `mutation { delete${name}(input: { ${type.key}: "${keyOf(type)}" }) { ${type.key} } }`;
    // Being readable by everybody gives no right to write: the refusal is expected for each type,
    // before any question of roles.
    expect(await server.graphql.execute({ query: write }, { caller: null, origin: '' })).toContain('notSignedIn');
  });
});
