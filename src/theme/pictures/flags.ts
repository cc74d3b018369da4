import hawaii from '../../assets/flags/haw.svg';
import hmong from '../../assets/flags/hmn.svg';

// The package names no flag files among its exports, hence the way through its folder.
import bangladesh from '../../../node_modules/country-flag-icons/3x2/BD.svg';
import britain from '../../../node_modules/country-flag-icons/3x2/GB.svg';
import croatia from '../../../node_modules/country-flag-icons/3x2/HR.svg';
import czechia from '../../../node_modules/country-flag-icons/3x2/CZ.svg';
import denmark from '../../../node_modules/country-flag-icons/3x2/DK.svg';
import finland from '../../../node_modules/country-flag-icons/3x2/FI.svg';
import france from '../../../node_modules/country-flag-icons/3x2/FR.svg';
import germany from '../../../node_modules/country-flag-icons/3x2/DE.svg';
import greece from '../../../node_modules/country-flag-icons/3x2/GR.svg';
import haiti from '../../../node_modules/country-flag-icons/3x2/HT.svg';
import india from '../../../node_modules/country-flag-icons/3x2/IN.svg';
import indonesia from '../../../node_modules/country-flag-icons/3x2/ID.svg';
import ireland from '../../../node_modules/country-flag-icons/3x2/IE.svg';
import israel from '../../../node_modules/country-flag-icons/3x2/IL.svg';
import italy from '../../../node_modules/country-flag-icons/3x2/IT.svg';
import japan from '../../../node_modules/country-flag-icons/3x2/JP.svg';
import korea from '../../../node_modules/country-flag-icons/3x2/KR.svg';
import laos from '../../../node_modules/country-flag-icons/3x2/LA.svg';
import lithuania from '../../../node_modules/country-flag-icons/3x2/LT.svg';
import netherlands from '../../../node_modules/country-flag-icons/3x2/NL.svg';
import nigeria from '../../../node_modules/country-flag-icons/3x2/NG.svg';
import norway from '../../../node_modules/country-flag-icons/3x2/NO.svg';
import pakistan from '../../../node_modules/country-flag-icons/3x2/PK.svg';
import philippines from '../../../node_modules/country-flag-icons/3x2/PH.svg';
import poland from '../../../node_modules/country-flag-icons/3x2/PL.svg';
import portugal from '../../../node_modules/country-flag-icons/3x2/PT.svg';
import russia from '../../../node_modules/country-flag-icons/3x2/RU.svg';
import saudiArabia from '../../../node_modules/country-flag-icons/3x2/SA.svg';
import southAfrica from '../../../node_modules/country-flag-icons/3x2/ZA.svg';
import spain from '../../../node_modules/country-flag-icons/3x2/ES.svg';
import sweden from '../../../node_modules/country-flag-icons/3x2/SE.svg';
import tanzania from '../../../node_modules/country-flag-icons/3x2/TZ.svg';
import thailand from '../../../node_modules/country-flag-icons/3x2/TH.svg';
import turkey from '../../../node_modules/country-flag-icons/3x2/TR.svg';
import uganda from '../../../node_modules/country-flag-icons/3x2/UG.svg';
import ukraine from '../../../node_modules/country-flag-icons/3x2/UA.svg';
import unitedStates from '../../../node_modules/country-flag-icons/3x2/US.svg';
import vietnam from '../../../node_modules/country-flag-icons/3x2/VN.svg';
import wales from '../../../node_modules/country-flag-icons/3x2/GB-WLS.svg';

/**
 * One flag for each interface language, by language code: of the country where most of its speakers live or where it
 * comes from. The Hmong have no country and no flag; theirs shows the pattern of their embroidery.
 */
export const FLAGS = {
  ar_flag: saudiArabia,
  en_flag: unitedStates,
  enUk_flag: britain,
  fr_flag: france,
  hi_flag: india,
  es_flag: spain,
  tr_flag: turkey,
  de_flag: germany,
  it_flag: italy,
  ru_flag: russia,
  ja_flag: japan,
  ko_flag: korea,
  he_flag: israel,
  nl_flag: netherlands,
  fi_flag: finland,
  da_flag: denmark,
  no_flag: norway,
  af_flag: southAfrica,
  bn_flag: bangladesh,
  hr_flag: croatia,
  cs_flag: czechia,
  tl_flag: philippines,
  el_flag: greece,
  ht_flag: haiti,
  ha_flag: nigeria,
  haw_flag: hawaii,
  hmn_flag: hmong,
  id_flag: indonesia,
  ig_flag: nigeria,
  ga_flag: ireland,
  lo_flag: laos,
  lt_flag: lithuania,
  pl_flag: poland,
  pt_flag: portugal,
  pa_flag: india,
  sw_flag: tanzania,
  sv_flag: sweden,
  te_flag: india,
  th_flag: thailand,
  uk_flag: ukraine,
  ur_flag: pakistan,
  vi_flag: vietnam,
  cy_flag: wales,
  yo_flag: nigeria,
  zu_flag: southAfrica,
  lg_flag: uganda,
  gu_flag: india,
  ta_flag: india,
  mr_flag: india,
};
