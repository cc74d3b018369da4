import { NotificationType } from '../graphql/enums.ts';

/** Roles that people hold in teams, and the names of what a role may do there. */
export const TEAM_PERMISSIONS = {
  teamOwner: 'narevo-team-owner',
  narevoTeamAdmin: 'narevo-team-admin',
  narevoTeamManager: 'narevo-team-manager',
  narevoGroupAdmin: 'narevo-group-admin',
  narevoTeamViewer: 'narevo-team-viewer',
  deleteMembers: 'delete_members',
  manageMembers: 'manage_members',
  manageSubgroups: 'manage_subgroups',
  manageTeamSettings: 'manage_team_settings',
} as const;

interface Actor {
  fullName?: string | null;
}

/** What a notification tells of: the title of a journal or moment, and the moment's journal. */
interface Subject {
  title?: string | null;
  story?: string | null;
  permission?: string | null;
}

export interface NotificationText {
  /** The words that stand out: who did it, and in which journal. */
  title: string;
  description: string;
  type: NotificationType;
  callToAction: string;
}

/** `emphasis` names what stands beside the actor in the title; a moment is told by its journal. */
const template =
  (
    type: NotificationType,
    callToAction: string,
    emphasis: 'title' | 'story' | undefined,
    sentence: (subject: Record<keyof Subject, string>) => string,
  ) =>
  (actor: Actor, { title, story, permission }: Subject = {}): NotificationText => {
    const name = actor.fullName ?? '';
    const subject = { title: title ?? '', story: story ?? '', permission: permission ?? '' };
    return {
      title: emphasis ? `${name},${subject[emphasis]}` : name,
      description: `${name} ${sentence(subject)}`,
      type,
      callToAction,
    };
  };

const { STORYBOOK, USERPROFILE, REQUEST_CONTRIBUTE, REQUEST_READ } = NotificationType;

/** The texts of what people are told about each other, by occasion. The server words them by itself, and its tests compare. */
export const NOTIFICATION_TEMPLATES = {
  storyLike: template(STORYBOOK, 'like_story', 'title', ({ title }) => `liked journal: ${title}`),
  storyView: template(STORYBOOK, 'view', 'title', ({ title }) => `viewed ${title}`),
  momentLike: template(STORYBOOK, 'like_moment', 'story', ({ title, story }) => `liked a moment ${title} in ${story}`),
  storyShare: template(STORYBOOK, 'share', 'title', ({ title }) => `shared a journal story: ${title}`),
  storyShareChnagePermission: template(
    STORYBOOK,
    'share',
    'title',
    ({ title, permission }) => `changed permission to ${permission} in journal ${title}`,
  ),
  comment: template(STORYBOOK, 'comment_moment', 'story', ({ title, story }) => `commented on ${title} in ${story}`),
  following: template(USERPROFILE, 'following', undefined, () => 'started following you.'),
  contibuteRequest: template(
    REQUEST_CONTRIBUTE,
    'request_contribute_sent',
    'title',
    ({ title }) => `would like to contribute to your journal: ${title}`,
  ),
  contibuteRequestAccepted: template(
    STORYBOOK,
    'request_contribute_accepted',
    'title',
    ({ title }) => `accepted your contribute request to the journal ${title}`,
  ),
  readRequest: template(
    REQUEST_READ,
    'request_read_sent',
    'title',
    ({ title }) => `would like to read your journal ${title}`,
  ),
  readRequestAccepted: template(
    STORYBOOK,
    'request_read_accepted',
    'title',
    ({ title }) => `accepted your read request to the journal ${title}`,
  ),
  chatRequest: template(
    REQUEST_CONTRIBUTE,
    'request_chat_sent',
    'title',
    ({ title }) => `would like to join the chat group of your journal: ${title}`,
  ),
  chatRequestAccepted: template(
    STORYBOOK,
    'request_chat_accepted',
    'title',
    ({ title }) => `accepted your chat request to the journal ${title}`,
  ),
};
