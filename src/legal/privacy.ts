/*
 * Builds the privacy policy as a title, an intro and a body of HTML. The wording lies in a nested
 * list of sections, each with pairs of a sub-heading and a text; two mapping steps turn it into
 * markup when the module is loaded, the inner one for the pairs and the outer one for the sections
 * around them. The contact address is written into the text in the same moment, so a later change
 * of the environment variable doesn't reach a text that is already built. Whoever edits the policy
 * changes the list, and the numbers of the sections follow from its order.
 */
import { contact, type LegalText } from './contact.ts';

/** Sections with their sub-headings. */
const sections: [title: string, parts: [title: string, text: string][]][] = [
  [
    'What we collect',
    [
      [
        'What you and others provide',
        'We store what you write, upload and send, and what others write about you or share with you here: journals, moments, pictures, videos, recordings, comments, reactions and messages.',
      ],
      [
        'Your device',
        'If you allow notifications, we store the address under which your phone receives them. The app also tells us when it breaks, with a short technical description of the fault.',
      ],
      [
        'Your account',
        'Your name, your e-mail address or phone number, your language, and what else you fill in: a picture, your birthday, a few words about yourself. Your password is kept in a form from which nobody can read it.',
      ],
      [
        'Your journals',
        'Besides their content: who may see them, who wrote in them and when, and how often they were opened.',
      ],
      ['Support', 'When you write to us, we keep your message for as long as it takes to help you.'],
      [
        'Places',
        'A moment can have a place. You write it yourself, or the app proposes it from your photo or position if you allow that. Cameras write into a picture where it was taken; the copies that others see don’t contain this.',
      ],
      [
        'Payments',
        'The server takes no payments itself. Where its owner sells something, an outside processor handles the payment and tells us only whether it was made.',
      ],
      [
        'Other accounts',
        'If you sign in with an account of another provider, we get your name, your address and your picture from there, and nothing else.',
      ],
      ['Log files', 'The server notes faults and refused sign-ins for a short time, to keep the service safe.'],
      [
        'Cookies',
        'In a browser there is one cookie, and it is only for signing in. The app keeps your settings and last journals on your device; signing out deletes them.',
      ],
      [
        'Phones',
        'The app asks for your camera, photos, microphone, contacts or position only when you use something that needs them. You can refuse each of them.',
      ],
      [
        'Other sites and apps',
        'When you paste a link, the server looks at that page to show its title and picture. Other sites learn nothing about you from this.',
      ],
    ],
  ],
  [
    'How we use it',
    [
      [
        'To provide and improve the service',
        'We use what you store here to show it to you and to those whom you have chosen, to find it when you search, and to mend what doesn’t work. The assistant sees a text only when you ask it for a suggestion.',
      ],
      [
        'To communicate',
        'We send you codes for signing in, and notifications of what happens in your journals. There is no advertising.',
      ],
      [
        'For safety and security',
        'We count sign-ins and requests, so that nobody can guess passwords or flood the server.',
      ],
    ],
  ],
  [
    'How it is shared',
    [
      [
        'With the people you choose',
        'A journal is visible to those whom you have chosen, and to everybody if you make it public. A child’s account can be seen by the parent or teacher who made it.',
      ],
      [
        'With people who see content about you',
        'Your name and picture are visible to everybody who has an account here. Your address and phone number are not.',
      ],
      [
        'With a new owner',
        'If other people take over this server, your data goes to them under the same rules. We tell you before.',
      ],
      [
        'When personal information is disclosed',
        'The people who run the server look into a private journal only if the law forces them to, or if you ask them for help.',
      ],
      ['As anonymous information', 'We may say how many people use the server. Nobody can be recognised from that.'],
      [
        'With outside parties',
        'Services that the owner has connected, for example to send mail, to store files or to write suggestions, get only what their task needs.',
      ],
      [
        'In other countries',
        'The data lies where this server and those services stand. This may be outside of your country, also outside of the United States or the European Union.',
      ],
    ],
  ],
  [
    'How you manage or delete it',
    [
      [
        'In the app',
        'You can see, correct and delete nearly everything yourself. Deleted journals stay in the trash until you delete them for good or their time is over. A deleted account can be restored for 30 days; then it is removed with everything in it.',
      ],
      [
        'With our help',
        `For everything else write to ${contact}. You can also complain to the data protection authority of your country.`,
      ],
    ],
  ],
  [
    'Legal requests and preventing harm',
    [
      [
        '',
        'We answer requests of courts and authorities only as far as the law obliges us. We may keep or pass on information if that is needed to prevent serious harm to somebody.',
      ],
    ],
  ],
];

/**
 * Makes one paragraph of a pair, with its sub-heading above. The pair for support becomes an h3
 * with “Support”, a line break and a p with the sentence. If the title is empty, the && gives back
 * that empty string instead of the heading, so no empty h3 is left in the page and the paragraph
 * stands directly under the heading of its section. The text is put inside a p as it is: inline
 * markup works there, but a list or a second paragraph would end the p early. Since map also hands
 * over a position, only the first argument is read.
 */
const part = ([title, text]: [string, string]) => `${title && `<h3>${title}</h3>\n`}<p>${text}</p>`;

/**
 * The number of a section is its position plus one: “What we collect” at position 0 becomes “1.”,
 * and “Legal requests and preventing harm” at position 4 becomes “5.”. A section that is put in
 * between moves the later ones along by itself. The two closing headings are written by hand after
 * the list and therefore carry no number. The body begins with a section and has no main heading
 * of its own, because the title is a separate field that whoever shows the text places themselves;
 * a heading here would appear twice in the page that is built from it.
 */
export const privacy: LegalText = {
  title: 'Privacy policy',
  intro: 'What this server knows about you, why, and how you make it forget.',
  body: `${sections
    .map(
      ([title, parts], place) => `
<section>
<h2>${place + 1}. ${title}</h2>
${parts.map(part).join('\n')}
</section>`,
    )
    .join('\n')}
<h2>Changes</h2>
<p>If this policy changes in a way that matters to you, the app tells you before the change holds.</p>
<h2>Questions</h2>
<p>Write to <a href="mailto:${contact}">${contact}</a>.</p>`,
};
