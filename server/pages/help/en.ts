/*
 * Builds the English help: what the app is, how to use it step by step, and a list of questions
 * with their answers. Each part has a plain title and intro and a body written in HTML. The labels
 * in quotes come from the app's own texts and the limits on publishing from the numbers, so a
 * sentence follows when a button is renamed or a limit is changed. The questions go through the
 * helper in form.ts, which folds each answer under its question. All of it is put together in a
 * single call, and the result holds finished strings.
 */
import type { Texts } from '../../../src/i18n/tables/en.ts';
import { question, type Help, type Numbers } from './form.ts';

/**
 * Answers that take a label or a number stand in backticks, the others in single quotes, where a
 * placeholder would be printed as it is; the curly apostrophe in "don’t" keeps such a string from
 * ending early. With momentsToPublish at 5 and publishedMonthly at 2, the answer reads "at least 5
 * moments" and "2 journals a month". The 30 days for deleted journals and for deleted accounts are
 * plain words, so a change of either period has to be made here by hand. Labels and answers enter
 * the body unescaped and must be valid as HTML.
 */
export const english = (app: Texts, numbers: Numbers): Help => ({
  about: {
    title: 'About Narevo',
    intro:
      'A journal for the things you would like to find again: alone, with your family, or with everybody who was there.',
    picture: 'tin',
    body: `
<p>A journal in Narevo is made of moments. A moment is whatever you have: a sentence, a picture, a voice, a page from an old notebook. Put a few of them in a row and they become a trip, a recipe tin, a first year.</p>
<h2>Yours first</h2>
<p>Every journal begins private. You decide whether it stays that way, whether your sister may read it, whether the whole team may write in it, or whether everybody may see it. You can change your mind at any time.</p>
<h2>On a server of its own</h2>
<p>This Narevo doesn’t belong to a platform. It runs on a server that somebody you probably know looks after. There are no advertisements here, and nobody counts how long you look at a picture.</p>
<p>The people who write the sample journals are invented, and so is the dog. He’s a very good dog all the same.</p>`,
  },
  howTo: {
    title: 'How Narevo works',
    intro: 'Five minutes, one cup of tea, and you have a journal.',
    picture: 'coffee',
    body: `
<ol class="steps">
<li><b>Make a journal</b>Tap the plus. Give it a name and a cover, or start from a template: it already knows what to ask you.</li>
<li><b>Add a moment</b>Write a line, take a picture, record a voice. A title is enough to begin with. Everything can be changed later.</li>
<li><b>Put it in order</b>Moments stand by their date. If the story wants another order, tap “${app.arrange}”, choose “${app.manually}” and drag them.</li>
<li><b>Let others in</b>Tap “${app.share}” and choose whether they may read or write. Everybody’s moments end up in one place.</li>
<li><b>Keep it</b>Turn the journal into an e-book, pick a design, and send it to the person who says that they don’t need an app for this.</li>
</ol>
<h2>Without a network</h2>
<p>Write anyway. Narevo keeps what you’ve made on your device and sends it as soon as it can.</p>`,
  },
  faq: {
    title: 'Questions and answers',
    intro: 'What people ask most often.',
    body: `
<h2>Journals</h2>
${question('Who can see my journal?', 'You alone, until you say otherwise. The lock, the heads or the globe on its cover show who can see it now.')}
${question('How do I write a journal with others?', `Open the journal, tap “${app.share}” and choose “${app.allowConributions}”. Their moments carry their names. Only you and people whom you allow to edit can change the moments of others.`)}
${question('Why can’t I make my journal public?', `A public journal needs at least ${numbers.momentsToPublish} moments, and you can publish ${numbers.publishedMonthly} journals a month.`)}
${question('I have deleted a journal by mistake.', `Look into “${app.trash}”, in the settings. Journals stay there for 30 days and can be brought back with everything in them. After that they’re gone for good.`)}
${question('Can I use Narevo on several devices?', 'Yes: phone, tablet and browser. Sign in with the same address, and everything is there.')}
<h2>Account</h2>
${question('I don’t get a code.', 'Codes are good for a few minutes. Look into the spam folder, check the address, and ask for a new one.')}
${question('How do I protect my account?', `Open “${app.security}” in the settings, turn on a second step for signing in, and keep the backup codes somewhere that isn’t your phone.`)}
${question('How do I delete my account?', `With “${app.deleteAccount}”, in the settings. You can change your mind for 30 days; then your journals, pictures and comments are deleted.`)}
<h2>Children and teams</h2>
${question('Can children use Narevo?', 'With an account that a parent or teacher makes for them. They see the journals of their team, and strangers don’t see theirs.')}
${question('What is a team?', 'A family, a class or a club with journals of its own. The owner decides who may read, write and manage.')}`,
  },
});
