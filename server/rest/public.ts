import { networkAddress } from '../accounts/network.ts';
import { badInput, Refusal, type RefusalCode } from '../errors.ts';
import type { GraphQL } from '../graphql/execute.ts';
import { originOf, type Http, type HttpContext } from '../http.ts';
import type { Settings } from '../settings.ts';
import type { Turns } from '../turns.ts';

/** What visitors without an account may see: templates, public journals and the designs of e-books. */

const person = 'id fullName profilePic signedProfilePhoto aboutMe';
const pictures = 'originalImage largeImage mediumImage smallImage';
const journal = `id created modified name description filename signedImage { ${pictures} } coverStyle arrangement astate slug aviews
  commenting numberActiveMoments userId narevoUser { ${person} }
  narevoStorybookcategories { items { id categoryId storybookId narevoCategory { id categoryName } } }`;
const like = `id created reaction likeType userId narevoUser { ${person} }`;

const documents = {
  templates: `query { NarevoStorybookState(astate: "public-template", sortDirection: DESC) { items { ${journal} } } }`,
  ebooks: `query { listNarevoEbookCategorys { items { id categoryTitle shortDescription categoryIndex isActive ebookThemes { items {
    id created modified themeName coverImage previewURL themeOptions themeStyles themeConstants themeHtmlTemplate themeIndex
    starsRequiredToRedeem isActive featuredType } } } } }`,
  'storybook-public': `query ($sid: ID!) { getNarevoStorybook(id: $sid) { ${journal} narevoLikes { items { ${like} } }
    narevoMoments(limit: 5000) { items { id created modified title description location date published position colorTheme storybookId userId
      narevoUser { ${person} }
      media { items { id momentId filename mediatype created signedMedia { ${pictures} thumbnailImage audioFile videoFile } } }
      comments { items { id acomment submitDate userId narevoUser { ${person} } } }
      likes { items { ${like} } } } } } }`,
} as const;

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

export function servePublic(http: Http, graphql: GraphQL, turns: Turns, settings: Settings): void {
  const from = networkAddress(settings);
  const read = async <Data>(context: HttpContext, query: string, variables = {}): Promise<Data> => {
    const asker = { caller: null, origin: originOf(context, settings.publicUrl) };
    const answer = await turns.take(from(context), () => graphql.execute({ query, variables }, asker));
    const reply = JSON.parse(answer) as {
      data: Data | null;
      errors?: { message: string; extensions: { code: RefusalCode | 'internal' } }[];
    };
    if (reply.data) return reply.data;
    const { message, extensions } = reply.errors![0]!;
    throw extensions.code === 'internal'
      ? new Error('what visitors may see could not be read')
      : new Refusal(extensions.code, message);
  };

  http.get('/public/storybooks', async (context) => {
    switch (context.req.query('type')) {
      case 'templates': {
        const { NarevoStorybookState } = await read<{ NarevoStorybookState: { items: PublicJournal[] } }>(
          context,
          documents.templates,
        );
        return context.json(NarevoStorybookState.items.map(asCard));
      }
      case 'ebooks': {
        const { listNarevoEbookCategorys } = await read<{ listNarevoEbookCategorys: { items: object[] } }>(
          context,
          documents.ebooks,
        );
        return context.json(listNarevoEbookCategorys.items);
      }
      case 'storybook-public': {
        const sid = context.req.query('sid') ?? '';
        const { getNarevoStorybook: found } = await read<{
          getNarevoStorybook: (PublicJournal & { narevoMoments: object | null }) | null;
        }>(context, documents['storybook-public'], { sid });
        // Of a journal that is not public only the name and cover would come, for people who may ask to read it.
        if (!found?.narevoMoments) throw new Refusal('notFound', 'there is no public journal with this id');
        return context.json(asCard(found));
      }
      default:
        throw badInput('the type must be "templates", "ebooks" or "storybook-public"');
    }
  });
}
