/*
 * Builds the terms of use and the privacy notice as two constant texts in English, each with a
 * title, an introduction and a body in HTML. The contact address is settled first, from the
 * environment or a default, then wrapped in a link that both bodies include. All of this happens
 * once, when the module loads, so a changed variable shows only after a restart.
 */
import type { Text } from './page.ts';

/** These texts tell what the software does. Whoever runs a public server adds a name, an address and the law that holds. */
const contact: string =
  (process.env['EXPO_PUBLIC_SUPPORT_EMAIL_ADDRESS'] as string | undefined) ?? 'support@narevo.example';
/**
 * The address goes in twice, as the target of the link and as its visible text, and enters the
 * markup unchanged, so it has to be a plain address without characters that mean something in
 * HTML. The line must stay above both texts: their templates are evaluated at once while the
 * module loads, and reading this constant earlier would throw.
 */
const write = `<a href="mailto:${contact}">${contact}</a>`;

/**
 * The section numbers are typed into the headings, so adding or removing a section means
 * renumbering those after it: without section 5, for example, 6 to 9 would become 5 to 8. Several
 * sentences promise behaviour of the app, such as a report button at every journal, deleting the
 * account in the settings and a notice before new rules hold. A change to one of these features
 * needs a change here as well.
 */
export const terms: Text = {
  title: 'Terms of use',
  intro: 'The rules of this server, as short as they can be. By using it you agree to them.',
  body: `
<h2>1. Who we are</h2>
<p>“We” are the people who run this Narevo server. You reach us at ${write}. Narevo is the software; every server is run by its own people, under its own responsibility.</p>
<h2>2. Your account</h2>
<p>Use your own address, choose a good password and keep it to yourself. What is done with your account counts as done by you. You must be 16 or older; younger people use an account that a parent or teacher makes and looks after.</p>
<h2>3. Your journals are yours</h2>
<p>You keep all rights in what you write and upload. You allow us to store it, to make smaller copies of pictures, and to show it to the people whom you have chosen. That’s all we do with it, and it ends when you delete it.</p>
<p>If you make a journal public, everybody can read it, also without an account. If you let somebody contribute to your journal, their moments stay theirs.</p>
<h2>4. What has no place here</h2>
<ul>
<li>texts and pictures that belong to others, without their permission</li>
<li>pictures of people who don’t want to be seen</li>
<li>hatred, threats, and anything that harms children</li>
<li>advertising, fraud, and programs that disturb the service</li>
</ul>
<p>Tell us if you see any of it: every journal has a button for this. We can hide a journal or close an account, and we’ll tell you why.</p>
<h2>5. Stars</h2>
<p>Stars are a thank-you. They have no value in money and can’t be paid out. What you have bought with them stays yours as long as your account exists.</p>
<h2>6. Suggestions by the assistant</h2>
<p>The assistant can be wrong. Read what it proposes before you keep it: it becomes your text.</p>
<h2>7. No promises that we can’t keep</h2>
<p>We look after this server as well as we can, but it may be unreachable at times, and we can’t rule out that something gets lost. Keep copies of what you could not bear to lose. Where the law limits what such terms may say, the law holds.</p>
<h2>8. Leaving</h2>
<p>You can delete your account at any time, in the settings. If we ever have to close this server, we’ll tell you early enough to take your journals with you.</p>
<h2>9. Changes</h2>
<p>If these rules change in a way that matters to you, the app will tell you before they hold.</p>`,
};

/**
 * The list of stored data ends with “Nothing else”, so whatever the server newly keeps about
 * somebody has to be added to it, or the notice becomes untrue. Both periods of 30 days, for the
 * trash and for deleted accounts, are plain words here and not read from a setting: if either
 * became 14 days in the program, this text would still say 30. The headings carry no numbers, so
 * sections can be moved without renumbering.
 */
export const privacy: Text = {
  title: 'Privacy',
  intro: 'What this server knows about you, why, and how you make it forget.',
  body: `
<h2>What is stored</h2>
<ul>
<li><b>Your account:</b> name, e-mail address or phone number, language, and your password in a form from which nobody can read it.</li>
<li><b>What you make:</b> journals, moments, pictures, videos, recordings, comments and likes.</li>
<li><b>What keeps things running:</b> your sign-ins, the devices that get notifications, and short technical records of errors.</li>
</ul>
<p>Nothing else. There is no advertising, no tracking across websites, and no profile of what you read.</p>
<h2>Who can see it</h2>
<p>Your name and picture are visible to people who have an account here. Your address and phone number aren’t. A journal is visible to the people you’ve chosen, and to everybody if you make it public. The people who run the server look into a private journal only if the law forces them to, or if you ask them for help.</p>
<p>Cameras write into a picture where it was taken. The copies that others see in the app don’t contain this.</p>
<h2>Where it is</h2>
<p>On this server, and with the services that its owner has connected to it: for example to send e-mails and messages, to store files, or to write suggestions. They get only what their task needs. The assistant sees a text only when you ask it for a suggestion.</p>
<h2>On your device</h2>
<p>The app keeps you signed in, remembers your settings and stores your last journals so that you can read them without a network. All of this is deleted when you sign out. In a browser this takes one cookie, and it’s only for signing in.</p>
<h2>How long</h2>
<p>Until you delete it. Deleted journals stay in “Trash” for 30 days. A deleted account can be restored for 30 days, then it is removed with everything in it.</p>
<h2>Children</h2>
<p>A child’s account belongs to the parent or teacher who made it. They can see it, change it and delete it.</p>
<h2>Your rights</h2>
<p>You can see, correct, take with you and delete what is stored about you. Most of it you can do yourself in the settings. For everything else write to ${write}. You can also complain to the data protection authority of your country.</p>`,
};
