/** What the local writer knows to say. "_" stands for the text, title or journal that it is about. */
export interface Words {
  /** Titles by their tone, and without one. */
  titles: Record<Tone | 'plain', string>;
  /**
   * The mark stands inside quotation marks here, while in `titles` it opens the line. With Garden
   * put in, the English one reads: A day for “Garden”. What goes in should bring no quotation
   * marks of its own.
   */
  newTitle: string;
  /** How a text can end, by its tone. */
  ends: Record<Tone | 'plain', string>;
  /** What a longer text goes on with. */
  more: string;
  /** How a casual one begins. */
  casually: string;
  newText: string;
  /** About a sentence of the journal's own description. */
  quoted: [title: string, description: string];
  /**
   * The mark occurs in descriptions only, and just in some of them; an idea without it fits a
   * journal of whatever name. The type asks for no certain number, so code that picks from the
   * list has to cope with fewer than it wants. English, French and Hebrew have twelve each, in the
   * same order, which makes it easy to compare them when one is changed.
   */
  ideas: [title: string, description: string][];
  /** What people say before they name what a journal is about. */
  lead: RegExp;
  /** The assistant's answers, and the texts that it offers. */
  answers: Record<'title' | 'description' | 'cover', { text: string; options: string[] }>;
}

/**
 * The list exists while the program runs, and the type `Tone` is derived from it, so the two
 * cannot drift apart. Adding a tone here makes `titles` and `ends` incomplete in every language
 * until each has a line for it, and the type check reports that. "plain" is left out because it
 * stands for no tone at all.
 */
export const tones = ['excited', 'sad', 'angry', 'frustrated', 'anxious', 'confident', 'optimistic'] as const;
/**
 * Unlike a tone, a length is no key in `Words`: there is text for a longer one in `more` and for a
 * casual one in `casually`, while the other three have none of their own. A length added here is
 * therefore not missed by the type check in the languages.
 */
export const lengths = ['shorter', 'longer', 'simpler', 'casual', 'professional'] as const;
/**
 * The union of the seven strings above. A wish carries its tone as any string, in the language of
 * the person's app, so it has to be matched to one of these before it can serve as a key of
 * `titles` or `ends`.
 */
export type Tone = (typeof tones)[number];
/**
 * Derived in the same way; the length in a wish is likewise any string and not yet one of these.
 */
export type Length = (typeof lengths)[number];

