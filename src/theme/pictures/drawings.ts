import chatDark from '../../assets/chat/dark.svg';
import chatLight from '../../assets/chat/light.svg';
import loader from '../../assets/loader.webp';
import logo from '../../assets/logo.svg';
import looksBookDark from '../../assets/looks/book-dark.svg';
import looksBook from '../../assets/looks/book.svg';
import looksCardDark from '../../assets/looks/card-dark.svg';
import looksCard from '../../assets/looks/card.svg';
import looksCoverDark from '../../assets/looks/cover-dark.svg';
import looksCover from '../../assets/looks/cover.svg';
import mark from '../../assets/mark.svg';
import assistant from '../../assets/people/assistant.svg';
import guest from '../../assets/people/guest.svg';
import card from '../../assets/rewards/card.svg';
import daily from '../../assets/rewards/daily.svg';
import first from '../../assets/rewards/first.svg';
import fiveStars from '../../assets/rewards/five-stars.svg';
import gift from '../../assets/rewards/gift.svg';
import monthly from '../../assets/rewards/monthly.svg';
import premium from '../../assets/rewards/premium.svg';
import second from '../../assets/rewards/second.svg';
import soon from '../../assets/rewards/soon.svg';
import star from '../../assets/rewards/star.svg';
import stars from '../../assets/rewards/stars.svg';
import third from '../../assets/rewards/third.svg';
import trophy from '../../assets/rewards/trophy.svg';
import weekly from '../../assets/rewards/weekly.svg';
import bell from '../../assets/scenes/bell.svg';
import gone from '../../assets/scenes/gone.svg';
import idea from '../../assets/scenes/idea.svg';
import invitation from '../../assets/scenes/invitation.svg';
import locked from '../../assets/scenes/locked.svg';
import nobody from '../../assets/scenes/nobody.svg';
import offline from '../../assets/scenes/offline.svg';
import room from '../../assets/scenes/room.svg';
import saving from '../../assets/scenes/saving.svg';
import sparkles from '../../assets/scenes/sparkles.svg';
import spill from '../../assets/scenes/spill.svg';
import splash from '../../assets/splash.svg';
import teamsAdults from '../../assets/teams/adults.svg';
import teamsCreate from '../../assets/teams/create.svg';
import teamsFamily from '../../assets/teams/family.svg';
import teamsGroups from '../../assets/teams/groups.svg';
import teamsLabel from '../../assets/teams/label.svg';
import teamsMembers from '../../assets/teams/members.svg';
import welcomeInviteWide from '../../assets/welcome/invite-wide.svg';
import welcomeInvite from '../../assets/welcome/invite.svg';
import welcomeRememberWide from '../../assets/welcome/remember-wide.svg';
import welcomeRemember from '../../assets/welcome/remember.svg';
import welcomeShareWide from '../../assets/welcome/share-wide.svg';
import welcomeShare from '../../assets/welcome/share.svg';
import welcomeWriteWide from '../../assets/welcome/write-wide.svg';
import welcomeWrite from '../../assets/welcome/write.svg';

/** The illustrations: files of their own, loaded when a screen shows them. */
export const DRAWINGS = {
  // The product
  narevo_logo_prod: logo,
  narevo_logo: mark,
  guest_template: mark,
  spashIcon: splash,
  loader_gif: loader,

  // Welcome: one drawing for narrow windows, one for wide ones
  create_story_android: welcomeWrite,
  create_story_ios: welcomeWrite,
  create_story_iPad: welcomeWriteWide,
  add_moments_android: welcomeRemember,
  add_moments_ios: welcomeRemember,
  add_moments_iPad: welcomeRememberWide,
  nvite_to_contribute_android: welcomeInvite,
  nvite_to_contribute_ios: welcomeInvite,
  nvite_to_contribute_iPad: welcomeInviteWide,
  share_to_the_world_android: welcomeShare,
  share_to_the_world_ios: welcomeShare,
  share_to_the_world_iPad: welcomeShareWide,
  landscapebanner_icon: welcomeInviteWide,
  invite_bg: invitation,
  notif_icon: bell,

  // In place of what is not there
  no_internet: offline,
  noInternetIcon: offline,
  cup_light: spill,
  cup_dark: spill,
  restrictedLock: locked,
  image_404: gone,
  no_profiles: nobody,
  update_moment: saving,
  user_placeholder: guest,

  // Stars, and what they buy
  invite_star: star,
  yellow_star: star,
  five_stars: fiveStars,
  gift_icon: gift,
  invite_stars_bg: stars,
  ebookGradientCard: card,
  comingsoon_icon: soon,
  premium_icon: premium,
  trophy,
  rank_one: first,
  rank_two: second,
  rank_three: third,
  orange_like: daily,
  weekly_icon: weekly,
  monthly_icon: monthly,
  vrImage: room,
  aiRedeemStar: idea,
  magic_vector: sparkles,
  ai_assistant: assistant,

  // Teams
  cult_child: teamsFamily,
  cult_adult: teamsAdults,
  personalize_sub_groups: teamsCreate,
  label_team: teamsLabel,
  manage_sub_groups: teamsMembers,
  add_manage_members: teamsGroups,

  // Journals and chat
  cardPreview: looksCard,
  cardPreviewDark: looksCardDark,
  bookPreview: looksBook,
  bookPreviewDark: looksBookDark,
  coverPreview: looksCover,
  coverPreviewDark: looksCoverDark,
  lightChatBg: chatLight,
  darkChatBg: chatDark,
};
