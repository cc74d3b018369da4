import { documents, subscription } from './document.ts';
import { journalRights, messageFields, shareRowFields, syncFields, teamCreator, teamRights } from './selections.ts';

/** Enough for every like and share of one journal. */
const MANY_RECORDS = 50_000;

const subscribedTeam = `
  id created modified createdByUserId ${teamRights} teamName teamImage teamMemberVisibility enabledSubGroups
  selectedTeamBackground enabledTeamManagers teamManagersTabName acccountType deleteTime ${teamCreator}
  _version _deleted
`;

/** Every stream of events that the app can listen to, by name. */
export const subscriptions = documents(
  {
    onCreateNarevoTeamStorybooks: `
      id created modified teamId storybookId deleteTime
      narevoStorybook {
        id created modified name filename ${journalRights} signedImage { mediumImage } userId deleteFlag astate description aviews
        privateStateType asearch _version _deleted
        narevoStorybookcategories {
          items {
            id categoryId _deleted createdAt narevoCategory { id categoryName }
          }
        }
        narevoLikes(limit: ${MANY_RECORDS}) {
          items {
            id userId reaction _version _deleted updatedAt narevoUser { id fullName username profilePic acccountType _deleted }
          }
        }
        narevoUser {
          id fullName username profilePic _deleted aboutMe
          narevoUserGroups {
            items { id created modified groupId userId _version _deleted }
          }
        }
        narevoTeamStorybooks { items { id teamId _deleted deleteTime } }
        narevoSharesInvites(limit: ${MANY_RECORDS}) {
          items { ${shareRowFields} _version created modified _deleted }
        }
      }
      _version _deleted
    `,
    onCreateNarevoTeamUsers: `
      id created modified teamId userId roleId createdByUserId deleteTime narevoTeam { ${subscribedTeam} }
      _version _deleted
    `,
    onCreateNarevoParentTeams: `
      id created modified parentId teamId roleId deleteTime
      narevoParent {
        id fullName profilePic acccountType
        narevoUserGroups {
          items {
            id created modified groupId userId narevoGroups { groupName groupVisibility _version _deleted }
            _version _deleted
          }
        }
        _deleted
      }
      narevoTeam { ${subscribedTeam} } _version _deleted
    `,
    onUpdateNarevoTeam: subscribedTeam,
    onCreateNarevoChatGPTResponse: `
      storybookId title description regenerateTimestamp responseStatus chatGptResponse deleteTime ${syncFields}
    `,
    onUpdateNarevoChatGPTResponse: `
      storybookId title description regenerateTimestamp responseStatus chatGptResponse deleteTime _version _deleted
    `,
    onCreateNarevoChannelMessage: messageFields,
    onUpdateNarevoChannelMessage: messageFields,
  },
  subscription,
);

export type SubscriptionName = keyof typeof subscriptions;
