import alarmClock from 'lucide-static/dist/esm/icons/alarm-clock.mjs';
import arrowLeft from 'lucide-static/dist/esm/icons/arrow-left.mjs';
import arrowLeftRight from 'lucide-static/dist/esm/icons/arrow-left-right.mjs';
import arrowRight from 'lucide-static/dist/esm/icons/arrow-right.mjs';
import ban from 'lucide-static/dist/esm/icons/ban.mjs';
import bell from 'lucide-static/dist/esm/icons/bell.mjs';
import bookOpen from 'lucide-static/dist/esm/icons/book-open.mjs';
import bookOpenText from 'lucide-static/dist/esm/icons/book-open-text.mjs';
import bookPlus from 'lucide-static/dist/esm/icons/book-plus.mjs';
import bookUser from 'lucide-static/dist/esm/icons/book-user.mjs';
import bot from 'lucide-static/dist/esm/icons/bot.mjs';
import box from 'lucide-static/dist/esm/icons/box.mjs';
import calendarArrowDown from 'lucide-static/dist/esm/icons/calendar-arrow-down.mjs';
import calendarArrowUp from 'lucide-static/dist/esm/icons/calendar-arrow-up.mjs';
import calendarDays from 'lucide-static/dist/esm/icons/calendar-days.mjs';
import camera from 'lucide-static/dist/esm/icons/camera.mjs';
import check from 'lucide-static/dist/esm/icons/check.mjs';
import chevronDown from 'lucide-static/dist/esm/icons/chevron-down.mjs';
import circle from 'lucide-static/dist/esm/icons/circle.mjs';
import circleCheck from 'lucide-static/dist/esm/icons/circle-check.mjs';
import circlePause from 'lucide-static/dist/esm/icons/circle-pause.mjs';
import circlePlay from 'lucide-static/dist/esm/icons/circle-play.mjs';
import circleQuestionMark from 'lucide-static/dist/esm/icons/circle-question-mark.mjs';
import clapperboard from 'lucide-static/dist/esm/icons/clapperboard.mjs';
import cloudUpload from 'lucide-static/dist/esm/icons/cloud-upload.mjs';
import copy from 'lucide-static/dist/esm/icons/copy.mjs';
import crop from 'lucide-static/dist/esm/icons/crop.mjs';
import download from 'lucide-static/dist/esm/icons/download.mjs';
import ellipsis from 'lucide-static/dist/esm/icons/ellipsis.mjs';
import ellipsisVertical from 'lucide-static/dist/esm/icons/ellipsis-vertical.mjs';
import eye from 'lucide-static/dist/esm/icons/eye.mjs';
import eyeOff from 'lucide-static/dist/esm/icons/eye-off.mjs';
import fileLock from 'lucide-static/dist/esm/icons/file-lock.mjs';
import fileText from 'lucide-static/dist/esm/icons/file-text.mjs';
import fileUp from 'lucide-static/dist/esm/icons/file-up.mjs';
import fingerprintPattern from 'lucide-static/dist/esm/icons/fingerprint-pattern.mjs';
import flag from 'lucide-static/dist/esm/icons/flag.mjs';
import folderUsers from 'lucide-static/dist/esm/icons/folder-users.mjs';
import globe from 'lucide-static/dist/esm/icons/globe.mjs';
import gripVertical from 'lucide-static/dist/esm/icons/grip-vertical.mjs';
import house from 'lucide-static/dist/esm/icons/house.mjs';
import image from 'lucide-static/dist/esm/icons/image.mjs';
import imagePlus from 'lucide-static/dist/esm/icons/image-plus.mjs';
import imageUp from 'lucide-static/dist/esm/icons/image-up.mjs';
import info from 'lucide-static/dist/esm/icons/info.mjs';
import keyRound from 'lucide-static/dist/esm/icons/key-round.mjs';
import languages from 'lucide-static/dist/esm/icons/languages.mjs';
import layoutTemplate from 'lucide-static/dist/esm/icons/layout-template.mjs';
import lifeBuoy from 'lucide-static/dist/esm/icons/life-buoy.mjs';
import lightbulb from 'lucide-static/dist/esm/icons/lightbulb.mjs';
import link from 'lucide-static/dist/esm/icons/link.mjs';
import listSortDescending from 'lucide-static/dist/esm/icons/list-sort-descending.mjs';
import lock from 'lucide-static/dist/esm/icons/lock.mjs';
import logOut from 'lucide-static/dist/esm/icons/log-out.mjs';
import mail from 'lucide-static/dist/esm/icons/mail.mjs';
import messageCircle from 'lucide-static/dist/esm/icons/message-circle.mjs';
import messageCirclePlus from 'lucide-static/dist/esm/icons/message-circle-plus.mjs';
import messageSquare from 'lucide-static/dist/esm/icons/message-square.mjs';
import mic from 'lucide-static/dist/esm/icons/mic.mjs';
import moon from 'lucide-static/dist/esm/icons/moon.mjs';
import notebook from 'lucide-static/dist/esm/icons/notebook.mjs';
import notebookPen from 'lucide-static/dist/esm/icons/notebook-pen.mjs';
import palette from 'lucide-static/dist/esm/icons/palette.mjs';
import paperclip from 'lucide-static/dist/esm/icons/paperclip.mjs';
import pause from 'lucide-static/dist/esm/icons/pause.mjs';
import pencil from 'lucide-static/dist/esm/icons/pencil.mjs';
import play from 'lucide-static/dist/esm/icons/play.mjs';
import plus from 'lucide-static/dist/esm/icons/plus.mjs';
import refreshCw from 'lucide-static/dist/esm/icons/refresh-cw.mjs';
import reply from 'lucide-static/dist/esm/icons/reply.mjs';
import rotateCw from 'lucide-static/dist/esm/icons/rotate-cw.mjs';
import scanFace from 'lucide-static/dist/esm/icons/scan-face.mjs';
import scanText from 'lucide-static/dist/esm/icons/scan-text.mjs';
import scrollText from 'lucide-static/dist/esm/icons/scroll-text.mjs';
import sendHorizontal from 'lucide-static/dist/esm/icons/send-horizontal.mjs';
import settings from 'lucide-static/dist/esm/icons/settings.mjs';
import share2 from 'lucide-static/dist/esm/icons/share-2.mjs';
import shieldCheck from 'lucide-static/dist/esm/icons/shield-check.mjs';
import slidersHorizontal from 'lucide-static/dist/esm/icons/sliders-horizontal.mjs';
import sparkles from 'lucide-static/dist/esm/icons/sparkles.mjs';
import square from 'lucide-static/dist/esm/icons/square.mjs';
import star from 'lucide-static/dist/esm/icons/star.mjs';
import sun from 'lucide-static/dist/esm/icons/sun.mjs';
import textAlignStart from 'lucide-static/dist/esm/icons/text-align-start.mjs';
import thumbsUp from 'lucide-static/dist/esm/icons/thumbs-up.mjs';
import trash from 'lucide-static/dist/esm/icons/trash.mjs';
import letter from 'lucide-static/dist/esm/icons/type.mjs';
import userRoundCheck from 'lucide-static/dist/esm/icons/user-round-check.mjs';
import userRoundGroup from 'lucide-static/dist/esm/icons/user-round-group.mjs';
import userRoundPen from 'lucide-static/dist/esm/icons/user-round-pen.mjs';
import userRoundPlus from 'lucide-static/dist/esm/icons/user-round-plus.mjs';
import userRoundShield from 'lucide-static/dist/esm/icons/user-round-shield.mjs';
import userRoundX from 'lucide-static/dist/esm/icons/user-round-x.mjs';
import usersRound from 'lucide-static/dist/esm/icons/users-round.mjs';
import video from 'lucide-static/dist/esm/icons/video.mjs';
import wandSparkles from 'lucide-static/dist/esm/icons/wand-sparkles.mjs';
import x from 'lucide-static/dist/esm/icons/x.mjs';

