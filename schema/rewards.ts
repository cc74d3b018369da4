import type { RecordType } from './define.ts';

const theme = {
  themeName: 'String',
  coverImage: 'String',
  previewURL: 'String',
  themeOptions: 'String',
  themeStyles: 'String',
  themeConstants: 'String',
  themeHtmlTemplate: 'String',
} as const;

export const rewards = {
  /** What the ledger says a person holds. */
  NarevoUserRewardBalance: {
    fields: { id: 'ID', starBalance: 'Float', userId: 'ID!' },
    links: { narevoUser: { one: 'NarevoUser', by: 'userId' } },
    queries: { NarevoRewardBalanceByUser: { by: 'userId', sort: 'created' } },
    kept: ['starBalance'],
    start: { starBalance: 0 },
    unique: ['userId'],
  },

  /** Something bought with stars. */
  NarevoUserRedeem: {
    fields: {
      id: 'ID',
      redeemedStars: 'Float',
      recipientEmail: 'String',
      eBookThemeId: 'ID',
      userId: 'ID!',
      rewardId: 'ID!',
      storybookId: 'ID',
    },
    links: {
      narevoUser: { one: 'NarevoUser', by: 'userId' },
      narevoReward: { one: 'NarevoReward', by: 'rewardId' },
      eBookTheme: { one: 'NarevoEbookTheme', by: 'eBookThemeId' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
    },
    queries: {
      NarevoRedeemedByUser: { by: 'userId' },
      NarevoRedeemedArByUser: { by: 'userId', having: 'storybookId' },
    },
    kept: ['redeemedStars'],
  },

  /** A gift that stars can buy in a country. */
  NarevoReward: {
    fields: {
      id: 'ID',
      rewardName: 'String',
      rewardType: 'String',
      rewardDescription: 'String',
      rewardImage: 'String',
      starsRequiredToRedeem: 'Int',
      rewardCost: 'Float',
      rewardCurrency: 'String',
      rewardIdentifier: 'String',
      country: 'String!',
    },
    links: { narevoUserReward: { many: 'NarevoUserRedeem', by: 'rewardId' } },
    queries: { NarevoRewardsByCountry: { by: 'country' } },
    addresses: ['rewardImage'],
  },

  NarevoCampaign: {
    fields: {
      id: 'ID',
      title: 'String!',
      description: 'String',
      startDate: 'Time',
      endDate: 'Time',
      rewardDate: 'Time',
      voucherCount: 'Int',
      isActive: 'Boolean',
      campaignImage: 'String',
      slug: 'String!',
      rewardTypeId: 'ID',
    },
    links: {
      narevoRewardtype: { one: 'NarevoRewardtype', by: 'rewardTypeId' },
      narevoCampaignparticipants: { many: 'NarevoCampaignparticipant', by: 'campaignId' },
    },
    queries: { NarevoCampaignByStartDate: { by: 'startDate' }, NarevoCampaignBySlug: { by: 'slug' } },
  },

  NarevoCampaignparticipant: {
    fields: {
      id: 'ID',
      isWinner: 'Boolean',
      voucherCode: 'String',
      rewardDate: 'Time',
      isReadRewarded: 'Boolean',
      campaignId: 'ID!',
      storybookId: 'ID',
      userId: 'ID!',
    },
    links: {
      narevoCampaign: { one: 'NarevoCampaign', by: 'campaignId' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
      narevoUser: { one: 'NarevoUser', by: 'userId' },
    },
    queries: {
      NarevoCampaignparticipantByUser: { by: 'userId' },
      NarevoCampaignparticipantByStorybook: { by: 'storybookId' },
    },
  },

  NarevoRewardtype: {
    fields: { id: 'ID', title: 'String!', description: 'String', isActive: 'Boolean' },
    links: { narevoCampaigns: { many: 'NarevoCampaign', by: 'rewardTypeId' } },
  },

  NarevoEbookCategory: {
    plural: 'NarevoEbookCategories',
    fields: {
      id: 'ID',
      categoryTitle: 'String',
      shortDescription: 'String',
      categoryIndex: 'Int',
      isActive: 'Boolean',
    },
    links: { ebookThemes: { many: 'NarevoEbookTheme', by: 'ebookCategoryId' } },
  },

  /** A design in which a journal becomes an e-book. */
  NarevoEbookTheme: {
    fields: {
      id: 'ID',
      ...theme,
      ebookCategoryId: 'ID!',
      themeIndex: 'Int',
      starsRequiredToRedeem: 'Int',
      isActive: 'Boolean',
      themeSelectedCount: 'Int',
      searchTerms: 'String',
      featuredType: 'FeaturedType',
    },
    queries: { NarevoEbookThemesByFeaturedType: { by: 'featuredType' } },
    addresses: ['coverImage', 'previewURL'],
  },

  /** A journal as a book. It belongs to the journal's owner, whoever had it made. */
  NarevoUserEbook: {
    fields: {
      id: 'ID',
      userId: 'ID!',
      storybookId: 'ID!',
      ebookThemeId: 'ID!',
      userOptions: 'String',
      /** "making" while it is made, also anew, and "failed" when that has ended without a book. */
      making: 'String',
      /** Where the finished document lies; empty until there is one. */
      ebookPath: 'String',
      coverImagePath: 'String',
      /** It holds a moment that has been deleted since: until it is made anew, only those who edit the journal open it. */
      outdated: 'Boolean',
      isDownloaded: 'Boolean',
      downloadedAt: 'Time',
      /** Its theme was free, or paid for by whoever chose it. */
      isPaid: 'Boolean',
    },
    links: {
      ebookTheme: { one: 'NarevoEbookTheme', by: 'ebookThemeId' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
    },
    queries: { NarevoEbooksByUserStorybook: { by: 'userId', sort: 'storybookId' } },
    kept: ['making', 'ebookPath', 'coverImagePath', 'outdated', 'isPaid'],
    unique: ['storybookId'],
  },

  /** The assistant's prompts for a journal. */
  NarevoChatGPTResponse: {
    key: 'storybookId',
    fields: {
      storybookId: 'ID!',
      title: 'String',
      description: 'String',
      language: 'String',
      regenerateTimestamp: 'Time',
      responseStatus: 'String',
      chatGptResponse: 'String',
      showPromptsInTimeline: 'Boolean',
    },
    links: { narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' } },
    live: ['create', 'update'],
    kept: ['title', 'description', 'language', 'regenerateTimestamp'],
  },
} as const satisfies Record<string, RecordType>;