const en: Words = {
  titles: {
    plain: '_, as I remember it',
    excited: '_: what a day!',
    sad: '_, and how I miss it',
    angry: '_, and I am still angry',
    frustrated: '_, in spite of everything',
    anxious: '_, with a beating heart',
    confident: '_: I knew it would work',
    optimistic: '_, and the best is yet to come',
  },
  newTitle: 'A day for “_”',
  ends: {
    plain: 'This is how I want to remember it.',
    excited: 'I can hardly wait to tell everybody!',
    sad: 'It still makes me sad to think of it.',
    angry: 'It still makes me angry.',
    frustrated: 'It took more patience than I had.',
    anxious: 'My heart beat faster the whole time.',
    confident: 'I knew that it would turn out well.',
    optimistic: 'And I am sure that the best is yet to come.',
  },
  more: 'Before I forget it, I also want to write down who was there, what we said, and what came after.',
  casually: 'So, here is what happened.',
  newText: '_. I want to remember where we were, who was there, and what made us laugh.',
  quoted: ['In your own words', 'You wrote: “_” Which day shows it best? Tell it from morning to evening.'],
  ideas: [
    ['How it began', 'What was the very first day of “_” like? Write down who was there and what you hoped for.'],
    ['Almost forgotten', 'Which small thing from “_” will be gone in a year unless you write it down today?'],
    ['Just before the photo', 'Choose one photo that belongs to “_”. What happened a minute before it was taken?'],
    ['Somebody else’s words', 'Ask somebody who was there what they remember best, and write it down as they say it.'],
    ['What went wrong', 'Something did not go as planned. What was it, and when did you first laugh about it?'],
    [
      'Five senses',
      'What could one hear, smell and taste? Take one moment of “_” and describe it with your eyes closed.',
    ],
    ['Thank you', 'Who made “_” better without knowing it? Tell them here what they did.'],
    ['An ordinary hour', 'Nothing special happened, and still it belongs here. Describe one quite ordinary hour.'],
    ['The sentence', 'Which sentence from these days do you still hear? Who said it, and why?'],
    ['The best place', 'Where were you happiest? Describe the place so that somebody could find it.'],
    ['A letter', 'Write a few lines to yourself in five years. What should you not have forgotten about “_”?'],
    ['What comes next', 'What do you look forward to now? Write it down, and look back later at what came of it.'],
  ],
  lead: /^(?:i(?:['’]d| would)? ?(?:like|want|love) to (?:write|keep a (?:journal|diary))(?: something)?|(?:an?|my|the) (?:journal|diary)|something|it['’]s|maybe) (?:about|for|of) /i,
  answers: {
    title: { text: 'Here are a few titles that would suit it.', options: ['_, day by day', '_: the whole story'] },
    description: {
      text: 'Good choice. What should stand under it?',
      options: [
        '_: what happened, who was there, and what I never want to forget.',
        'Small moments, written down before they fade.',
      ],
    },
    cover: { text: 'Now choose a cover above, or add a picture of your own.', options: [] },
  },
};

/**
 * The spaces that French puts before a colon or inside « » belong to these lines, so the words go
 * in without them: Jardin gives "Jardin : quelle journée !". `lead` knows only "sur" and "pour":
 * "un journal pour ma fille" leaves "ma fille", while "un journal de voyage" doesn't match and
 * stays whole. The person is addressed as "vous" throughout, which new lines should keep to.
 */
const fr: Words = {
  titles: {
    plain: '_, comme je m’en souviens',
    excited: '_ : quelle journée !',
    sad: '_, et comme ça me manque',
    angry: '_, et je suis encore en colère',
    frustrated: '_, malgré tout',
    anxious: '_, le cœur battant',
    confident: '_ : je savais que ça marcherait',
    optimistic: '_, et le meilleur reste à venir',
  },
  newTitle: 'Une journée pour « _ »',
  ends: {
    plain: 'C’est ainsi que je veux m’en souvenir.',
    excited: 'J’ai hâte de le raconter à tout le monde !',
    sad: 'Y penser me rend encore triste.',
    angry: 'Cela me met encore en colère.',
    frustrated: 'Il m’a fallu plus de patience que je n’en avais.',
    anxious: 'Mon cœur a battu plus vite tout ce temps.',
    confident: 'Je savais que tout irait bien.',
    optimistic: 'Et je suis sûr que le meilleur reste à venir.',
  },
  more: 'Avant de l’oublier, je veux aussi noter qui était là, ce que nous avons dit et ce qui est arrivé ensuite.',
  casually: 'Alors, voilà ce qui s’est passé.',
  newText: '_. Je veux me souvenir où nous étions, qui était là et ce qui nous a fait rire.',
  quoted: ['Avec vos mots', 'Vous avez écrit : « _ » Quel jour le montre le mieux ? Racontez-le du matin au soir.'],
  ideas: [
    ['Le début', 'Comment était le tout premier jour de « _ » ? Notez qui était là et ce que vous espériez.'],
    ['Presque oublié', 'Quel petit détail de « _ » aura disparu dans un an si vous ne le notez pas aujourd’hui ?'],
    ['Juste avant la photo', 'Choisissez une photo de « _ ». Que s’est-il passé une minute avant ?'],
    ['Les mots d’un autre', 'Demandez à quelqu’un qui était là son meilleur souvenir, et notez-le tel quel.'],
    [
      'Ce qui a raté',
      'Quelque chose ne s’est pas passé comme prévu. Quoi, et quand en avez-vous ri pour la première fois ?',
    ],
    ['Les cinq sens', 'Qu’entendait-on, que sentait-on ? Décrivez un moment de « _ » les yeux fermés.'],
    ['Merci', 'Qui a rendu « _ » plus beau sans le savoir ? Dites-lui ici ce qu’il a fait.'],
    [
      'Une heure ordinaire',
      'Rien de spécial, et pourtant elle a sa place ici. Décrivez une heure tout à fait ordinaire.',
    ],
    ['La phrase', 'Quelle phrase de ces jours entendez-vous encore ? Qui l’a dite, et pourquoi ?'],
    ['Le plus bel endroit', 'Où étiez-vous le plus heureux ? Décrivez l’endroit pour qu’on puisse le trouver.'],
    ['Une lettre', 'Écrivez-vous quelques lignes pour dans cinq ans. Que ne faut-il pas oublier de « _ » ?'],
    ['La suite', 'Qu’attendez-vous avec plaisir ? Notez-le, et revenez voir plus tard ce qu’il en est advenu.'],
  ],
  lead: /^(?:je (?:voudrais|veux|aimerais) (?:écrire|tenir un journal)|(?:un|mon|le) journal|quelque chose) (?:sur|pour) /i,
  answers: {
    title: {
      text: 'Voici quelques titres qui lui iraient bien.',
      options: ['_, jour après jour', '_ : toute l’histoire'],
    },
    description: {
      text: 'Bon choix. Que doit-on lire en dessous ?',
      options: [
        '_ : ce qui s’est passé, qui était là, et ce que je ne veux jamais oublier.',
        'De petits moments, notés avant qu’ils ne s’effacent.',
      ],
    },
    cover: { text: 'Choisissez maintenant une couverture ci-dessus, ou ajoutez votre propre image.', options: [] },
  },
};

/**
 * Written from right to left, but stored in reading order: a mark at the start of the string is
 * shown at the right. One-letter prepositions are joined to the next word in Hebrew, so they stand
 * directly before the opening quotation mark, as in מ„_”, and a space there would be wrong. `lead`
 * needs no flag for upper and lower case, which Hebrew doesn't have; of "יומן על הגינה" it leaves
 * "הגינה". Singular forms such as רוצה and כתבת are spelled alike for a man and a woman.
 */
const he: Words = {
  titles: {
    plain: '_, כמו שזה זכור לי',
    excited: '_: איזה יום!',
    sad: '_, וכמה שזה חסר לי',
    angry: '_, ואני עדיין בכעס',
    frustrated: '_, למרות הכול',
    anxious: '_, בלב דופק',
    confident: '_: ידעתי שזה יצליח',
    optimistic: '_, והטוב ביותר עוד לפנינו',
  },
  newTitle: 'יום אחד בשביל „_”',
  ends: {
    plain: 'כך אני רוצה לזכור את זה.',
    excited: 'אני כבר רוצה לספר לכולם!',
    sad: 'עדיין עצוב לי לחשוב על זה.',
    angry: 'זה עדיין מכעיס אותי.',
    frustrated: 'זה דרש יותר סבלנות משהייתה לי.',
    anxious: 'הלב שלי דפק מהר כל הזמן.',
    confident: 'ידעתי שהכול יסתדר.',
    optimistic: 'ואין לי ספק שהטוב ביותר עוד לפנינו.',
  },
  more: 'לפני שאשכח, אני רוצה לכתוב גם מי היה שם, מה אמרנו ומה קרה אחר כך.',
  casually: 'אז ככה זה היה.',
  newText: '_. אני רוצה לזכור איפה היינו, מי היה שם ומה הצחיק אותנו.',
  quoted: ['במילים שלך', 'כתבת: „_” איזה יום מראה את זה הכי טוב? אפשר לספר אותו מהבוקר עד הערב.'],
  ideas: [
    ['איך זה התחיל', 'איך היה היום הראשון של „_”? מי היה שם, ולמה קיוויתם?'],
    ['כמעט נשכח', 'איזה פרט קטן מ„_” ייעלם בעוד שנה אם לא ייכתב היום?'],
    ['רגע לפני התמונה', 'בחירת תמונה אחת ששייכת ל„_”. מה קרה דקה לפני שצולמה?'],
    ['במילים של מישהו אחר', 'כדאי לשאול מישהו שהיה שם מה זכור לו הכי טוב, ולכתוב את זה בדיוק כך.'],
    ['מה השתבש', 'משהו לא הלך לפי התוכנית. מה זה היה, ומתי צחקתם על זה לראשונה?'],
    ['חמישה חושים', 'מה שמעו, מה הריחו, מה טעמו? רגע אחד מ„_”, בעיניים עצומות.'],
    ['תודה', 'מי עשה את „_” יפה יותר בלי לדעת? כאן אפשר לספר לו.'],
    ['שעה רגילה', 'לא קרה שום דבר מיוחד, ובכל זאת מקומה כאן: שעה אחת רגילה לגמרי.'],
    ['המשפט', 'איזה משפט מהימים האלה עוד מהדהד? מי אמר אותו, ולמה?'],
    ['המקום הכי טוב', 'איפה היה הכי טוב? תיאור של המקום, כך שמישהו יוכל למצוא אותו.'],
    ['מכתב', 'כמה שורות לעצמך בעוד חמש שנים. מה אסור לשכוח מ„_”?'],
    ['מה הלאה', 'למה מחכים עכשיו? אפשר לכתוב את זה, ולחזור אחר כך לראות מה יצא מזה.'],
  ],
  lead: /^(?:(?:אני רוצה|הייתי רוצה) לכתוב|יומן|משהו) על /,
  answers: {
    title: { text: 'הנה כמה כותרות שיתאימו.', options: ['_, יום אחר יום', '_: הסיפור המלא'] },
    description: {
      text: 'בחירה טובה. מה יהיה כתוב מתחתיה?',
      options: ['_: מה קרה, מי היה שם, ומה אסור לי לשכוח.', 'רגעים קטנים, שנכתבו לפני שיתפוגגו.'],
    },
    cover: { text: 'עכשיו אפשר לבחור תמונת כריכה למעלה, או להוסיף תמונה משלך.', options: [] },
  },
};

/** By the code of a language; the others read English. */
export const words: Record<string, Words> = { en, fr, he };
