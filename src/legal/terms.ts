/*
 * Builds the terms of service as a title, an intro and a body of HTML, once, when the module is
 * loaded. One list of sections feeds two passes: the first makes the table of contents, the second
 * the sections themselves. Both take their numbers and letters from the positions in that list, so
 * the contents and the headings agree as long as neither pass filters or sorts on its own. The
 * contact address is filled into the wording while the list is created, before either pass runs.
 */
import { contact, type LegalText } from './contact.ts';

/**
 * A numbered section, which can have lettered parts below it. It goes one level deep: a part has
 * no parts of its own.
 */
interface Section {
  title: string;
  /**
   * Ready markup that brings its own paragraphs and lists, and is put behind the heading without a
   * wrapper or escaping. It is empty where the parts say everything.
   */
  text: string;
  /**
   * May be left out; both passes then take an empty list and write no letters. Three are the most
   * that can be lettered.
   */
  parts?: { title: string; text: string }[];
}

/**
 * The order here is the order on the page and decides the numbers. No text refers to another
 * section by its number, so one can be moved or put in between without a change to the wording.
 */
const sections: Section[] = [
  {
    title: 'Your basic responsibilities',
    text: `
<p>You are responsible for what you do here and for what you post. Use your own name or one that misleads nobody, give an address at which you can be reached, and follow the law of the place where you are.</p>
<p>You must be 16 or older to open an account. Younger people use an account that a parent or teacher makes and looks after; that adult agrees to these terms for them.</p>`,
  },
  {
    title: 'Privacy',
    text: `
<p>The privacy policy tells what this server stores about you, why, and how you have it deleted. It is part of this agreement.</p>`,
  },
  {
    title: 'Your password',
    text: `
<p>Choose a good password, use it nowhere else, and keep it to yourself. What is done with your account counts as done by you. If you think that somebody else knows your password, change it at once and tell us.</p>
<p>The settings offer a second step for signing in. We recommend it.</p>`,
  },
  {
    title: 'Responsibility for content',
    text: `
<p>Whoever posts a text, picture, video or recording is responsible for it. We don’t check what people write before others see it, and we don’t vouch for it. You may come across things that you find wrong or unpleasant; every public journal can be reported.</p>
<p>Suggestions of the assistant can be wrong. What you keep of them becomes your text.</p>`,
  },
  {
    title: 'Your rights in your content',
    text: `
<p>Your journals are yours. You keep all rights in what you write and upload.</p>
<p>You allow us to store it, to make copies of it in other sizes and formats, and to show it to the people whom you have chosen. That is all we do with it. The permission costs nothing, holds wherever the service can be used, and ends when you delete the content.</p>
<p>If you make a journal public, everybody can read it, also without an account. If you let others write in your journal, their moments stay theirs.</p>`,
  },
  {
    title: 'Your licence to use the software',
    text: `
<p>You may use the app and this server for yourself, your family, your team or your class, for as long as this agreement holds. The licence is yours alone: you can’t sell it or pass it on.</p>`,
  },
  {
    title: 'Our rights',
    text: `
<p>The software, its name, its drawings and its templates belong to those who made them. This agreement gives you no right in them beyond their use.</p>
<p>We may change the service, limit what one account can store or do, and hide content or close accounts that break these rules. We tell you why, unless the law forbids it.</p>
<p>Stars are a thank-you. They have no value in money and can’t be paid out.</p>`,
  },
  {
    title: 'What has no place here',
    text: `
<p>Do not post, and do not use the service for:</p>
<ul>
<li>texts and pictures that belong to others, without their permission</li>
<li>pictures of people who don’t want to be seen</li>
<li>hatred, threats, and anything that harms children</li>
<li>advertising, fraud, and false names</li>
<li>programs that disturb the service, look for its weak points or read it out by machine</li>
</ul>`,
  },
  {
    title: 'Content that infringes rights',
    text: `
<p>If something here infringes your rights, or those of somebody for whom you speak, write to ${contact}. Name the work, say where on this server it is, how we can reach you, and that what you say is true.</p>
<p>We hide what was rightly reported and tell whoever posted it. They can answer. Who does it again and again loses their account.</p>`,
  },
  {
    title: 'Ending this agreement',
    text: `
<p>You can end it at any time by deleting your account in the settings. You can change your mind for 30 days; then the account is removed with everything in it.</p>
<p>We can end it if you break these rules. If we ever have to close this server, we tell you early enough to take your journals with you.</p>`,
  },
  {
    title: 'What we can’t promise',
    text: '',
    parts: [
      {
        title: 'No warranty',
        text: `
<p>We look after this server as well as we can, but we offer it as it is. It may be unreachable at times, and we can’t rule out that something gets lost. Keep copies of what you could not bear to lose.</p>`,
      },
      {
        title: 'Links to other sites',
        text: `
<p>Journals and messages can lead to other sites. We don’t run those and don’t answer for them.</p>`,
      },
      {
        title: 'Limits of liability',
        text: `
<p>As far as the law allows, we are not liable for indirect damage, for lost profit or for lost data. Where the law limits what such terms may say, the law holds.</p>`,
      },
    ],
  },
  {
    title: 'General terms',
    text: '',
    parts: [
      {
        title: 'Waiver and severability',
        text: `
<p>If we don’t insist on a rule once, it still holds the next time. If one of these rules turns out not to be valid, the others stay.</p>`,
      },
      {
        title: 'Governing law and jurisdiction',
        text: `
<p>The law of the place where the people who run this server live holds for this agreement, and its courts decide. What protects you as a consumer where you live stays untouched.</p>`,
      },
      {
        title: 'Entire agreement and its revision',
        text: `
<p>These terms and the privacy policy are the whole agreement between you and us. If they change in a way that matters to you, the app tells you before the change holds. Who goes on using the service after that agrees to it.</p>
<p>Legal questions reach us at ${contact}.</p>`,
      },
    ],
  },
];

