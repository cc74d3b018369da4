/*
 * Answers one GET route with JSON, read by running fixed GraphQL queries without a caller. The
 * type in the address picks one of three answers; the request then waits for a turn of its network
 * and either joins the same answer that is already being made or starts it. A finished answer
 * exists both plain and gzipped, and the request's own header decides which is sent. The answers
 * under way and the tally of unsent bytes are made once with the route and shared by its requests.
 */
import { promisify } from 'node:util';
import { constants, gzip } from 'node:zlib';

import type { RefusalCode } from '../../schema/refusals.ts';
import { writtenFields } from '../../schema/written.ts';
import { networkAddress } from '../accounts/network.ts';
import { Unsent } from '../capacity/held.ts';
import type { Turns } from '../capacity/turns.ts';
import { badInput, Refusal } from '../errors.ts';
import type { GraphQL } from '../graphql/execute.ts';
import { originOf, type Http } from '../http.ts';
import type { Settings } from '../settings.ts';

/** What visitors without an account may see: templates, public journals and the designs of e-books. */

const person = 'id fullName profilePic signedProfilePhoto aboutMe';
const pictures = 'originalImage largeImage mediumImage smallImage';
const journal = `id created modified name description filename signedImage { ${pictures} } coverStyle arrangement astate slug aviews
  commenting numberActiveMoments userId narevoUser { ${person} }
  narevoStorybookcategories { items { id categoryId storybookId narevoCategory { id categoryName } } }`;
const like = `id created reaction likeType userId narevoUser { ${person} }`;

/**
 * The keys are the values that the type parameter may have. Of a request, only sid reaches a
 * query, and as a variable, so it cannot change which fields are selected.
 */
const documents = {
  templates: `query { NarevoStorybookState(astate: "public-template", sortDirection: DESC) { items { ${journal} } } }`,
  ebooks: `query { listNarevoEbookCategorys { items { id categoryTitle shortDescription categoryIndex isActive ebookThemes { items {
    id created modified themeName coverImage previewURL themeOptions themeStyles themeConstants themeHtmlTemplate themeIndex
    starsRequiredToRedeem isActive featuredType } } } } }`,
  'storybook-public': `query ($sid: ID!) { getNarevoStorybook(id: $sid) { ${journal} narevoLikes { items { ${like} } }
    narevoMoments(limit: 5000) { items { id created modified published storybookId userId ${writtenFields.join(' ')}
      narevoUser { ${person} }
      media { items { id momentId filename width height mediatype created signedMedia { ${pictures} thumbnailImage audioFile videoFile } } }
      comments { items { id acomment submitDate userId narevoUser { ${person} } } nextToken }
      likes { items { ${like} } } } } } }`,
} as const;

/**
 * Names only what asCard reads; its type parameter lets the other fields of a record through. A
 * category may be null too, and then adds no name to the card.
 */
interface PublicJournal {
  signedImage: { mediumImage: string | null } | null;
  narevoStorybookcategories: { items: { narevoCategory: { categoryName: string } | null }[] } | null;
}

/** Cards of a journal show one address and the names of its categories. */
const asCard = <Journal extends PublicJournal>(record: Journal) => ({
  ...record,
  publicUrl: record.signedImage?.mediumImage ?? null,
  categories:
    record.narevoStorybookcategories?.items.flatMap(({ narevoCategory }) => narevoCategory?.categoryName ?? []) ?? [],
});

/** An answer as it is sent. */
interface Ready {
  plain: Uint8Array<ArrayBuffer>;
  /**
   * Made for each answer, because the visitors who share one may differ in what they accept.
   */
  packed: Uint8Array<ArrayBuffer>;
}

/**
 * The callback form of gzip compresses in the thread pool, so other requests go on while a long
 * journal is packed.
 */
