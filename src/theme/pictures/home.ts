import arrowLeft from 'lucide-static/dist/esm/icons/arrow-left.mjs';
import bell from 'lucide-static/dist/esm/icons/bell.mjs';
import cloudOff from 'lucide-static/dist/esm/icons/cloud-off.mjs';
import layoutGrid from 'lucide-static/dist/esm/icons/layout-grid.mjs';
import plus from 'lucide-static/dist/esm/icons/plus.mjs';
import rows from 'lucide-static/dist/esm/icons/rows-2.mjs';
import search from 'lucide-static/dist/esm/icons/search.mjs';
import thumbsUp from 'lucide-static/dist/esm/icons/thumbs-up.mjs';

import logoDev from '../../assets/logo-dev.svg';
import logo from '../../assets/logo.svg';
import emptyCover from '../../assets/looks/page.svg';
import shelf from '../../assets/scenes/shelf.svg';
import { reactions } from './homeGlyphs.ts';
import { icon } from './icon.ts';
import { BLUE, GREY, INK, ORANGE, WHITE } from './inks.ts';

/**
 * What home shows. Its parts take their pictures from here: with `IMAGES` all others would come before the first page,
 * too.
 */
export const HOME = {
  logo,
  logo_dev: logoDev,
  home_banner: shelf,
  emptyCover,
  chatBackIconWhite: icon(arrowLeft, INK),
  chatBackIconDark: icon(arrowLeft, WHITE),
  searchIcon: icon(search, GREY),
  notificationIcon: icon(bell, GREY),
  cardGrid: icon(layoutGrid, GREY),
  cardFrame: icon(rows, GREY),
  add_btn: icon(plus, WHITE),
  noInternetCloud: icon(cloudOff, ORANGE),
  like_icon_new: icon(thumbsUp, INK),
  filled_like_new: icon(reactions.like, BLUE),
  emoji_heart: icon(reactions.love, BLUE),
  emoji_laugh: icon(reactions.haha, BLUE),
  emoji_shock: icon(reactions.wow, BLUE),
  emoji_angry: icon(reactions.angry, BLUE),
  emoji_crying: icon(reactions.sad, BLUE),
};