import * as glyphs from './glyphs.ts';
import { add } from './homeGlyphs.ts';
import { badge, blended, filled, icon, solid, thin } from './icon.ts';
import { BLACK, BLUE, FACEBOOK, GOLD, GREEN, GREY, INK, ORANGE, PINK, RED, SKY, VIOLET, WHITE } from './inks.ts';

/** Everything that is drawn as an icon, by the names under which the screens know it. */
export const ICONS = {
  // Moving about
  back_arrow_black: icon(arrowLeft, INK),
  back_arrow_white: icon(arrowLeft, WHITE),
  back_icon_white: icon(arrowLeft, WHITE),
  blueBackIcon: icon(arrowLeft, BLUE),
  right_arrow_white: icon(arrowRight, WHITE),
  black_right_arrow: icon(glyphs.chevronRight, INK),
  white_right_arrow: icon(glyphs.chevronRight, GREY),
  drop_down_white: icon(glyphs.chevronDown, WHITE),
  arrow_down: icon(chevronDown, GREY),
  carrot_bottom: icon(chevronDown, GREY),
  close: icon(x, INK),
  close_white: icon(x, WHITE),
  close_new: icon(x, GREY),
  team_close_white: icon(x, WHITE),
  MoreIcon: icon(ellipsis, GREY),
  dark_dots: icon(ellipsisVertical, INK),
  light_dots: icon(ellipsisVertical, WHITE),
  chat_more_dark: icon(ellipsisVertical, GREY),
  chat_more_white: icon(ellipsisVertical, WHITE),

  // Tabs: the chosen one is filled
  home_new: icon(house, GREY),
  active_home_new: filled(house, BLUE),
  ebook_new: icon(bookOpen, GREY),
  active_ebook_new: filled(bookOpen, BLUE),
  narevo_add: icon(add, BLUE),
  chat_new: icon(messageCircle, GREY),
  active_chat_new: filled(messageCircle, BLUE),
  notification_new: icon(bell, GREY),
  active_notification_new: filled(bell, BLUE),
  setting_new: icon(settings, GREY),
  active_setting_new: filled(settings, BLUE),
  journal_dark: icon(bookOpen, INK),
  template_dark: icon(layoutTemplate, INK),
  public_dark: icon(globe, INK),
  team_dark: icon(userRoundGroup, INK),
  friend_dark: icon(usersRound, INK),

  // Who may see it
  lock_black: icon(lock, INK),
  lock_light: icon(lock, WHITE),
  white_padlock: icon(lock, WHITE),
  private_icon: icon(lock, INK),
  lock_new_blue: icon(lock, BLUE),
  dark_friends_bordered: icon(usersRound, INK),
  light_friends_bordered: icon(usersRound, WHITE),
  friends_white: icon(usersRound, WHITE),
  friends_icon: icon(usersRound, INK),
  person_new_blue: icon(usersRound, BLUE),
  dark_public_globe: icon(globe, INK),
  light_public_globe: icon(globe, WHITE),
  public_white: icon(globe, WHITE),
  globe_outlined_white: icon(globe, WHITE),
  globe_new_blue: icon(globe, BLUE),
  teams_outlined: icon(userRoundGroup, INK),
  teams_outlined_white: icon(userRoundGroup, WHITE),
  team_members_white: icon(userRoundGroup, WHITE),
  team_icon_white: icon(userRoundGroup, WHITE),
  team_icon_new: icon(userRoundGroup, INK),
  team_new_blue: icon(userRoundGroup, BLUE),
  edit_icon: icon(pencil, INK),
  read_icon: icon(eye, INK),
  contributor_icon: icon(userRoundPen, INK),

  // Things to do with a journal
  edit_pencil: icon(pencil, INK),
  edit_pencil_white: icon(pencil, WHITE),
  edit_blue: icon(pencil, BLUE),
  story_pencil_icon: icon(pencil, INK),
  newProfilePencil: icon(pencil, GREY),
  editGroupIcon: icon(pencil, BLUE),
  edit_group_gray: icon(pencil, GREY),
  editjournalBlack: icon(notebookPen, INK),
  editJournalWhiteIcon: icon(notebookPen, WHITE),
  link_dark: icon(link, INK),
  link_white: icon(link, WHITE),
  report_dark: icon(flag, INK),
  report_white: icon(flag, WHITE),
  delete_orange: icon(trash, RED),
  ShareIcon: icon(share2, INK),
  share_white: icon(share2, WHITE),
  share_new: icon(share2, GREY),
  latest_share: icon(share2, GREY),
  dark_create_ebook: icon(bookPlus, INK),
  light_create_ebook: icon(bookPlus, WHITE),
  dark_view_ebook: icon(bookOpenText, INK),
  light_view_ebook: icon(bookOpenText, WHITE),
  download_data: icon(download, INK),
  downloadWhite: icon(download, WHITE),
  download_icon_white: icon(download, WHITE),
  sort_oldest: icon(calendarArrowUp, WHITE),
  sort_latest: icon(calendarArrowDown, WHITE),
  grip: icon(gripVertical, GREY),
  arrange_stack: icon(listSortDescending, INK),
  draw_pallate: icon(palette, INK),
  AR_icon: icon(box, INK),
  white_eye: icon(eye, WHITE),
  copyFrame: icon(copy, BLUE),
  white_add: icon(plus, WHITE),
  AddMomentPlus: icon(plus, WHITE),
  create_team_journal: icon(bookPlus, BLUE),
  blank_journal: icon(notebook, INK),
  blank_journal_white: icon(notebook, WHITE),
  template_journal: icon(layoutTemplate, INK),
  template_journal_white: icon(layoutTemplate, WHITE),
  ai_assisted: icon(sparkles, INK),
  ai_assisted_white: icon(sparkles, WHITE),

  // Liking and telling
  thumb_unselected: icon(thumbsUp, INK),
  like_white: icon(thumbsUp, WHITE),
  commentIcon: icon(messageSquare, INK),
  comment_white: icon(messageSquare, WHITE),

  // What a moment is made of
  createTextIcon: icon(letter, INK),
  colored_text: icon(letter, BLUE),
  createPhotoIcon: icon(camera, INK),
  colored_camera: icon(camera, VIOLET),
  createVideoIcon: icon(video, INK),
  videoColor: icon(video, PINK),
  createAudioIcon: icon(mic, INK),
  colored_mic: icon(mic, GOLD),
  gallery: icon(image, INK),
  colored_gallery: icon(image, GREEN),
  new_color_gallery: icon(image, GREEN),
  image_text: icon(scanText, INK),
  image_text_colored: icon(scanText, SKY),
  color_scan: icon(scanText, SKY),
  gptPromptLamp: icon(lightbulb, ORANGE),
  cameraPlusIcon: icon(imagePlus, GREY),
  add_cover_no_bg: thin(imagePlus, GREY),
  galleryPlaceholder: thin(imagePlus, GREY),
  upload_new: icon(imageUp, BLUE),
  calender: icon(calendarDays, BLUE),
  color_palette: icon(glyphs.paints, BLUE),
  emptyColorIcon: icon(glyphs.noColor, BLUE),
  magic_pen: icon(wandSparkles, VIOLET),
  filter_icon: icon(slidersHorizontal, GREY),
  length_icon: icon(textAlignStart, GREY),

  // On top of photos and videos
  delete_bg: badge(trash, WHITE),
  icon_crop: badge(crop, WHITE),
  icon_crop_rotate: badge(crop, WHITE),
  icon_rotate: badge(rotateCw, WHITE),
  icon_edit: badge(pencil, WHITE),
  PlayIcon: badge(solid(play), WHITE),
  PauseIcon: badge(solid(pause), WHITE),
  thumbPlayImg: badge(solid(play), WHITE),
  PlayAudio: badge(solid(play), WHITE, BLUE),
  PauseAudio: badge(solid(pause), WHITE, BLUE),
  play_dark: icon(circlePlay, INK),
  play_light: icon(circlePlay, WHITE),
  pause_dark: icon(circlePause, INK),
  pause_light: icon(circlePause, WHITE),
  audioRecord: badge(mic, WHITE, RED),
  audioRecord_dark: badge(mic, WHITE, RED),
  audioPause: badge(solid(square), WHITE, RED),
  audioPause_dark: badge(solid(square), WHITE, RED),
  playIcon: icon(circlePlay, BLUE),
  playIconChat: icon(circlePlay, BLUE),

  // Marked and not marked
  radio_active: icon(glyphs.radioOn, BLUE),
  radio_deactive: icon(circle, GREY),
  selected_checkbox: icon(glyphs.boxChecked, BLUE),
  check_new: icon(square, GREY),
  check_new_light: icon(square, GREY),
  check_blue: icon(glyphs.boxChecked, BLUE),
  checkBox_frame: icon(square, GREY),
  storyCheckboxFill: icon(glyphs.discChecked, BLUE),
  storyCheckbox: icon(circle, GREY),
  selected_team: icon(glyphs.discChecked, BLUE),
  unselected_team: icon(circle, GREY),
  circular_tick: icon(glyphs.discChecked, BLUE),
  team_tick: icon(glyphs.discChecked, BLUE),
  arTickIcon: icon(check, GREEN),

  // Signing in
  mailIconAuth: icon(mail, WHITE),
  fbLogo: icon(glyphs.facebook, WHITE),
  fb_blue: icon(glyphs.facebookDisc, FACEBOOK),
  googleLogo: icon(glyphs.google, BLUE),
  appleLogo: icon(glyphs.apple, WHITE),
  apple_dark: icon(glyphs.apple, BLACK),
  EyeIcon: icon(eye, GREY),
  CloseEye: icon(eyeOff, GREY),
  faceid_auth: icon(scanFace, BLUE),
  face_icon: icon(scanFace, BLUE),
  fingerprint_auth: icon(fingerprintPattern, BLUE),
  touch_icon: icon(fingerprintPattern, BLUE),

  // People and chat
  contact_book: icon(bookUser, BLUE),
  follow_new: icon(userRoundPlus, GREY),
  following_new: icon(userRoundCheck, GREY),
  chat_message: icon(messageCircle, INK),
  chat_message_white: icon(messageCircle, WHITE),
  chat_white: icon(messageCircle, WHITE),
  chat_blue: icon(messageCircle, BLUE),
  add_chat_blue: icon(messageCirclePlus, BLUE),
  chatAddMember_dark: icon(userRoundPlus, INK),
  chatAddMember_white: icon(userRoundPlus, WHITE),
  msgAttachmentPin_dark: icon(paperclip, INK),
  msgAttachmentPin_white: icon(paperclip, WHITE),
  sendMsg_dark: icon(sendHorizontal, INK),
  sendMsg_white: icon(sendHorizontal, WHITE),
  chatReplyIcon: icon(reply, GREY),
  chatDocIcon: thin(fileText, BLUE),
  ban_dark: icon(ban, INK),
  ban_white: icon(ban, WHITE),
  chatAllow: icon(circleCheck, GREEN),
  chatBlock: icon(ban, RED),
  chatGroupExit: icon(logOut, RED),
  chatGroupTrash: icon(trash, RED),

  // Teams
  team_active_members: icon(userRoundGroup, BLUE),
  team_unactive_members: icon(userRoundGroup, WHITE),
  team_active_journals: icon(bookOpen, BLUE),
  team_unactive_journals: icon(bookOpen, WHITE),
  team_active_coparents: icon(userRoundShield, BLUE),
  team_unactive_coparents: icon(userRoundShield, WHITE),
  team_active_settings: icon(settings, BLUE),
  team_unactive_settings: icon(settings, WHITE),
  switch_team_blue: icon(arrowLeftRight, BLUE),
  switch_team: icon(arrowLeftRight, WHITE),
  add_member_blue: icon(userRoundPlus, BLUE),
  import_member_orange: icon(fileUp, ORANGE),
  add_groups_purple: icon(folderUsers, VIOLET),
  visible_all_icon: icon(eye, GREEN),
  visible_none_icon: icon(eyeOff, GREY),
  info_icon_blue: icon(info, BLUE),
  upload_cloud_icon: thin(cloudUpload, BLUE),

  // The writing assistant
  chatbot_dark: icon(bot, INK),
  chatbot_white: icon(bot, WHITE),
  chatbot_gradient: blended(bot, VIOLET, BLUE),
  aiCircleArrow: icon(refreshCw, BLUE),

  // Settings
  explained_icon: icon(circlePlay, INK),
  explained_white: icon(circlePlay, WHITE),
  videos_icon: icon(clapperboard, INK),
  videos_icon_white: icon(clapperboard, WHITE),
  team_new: icon(userRoundGroup, INK),
  team_white_new: icon(userRoundGroup, WHITE),
  dark_mode: icon(moon, GREY),
  light_mode: icon(sun, GREY),
  security_new: icon(shieldCheck, INK),
  security_new_white: icon(shieldCheck, WHITE),
  language_icon: icon(languages, INK),
  language_white: icon(languages, WHITE),
  reminderIcon: icon(alarmClock, GREY),
  AboutUsIcon: icon(info, INK),
  aboutus_white: icon(info, WHITE),
  faq_icon: icon(circleQuestionMark, INK),
  faqs_white: icon(circleQuestionMark, WHITE),
  tnc_icon: icon(scrollText, INK),
  tnc_icon_white: icon(scrollText, WHITE),
  privacy_policy: icon(fileLock, INK),
  privacy_policy_white: icon(fileLock, WHITE),
  trash_new: icon(trash, INK),
  trash_new_white: icon(trash, WHITE),
  rate_icon: icon(star, INK),
  rate_white: icon(star, WHITE),
  key_icon: icon(keyRound, INK),
  key_icon_white: icon(keyRound, WHITE),
  delete_account: icon(userRoundX, INK),
  delete_account_white: icon(userRoundX, WHITE),
  help_new: icon(lifeBuoy, GREY),
  logout_new: icon(logOut, INK),
  logout_new_white: icon(logOut, WHITE),
};