/**
 * Position 0 gives A and position 2 gives C. A fourth part would find no letter, and the page
 * would show the word “undefined” in its place, so this string must grow before a section gets
 * more than three parts.
 */
const letter = (place: number) => 'ABC'[place];

/**
 * The list is flat: flatMap puts the parts of a section directly behind its own line, and only the
 * margin shows that they belong below it. Position 10 gives “11. What we can’t promise”, followed
 * by “A. No warranty”, “B. Links to other sites” and “C. Limits of liability”; the next section
 * goes on with 12, as parts don't count.
 */
const contents = sections
  .flatMap(({ title, parts = [] }, place) => [
    `<li>${place + 1}. ${title}</li>`,
    ...parts.map((part, at) => `<li style="margin-inline-start:1.5em">${letter(at)}. ${part.title}</li>`),
  ])
  .join('\n');

/**
 * Numbers and letters are worked out exactly as in the table of contents; a change to one has to
 * be made in the other too. The text follows the heading without a space, since the texts that
 * aren't empty begin with a line break themselves. Without parts the join gives nothing, and only
 * an empty line remains.
 */
const section = ({ title, text, parts = [] }: Section, place: number) => `
<section>
<h2>${place + 1}. ${title}</h2>${text}
${parts.map((part, at) => `<h3>${letter(at)}. ${part.title}</h3>${part.text}`).join('\n')}
</section>`;

/**
 * The list style is switched off because the numbers are already part of each line, and bullets
 * would stand beside them. The opening paragraphs explain “We” and “You” before the sections use
 * them, so they have to stay in front.
 */
export const terms: LegalText = {
  title: 'Terms of service',
  intro:
    'The agreement between you and the people who run this Narevo server is made of these terms and the privacy policy.',
  body: `
<h2>By using Narevo you agree to these terms</h2>
<p>“We” are the people who run this server. Narevo is the software; every server is run by its own people, under their own responsibility. “You” is whoever uses it, with or without an account.</p>
<ul style="list-style:none;padding:0">
${contents}
</ul>
${sections.map(section).join('\n')}`,
};
