import thumbnail01 from '../../assets/backgrounds/01-small.svg';
import background01 from '../../assets/backgrounds/01.svg';
import thumbnail02 from '../../assets/backgrounds/02-small.svg';
import background02 from '../../assets/backgrounds/02.svg';
import thumbnail03 from '../../assets/backgrounds/03-small.svg';
import background03 from '../../assets/backgrounds/03.svg';
import thumbnail04 from '../../assets/backgrounds/04-small.svg';
import background04 from '../../assets/backgrounds/04.svg';
import thumbnail05 from '../../assets/backgrounds/05-small.svg';
import background05 from '../../assets/backgrounds/05.svg';
import thumbnail06 from '../../assets/backgrounds/06-small.svg';
import background06 from '../../assets/backgrounds/06.svg';
import thumbnail07 from '../../assets/backgrounds/07-small.svg';
import background07 from '../../assets/backgrounds/07.svg';
import thumbnail08 from '../../assets/backgrounds/08-small.svg';
import background08 from '../../assets/backgrounds/08.svg';
import thumbnail09 from '../../assets/backgrounds/09-small.svg';
import background09 from '../../assets/backgrounds/09.svg';
import thumbnail10 from '../../assets/backgrounds/10-small.svg';
import background10 from '../../assets/backgrounds/10.svg';
import thumbnail11 from '../../assets/backgrounds/11-small.svg';
import background11 from '../../assets/backgrounds/11.svg';
import thumbnail12 from '../../assets/backgrounds/12-small.svg';
import background12 from '../../assets/backgrounds/12.svg';
import thumbnail13 from '../../assets/backgrounds/13-small.svg';
import background13 from '../../assets/backgrounds/13.svg';
import thumbnail14 from '../../assets/backgrounds/14-small.svg';
import background14 from '../../assets/backgrounds/14.svg';
import thumbnail15 from '../../assets/backgrounds/15-small.svg';
import background15 from '../../assets/backgrounds/15.svg';
import thumbnail16 from '../../assets/backgrounds/16-small.svg';
import background16 from '../../assets/backgrounds/16.svg';
import thumbnail17 from '../../assets/backgrounds/17-small.svg';
import background17 from '../../assets/backgrounds/17.svg';
import thumbnail18 from '../../assets/backgrounds/18-small.svg';
import background18 from '../../assets/backgrounds/18.svg';

/** What lies behind a team's pages, and the tile for choosing it. All are clear, and lie on the colour of the theme. */
export const BACKGROUNDS = {
  background01,
  background02,
  background03,
  background04,
  background05,
  background06,
  background07,
  background08,
  background09,
  background10,
  background11,
  background12,
  background13,
  background14,
  background15,
  background16,
  background17,
  background18,
  thumbnail01,
  thumbnail02,
  thumbnail03,
  thumbnail04,
  thumbnail05,
  thumbnail06,
  thumbnail07,
  thumbnail08,
  thumbnail09,
  thumbnail10,
  thumbnail11,
  thumbnail12,
  thumbnail13,
  thumbnail14,
  thumbnail15,
  thumbnail16,
  thumbnail17,
  thumbnail18,
};