const pack = promisify(gzip);
const ready = async (answer: object): Promise<Ready> => {
  const plain = Buffer.from(JSON.stringify(answer));
  return { plain, packed: await pack(plain, { level: constants.Z_BEST_SPEED }) };
};

export function servePublic(http: Http, graphql: GraphQL, turns: Turns, settings: Settings): void {
  const from = networkAddress(settings);
  const read = async <Data>(origin: string, query: string, variables = {}): Promise<Data> => {
    const reply = JSON.parse(await graphql.execute({ query, variables }, { caller: null, origin })) as {
      data: Data | null;
      errors?: { message: string; extensions: { code: RefusalCode | 'internal' } }[];
    };
    // An object whose only field is null still counts as data: { getNarevoStorybook: null } is
    // returned here, and whoever called has to look for the null.
    if (reply.data) return reply.data;
    const { message, extensions } = reply.errors![0]!;
    // The message of an internal error is replaced by a fixed one. Other refusals keep their code
    // and message.
    throw extensions.code === 'internal'
      ? new Error('what visitors may see could not be read')
      : new Refusal(extensions.code, message);
  };

  const answers: Record<string, (origin: string, sid: string) => Promise<object>> = {
    templates: async (origin) => {
      const { NarevoStorybookState } = await read<{ NarevoStorybookState: { items: PublicJournal[] } }>(
        origin,
        documents.templates,
      );
      return NarevoStorybookState.items.map(asCard);
    },
    ebooks: async (origin) => {
      const { listNarevoEbookCategorys } = await read<{ listNarevoEbookCategorys: { items: object[] } }>(
        origin,
        documents.ebooks,
      );
      return listNarevoEbookCategorys.items;
    },
    'storybook-public': async (origin, sid) => {
      const { getNarevoStorybook: found } = await read<{
        getNarevoStorybook: (PublicJournal & { narevoMoments: object | null }) | null;
      }>(origin, documents['storybook-public'], { sid });
      // Of a journal that is not public only the name and cover would come, for people who may ask to read it.
      if (!found?.narevoMoments) throw new Refusal('notFound', 'there is no public journal with this id');
      return asCard(found);
    },
  };

  // An entry lives only until its promise settles, so nothing is kept for later: a journal that
  // has since become private is read anew by the next request.
  const underWay = new Map<string, Promise<Ready>>();
  const unsent = new Unsent();
  http.get('/public/storybooks', async (context) => {
    const { type = '', sid = '' } = context.req.query();
    // Without hasOwn, names that objects inherit, such as "constructor", would pass for a type.
    const answer = Object.hasOwn(answers, type) ? answers[type] : undefined;
    if (!answer) throw badInput('the type must be "templates", "ebooks" or "storybook-public"');
    const origin = originOf(context, settings.publicUrl);
    // As JSON, the three parts stay apart whatever characters sid holds. The origin belongs to the
    // key because it is handed to the query.
    const key = JSON.stringify([origin, type, sid]);
    // Visitors who ask for the same at once get the same answer: that of a long journal takes a quarter of a second.
    const network = from(context);
    const { plain, packed } = await turns.take(network, () => {
      unsent.check(network);
      // Nothing is awaited between this look and the set below, so two requests cannot both miss
      // and make the same answer twice.
      const before = underWay.get(key);
      if (before) return before;
      // The entry also goes when the answer fails: those who joined get the same error, and the
      // next request tries again.
      const made = answer(origin, sid)
        .then(ready)
        .finally(() => underWay.delete(key));
      underWay.set(key, made);
      return made;
    });
    const packs = /\bgzip\b/.test(context.req.header('accept-encoding') ?? '');
    const body = packs ? packed : plain;
    // Counts the bytes of the form that is really sent, not of the other one.
    unsent.add(network, body.length, context.env.outgoing);
    return context.body(body, 200, {
      'content-type': 'application/json',
      vary: 'accept-encoding',
      ...(packs && { 'content-encoding': 'gzip' }),
    });
  });
}
