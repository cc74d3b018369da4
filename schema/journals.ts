import { legacy, type RecordType } from './define.ts';
import { written } from './written.ts';

export const journals = {
  /** A journal. */
  NarevoStorybook: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbuserId'),
      name: 'String',
      /** Object name of the cover picture. */
      filename: 'String',
      isPublic: 'Boolean',
      /** In the bin, until `deleteTime` has passed. */
      deleteFlag: 'Boolean',
      keepMoments: 'Boolean',
      /** Order of the moments: "date_asc" (or empty), "date_desc", "manually". */
      arrangement: 'String',
      pInterestImportingFlag: 'Boolean',
      astate: 'String!',
      privateStateType: 'String',
      description: 'String',
      eventEndDate: 'String',
      eventStartDate: 'String',
      isEventStorybook: 'Boolean',
      slug: 'String',
      isTopPick: 'Boolean',
      isDefaultBlog: 'Boolean',
      syncUuid: 'String',
      aviews: 'Int',
      isFeatured: 'Boolean',
      commenting: 'String',
      asearch: 'String',
      localImagePath: 'String',
      numberActiveMoments: 'Int',
      /** Object name of its earliest photo, which is the cover until somebody picks one. */
      firstPhoto: 'String',
      isCreatedFromTemplate: 'Boolean',
      userId: 'ID!',
      coverStyle: 'String',
      allowAIPrompts: 'Boolean',
      /** How it was called when it was closed, if it has another name by now. */
      knownAs: 'String',
      /** The team that an editor made this copy for. While others' moments are in it, it stays there. */
      staysInTeamId: 'ID',
      /** Comes with the write that opens a closed journal: whoever had access before has it again. Never stored. */
      letBackIn: 'Boolean',
    },
    links: {
      narevoUser: { one: 'NarevoUser', by: 'userId' },
      narevoMoments: { many: 'NarevoMoment', by: 'storybookId' },
      narevoContributerequests: { many: 'NarevoContributerequest', by: 'storybookId' },
      narevoLikes: { many: 'NarevoLike', by: 'storybookId' },
      narevoProtectedstorybooks: { many: 'NarevoProtectedstorybook', by: 'protectedStorybookId' },
      narevoStorybookreportings: { many: 'NarevoStorybookreporting', by: 'reportedStorybookId' },
      narevoCampaignparticipants: { many: 'NarevoCampaignparticipant', by: 'storybookId' },
      narevoStoryownershiprequests: { many: 'NarevoStoryownershiprequest', by: 'storybookId' },
      narevoStorybookLinks: { many: 'NarevoStorybookLink', by: 'storybookId' },
      narevoStorybookcategories: { many: 'NarevoStorybookcategory', by: 'storybookId' },
      narevoInvites: { many: 'NarevoInvite', by: 'storybookId' },
      narevoSharesInvites: { many: 'NarevoStorybookSharesAndInvites', by: 'storybookId' },
      narevoTeamStorybooks: { many: 'NarevoTeamStorybooks', by: 'storybookId' },
      narevoUserEbook: { many: 'NarevoUserEbook', by: 'storybookId', single: true },
      signedImage: { signed: 'image', of: 'filename', or: 'firstPhoto' },
    },
    queries: {
      NarevoStorybookState: { by: 'astate', sort: 'created' },
      NarevoStorybookStateModified: { by: 'astate', sort: 'modified' },
      NarevoStorybookUser: { by: 'userId' },
      NarevoStorybookUserCreated: { by: 'userId', sort: 'created' },
      NarevoStorybookUserModified: { by: 'userId', sort: 'modified' },
    },
    search: ['name'],
    may: {
      /** "owner", or "editor", "contributor" or "reader" by the share that counts. */
      role: 'String',
      /** The role held in the journal's team, "member" without one. */
      teamRole: 'String',
      read: 'Boolean',
      edit: 'Boolean',
      /** Also puts it into the bin. */
      delete: 'Boolean',
      restore: 'Boolean',
      /** Says who sees it. */
      setState: 'Boolean',
      arrange: 'Boolean',
      addMoment: 'Boolean',
      /** Lets people in, or shows it to everybody. */
      share: 'Boolean',
      /** Hands on an address that lets others read. */
      shareLink: 'Boolean',
      like: 'Boolean',
      comment: 'Boolean',
      report: 'Boolean',
      /** "open" for whoever can take part in its conversation, "ask" for readers who have to be let in first. */
      chat: 'String',
    },
    kept: ['asearch', 'numberActiveMoments', 'firstPhoto', 'localImagePath', 'isFeatured', 'knownAs', 'staysInTeamId'],
    stub: {
      userId: 'live',
      astate: 'live',
      may: 'live',
      deleteFlag: 'live',
      narevoContributerequests: 'live',
      narevoUser: 'met',
      name: 'met',
      filename: 'met',
      signedImage: 'met',
    },
    known: { name: 'knownAs' },
    generated: { asearch: 'lower("name")' },
    start: { aviews: 0, numberActiveMoments: 0 },
  },

  /** One entry of a journal. */
  NarevoMoment: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbuserId', 'dbstorybookId'),
      ...written,
      published: 'Boolean',
      storybookId: 'ID!',
      /** JSON text: who edited it last. */
      extraParams: 'String',
      userId: 'ID!',
      /** Sorts by that place; moments that have none yet come last, by their dates. */
      place: 'ID',
    },
    links: {
      media: { many: 'MomentMedia', by: 'momentId' },
      comments: { many: 'NarevoComment', by: 'momentId' },
      likes: { many: 'NarevoLike', by: 'momentId' },
      narevoUser: { one: 'NarevoUser', by: 'userId' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
    },
    queries: {
      momentsOfStory: { by: 'storybookId', sort: 'date' },
      momentsOfStoryByPlace: { by: 'storybookId', sort: 'place' },
    },
    kept: ['place'],
    generated: {
      place: `lpad((coalesce(nullif("position", 0), 1e9) * 1000)::bigint::text, 13, '0') || "date"`,
    },
    rich: ['description'],
    may: { edit: 'Boolean', delete: 'Boolean', comment: 'Boolean', like: 'Boolean' },
  },

  /** One photo, video or recording of a moment. */
  MomentMedia: {
    fields: {
      id: 'ID',
      ...legacy('dbmomentId'),
      aurl: 'String',
      filename: 'String',
      mediatype: 'MediaType',
      localMediaPath: 'String',
      momentId: 'ID!',
      /** In pixels, upright; a video has those of its still. Empty while the file isn't there, and for recordings. */
      width: 'Int',
      height: 'Int',
    },
    links: {
      moment: { one: 'NarevoMoment', by: 'momentId' },
      signedMedia: { signed: 'media', of: 'filename' },
    },
    kept: ['localMediaPath', 'width', 'height'],
  },

  NarevoCategory: {
    plural: 'NarevoCategories',
    fields: {
      id: 'ID',
      ...legacy('dbId'),
      categoryName: 'String',
      description: 'String',
      isActive: 'Boolean',
      categoryImage: 'String',
      filename: 'String',
      slug: 'String!',
      isDeleted: 'Boolean',
    },
    links: { narevoStorybookcategories: { many: 'NarevoStorybookcategory', by: 'categoryId' } },
    queries: { NarevoCategoryBySlug: { by: 'slug' } },
  },

  /** That a journal belongs to a category. */
  NarevoStorybookcategory: {
    plural: 'NarevoStorybookcategories',
    fields: { id: 'ID', ...legacy('dbId', 'dbcategoryId', 'dbstorybookId'), categoryId: 'ID!', storybookId: 'ID!' },
    links: {
      narevoCategory: { one: 'NarevoCategory', by: 'categoryId' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
    },
    unique: ['storybookId', 'categoryId'],
  },

  NarevoProtectedstorybook: {
    fields: { id: 'ID', isDeleted: 'Boolean', ownerId: 'ID!', protectedStorybookId: 'ID!' },
    links: {
      narevoUser: { one: 'NarevoUser', by: 'ownerId' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'protectedStorybookId' },
    },
    queries: {
      NarevoProtectedstorybookByUser: { by: 'ownerId' },
      NarevoProtectedstorybookByStorybook: { by: 'protectedStorybookId' },
    },
  },

  /** Somebody asks to become a journal's owner. */
  NarevoStoryownershiprequest: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbnewownerId', 'dbrequestorId', 'dbstorybookId'),
      email: 'String',
      astatus: 'String',
      newownerId: 'ID',
      requestorId: 'ID!',
      storybookId: 'ID!',
    },
    links: {
      narevoNewOwner: { one: 'NarevoUser', by: 'newownerId' },
      narevoRequestor: { one: 'NarevoUser', by: 'requestorId' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
    },
  },
} as const satisfies Record<string, RecordType>;
