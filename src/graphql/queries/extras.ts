import { indexed, listed, query } from '../document.ts';
import { ebookFields } from '../selections.ts';

/** Queries of stars and what they buy: gifts, e-books, augmented reality; and of a journal's writing suggestions. */
export const extraQueries = {
  narevoRewardBalanceByUser: query(
    'NarevoRewardBalanceByUser',
    indexed('NarevoUserRewardBalance', { userId: 'ID', created: 'ModelStringKeyConditionInput' }),
    'items { id userId starBalance created modified _version _deleted } nextToken startedAt',
  ),
  narevoReferralsFromUser: query(
    'NarevoReferralsFromUser',
    indexed('NarevoUserReferral', { referFromUserId: 'ID' }),
    'items { id referFromUserId referToUserId created referToUser { id fullName } _version _deleted } nextToken',
  ),
  narevoRedeemedByUser: query(
    'NarevoRedeemedByUser',
    { userId: 'ID', limit: 'Int' },
    `
    items {
      id userId rewardId redeemedStars recipientEmail created modified eBookTheme { id themeName coverImage }
      narevoReward {
        id rewardName rewardDescription rewardImage starsRequiredToRedeem country
      }
      narevoStorybook { id name } _version _deleted
    }
  `,
  ),
  narevoRedeemedArByUser: query(
    'NarevoRedeemedArByUser',
    { userId: 'ID', limit: 'Int' },
    `
    items {
      id userId rewardId redeemedStars created modified storybookId narevoStorybook { id } _version _deleted
    }
  `,
  ),

  listNarevoRewards: query(
    'listNarevoRewards',
    listed('NarevoReward'),
    `
      items {
        id rewardName rewardDescription rewardImage starsRequiredToRedeem country _version _deleted
      }
      nextToken startedAt
    `,
  ),
  narevoEbooksByUserStorybook: query(
    'NarevoEbooksByUserStorybook',
    indexed('NarevoUserEbook', { userId: 'ID', storybookId: 'ModelIDKeyConditionInput' }),
    `
      items { ${ebookFields} }
      nextToken startedAt
    `,
  ),
  listNarevoEbookCategorys: query(
    'listNarevoEbookCategorys',
    { filter: 'ModelNarevoEbookCategoryFilterInput' },
    `
      items {
        id categoryTitle shortDescription categoryIndex isActive
        ebookThemes {
          items {
            id created modified themeName themeOptions themeStyles themeConstants themeHtmlTemplate themeIndex
            starsRequiredToRedeem coverImage previewURL isActive
          }
        }
        _version
      }
    `,
  ),
  narevoEbookThemesByFeaturedType: query(
    'NarevoEbookThemesByFeaturedType',
    indexed('NarevoEbookTheme', { featuredType: 'FeaturedType' }),
    `
      items {
        id created modified themeName coverImage previewURL themeOptions themeStyles themeConstants
        themeHtmlTemplate deleteTime ebookCategoryId themeIndex starsRequiredToRedeem isActive themeSelectedCount
        searchTerms featuredType _version _deleted
      }
      nextToken startedAt
    `,
  ),

  getNarevoChatGPTResponse: query(
    'getNarevoChatGPTResponse',
    { storybookId: 'ID!' },
    `
    storybookId title description regenerateTimestamp responseStatus chatGptResponse showPromptsInTimeline language
    deleteTime _version _deleted
  `,
  ),
};
