import { findLanguage } from '../../src/i18n/languages.ts';
import type { Message } from '../messages/index.ts';

/** What a code comes with, by language; "{code}" stands for it. Other languages read English. */
const texts: Record<string, string> = {
  en: '{code} is your Narevo code. It is valid for 10 minutes. Do not share it with anyone.',
  af: '{code} is jou Narevo-kode. Dit is 10 minute lank geldig. Moet dit met niemand deel nie.',
  ar: '{code} هو رمز Narevo الخاص بك. صالح لمدة 10 دقائق. لا تشاركه مع أي شخص.',
  bn: '{code} আপনার Narevo কোড। এটি 10 মিনিট কাজ করবে। এটি কাউকে জানাবেন না।',
  cs: '{code} je váš kód pro Narevo. Platí 10 minut. Nikomu ho nesdělujte.',
  cy: "{code} yw eich cod Narevo. Mae'n ddilys am 10 munud. Peidiwch â'i rannu â neb.",
  da: '{code} er din Narevo-kode. Den gælder i 10 minutter. Del den ikke med nogen.',
  de: '{code} ist dein Narevo-Code. Er gilt 10 Minuten. Gib ihn niemandem weiter.',
  el: '{code} είναι ο κωδικός σας για το Narevo. Ισχύει για 10 λεπτά. Μην τον δώσετε σε κανέναν.',
  es: '{code} es tu código de Narevo. Es válido durante 10 minutos. No lo compartas con nadie.',
  fi: '{code} on Narevo-koodisi. Se on voimassa 10 minuuttia. Älä kerro sitä kenellekään.',
  fr: '{code} est votre code Narevo. Il est valable 10 minutes. Ne le communiquez à personne.',
  ga: 'Is é {code} do chód Narevo. Tá sé bailí ar feadh 10 nóiméad. Ná roinn le duine ar bith é.',
  gu: '{code} તમારો Narevo કોડ છે. તે 10 મિનિટ સુધી ચાલશે. તે કોઈને જણાવશો નહીં.',
  ha: '{code} ita ce lambar Narevo taku. Tana aiki na minti 10. Kada ku nuna wa kowa.',
  haw: 'ʻO {code} kāu helu Narevo. Hiki ke hoʻohana no 10 minuke. Mai hāʻawi iā haʻi.',
  he: '{code} הוא קוד Narevo שלך. הוא תקף ל-10 דקות. אין לשתף אותו עם איש.',
  hi: '{code} आपका Narevo कोड है। यह 10 मिनट तक मान्य है। इसे किसी के साथ साझा न करें।',
  hmn: '{code} yog koj tus lej Narevo. Siv tau 10 feeb. Tsis txhob qhia rau leej twg.',
  hr: '{code} je vaš Narevo kod. Vrijedi 10 minuta. Nemojte ga ni s kim dijeliti.',
  ht: '{code} se kòd Narevo ou. Li bon pou 10 minit. Pa bay pèsonn li.',
  id: '{code} adalah kode Narevo Anda. Berlaku selama 10 menit. Jangan berikan kepada siapa pun.',
  ig: '{code} bụ koodu Narevo gị. Ọ dị irè nkeji 10. Egosila ya onye ọ bụla.',
  it: '{code} è il tuo codice Narevo. È valido per 10 minuti. Non condividerlo con nessuno.',
  ja: '{code} はNarevoの認証コードです。10分間有効です。誰にも教えないでください。',
  ko: '{code} 은(는) Narevo 인증 코드입니다. 10분 동안 유효합니다. 다른 사람에게 알려주지 마세요.',
  lg: '{code} ye koodi yo eya Narevo. Ekola okumala eddakiika 10. Togibuulirako muntu yenna.',
  lo: '{code} ແມ່ນລະຫັດ Narevo ຂອງທ່ານ. ໃຊ້ໄດ້ 10 ນາທີ. ຢ່າບອກໃຜ.',
  lt: '{code} yra jūsų „Narevo“ kodas. Jis galioja 10 minučių. Niekam jo neatskleiskite.',
  mr: '{code} हा तुमचा Narevo कोड आहे. तो 10 मिनिटे चालेल. तो कोणालाही सांगू नका.',
  nl: '{code} is je Narevo-code. De code is 10 minuten geldig. Deel hem met niemand.',
  no: '{code} er Narevo-koden din. Den gjelder i 10 minutter. Ikke del den med noen.',
  pa: '{code} ਤੁਹਾਡਾ Narevo ਕੋਡ ਹੈ। ਇਹ 10 ਮਿੰਟ ਤੱਕ ਚੱਲੇਗਾ। ਇਹ ਕਿਸੇ ਨੂੰ ਨਾ ਦੱਸੋ।',
  pl: '{code} to Twój kod Narevo. Jest ważny przez 10 minut. Nie udostępniaj go nikomu.',
  pt: '{code} é o seu código Narevo. É válido por 10 minutos. Não o compartilhe com ninguém.',
  ru: '{code} — ваш код Narevo. Он действует 10 минут. Никому его не сообщайте.',
  sv: '{code} är din Narevo-kod. Den gäller i 10 minuter. Dela den inte med någon.',
  sw: '{code} ni msimbo wako wa Narevo. Unatumika kwa dakika 10. Usimpe mtu yeyote.',
  ta: '{code} உங்கள் Narevo குறியீடு. இது 10 நிமிடங்களுக்குச் செல்லும். இதை யாரிடமும் பகிர வேண்டாம்.',
  te: '{code} మీ Narevo కోడ్. ఇది 10 నిమిషాలు పనిచేస్తుంది. దీన్ని ఎవరికీ చెప్పకండి.',
  th: '{code} คือรหัส Narevo ของคุณ ใช้ได้ภายใน 10 นาที อย่าบอกใคร',
  tl: '{code} ang Narevo code mo. Magagamit ito sa loob ng 10 minuto. Huwag itong ibigay kahit kanino.',
  tr: '{code} Narevo kodunuz. 10 dakika geçerlidir. Kimseyle paylaşmayın.',
  uk: '{code} — ваш код Narevo. Він дійсний 10 хвилин. Нікому його не повідомляйте.',
  ur: '{code} آپ کا Narevo کوڈ ہے۔ یہ 10 منٹ تک کارآمد ہے۔ اسے کسی کو نہ بتائیں۔',
  vi: '{code} là mã Narevo của bạn. Mã có hiệu lực trong 10 phút. Đừng chia sẻ mã với bất kỳ ai.',
  yo: '{code} ni koodu Narevo rẹ. O wulo fun iṣẹju 10. Ma ṣe fi han ẹnikẹni.',
  zu: '{code} yikhodi yakho ye-Narevo. Isebenza imizuzu engu-10. Ungayitsheli muntu.',
};

/** How long a code can be used; the texts name it too. */
export const codeSeconds = 600;

/** The message that brings a code. `about` tells whose it is, where it goes to somebody else. `host` lets phones offer the code to this site and to no other. */
export function codeMessage(to: string, code: string, language: string, host?: string, about?: string): Message {
  const said = (texts[findLanguage(language)?.code ?? 'en'] ?? texts['en']!).replace('{code}', code);
  const body = about ? `${about}\n\n${said}` : said;
  const until = Date.now() + codeSeconds * 1000;
  if (!to.startsWith('+')) return { channel: 'email', to, subject: `Narevo: ${code}`, body, until };
  return { channel: 'sms', to, body: host ? `${body}\n\n@${host} #${code}` : body, until };
}
