/*
 * Adds fourteen journal templates to those of templates.ts, in the same shape; the import is for
 * the type alone, so nothing of that module is loaded through it. samples.ts spreads both tables
 * into allTemplates, these after the others, and seedSamples stores each entry as a journal by
 * studio with its key as the id. A key that also stood in sampleTemplates would replace that
 * template in the merged table. The place there decides the age as well: the first entry here has
 * index 12 and begins 13 days before the seeding, the last one 26 days. firstSeen passes over the
 * covers of this table.
 */
import type { sampleTemplates } from './templates.ts';

/**
 * The ids go into the category rows as they stand, and templates.ts spells the same strings out,
 * so an id changed in one table alone would split its category in the count that seed.test.ts
 * makes. This one has four templates: road trip, walks and tables here, template-travel there.
 */
const travel = 'narevocategory-8';
/**
 * Exactly three templates carry this id: tables, bread, and template-recipes in templates.ts. In
 * tables, the recipe has lines of a dash and a space with nothing behind them: richText makes them
 * empty list items, but without the space they would become paragraphs.
 */
const food = 'narevocategory-7';
/**
 * The fullest category, with nine templates: road trip, before-you and puppy here, and six in
 * templates.ts. It would pass the test without this table.
 */
const family = 'narevocategory-11';
/**
 * before-you and letters bring this one to three, with template-first-year. The id of a category
 * row is made of the template's id and this one, so a category listed twice in one template would
 * give two rows the same id.
 */
const baby = '954b1c1f-0dd5-4eef-80dc-bf28b9765f31';
/**
 * guest-book and anniversary, with template-wedding, make three. Moments in this table have no
 * day, so they all fall on the first one, an hour apart: the four of the guest book at 8, 9, 10
 * and 11 o'clock UTC.
 */
const wedding = '5be525d8-dfdd-40d9-9e78-1682e8d5b738';
/**
 * letters and guest-book are added to template-birthday, which makes three. The test wants more
 * than two, so none of them can give the id up unless another template takes it.
 */
const birthday = '97f25a49-fa36-4a11-8927-68aaed5b7b8c';
/**
 * walks and birds, with template-garden, make three. In walks, the four lines that begin with a
 * dash follow each other, so richText joins them into one list of four.
 */
const nature = '7d19b1bf-9a21-4597-88ef-dd194e478235';
/**
 * balcony and bean, with template-garden, make three. That template counts for nature too, so
 * taking it away would leave both categories with two.
 */
const gardening = '38f1a424-f4c6-4feb-a462-c946b141a4f7';
/**
 * birds and puppy, with template-pet, make three; birds counts for nature as well.
 */
const pets = '5db0e05e-b07a-4eed-bbe3-05214ce9b78f';
/**
 * balcony and renovation, with template-new-home, make three.
 */
const home = 'b639a086-3909-4fdf-b726-802bc7ac81a3';
/**
 * bread and anniversary, with template-gratitude, make three.
 */
const personal = '10f9fd17-9d68-4485-8af6-0af01354ac58';
/**
 * renovation and instrument, with template-twelve-weeks, make three; instrument is needed here and
 * for school.
 */
const goals = '825f5e4f-9cd2-45d5-a0ca-bc7246e10c3a';
/**
 * bean and instrument, with template-school-year, make three.
 */
const school = '07039243-1f67-4148-99c4-5fe000df5544';

/** So that every category that has templates offers a choice of at least three. */
export const moreTemplates: typeof sampleTemplates = {
  'template-road-trip': {
    name: 'Road trip',
    about: 'Four wheels, one playlist, and whoever falls asleep first.',
    categories: [travel, family],
    cover: 'bridge',
    moments: [
      { title: 'Packed', text: 'What went in first? What was still on the kitchen table an hour later?' },
      { title: 'Mile one', text: 'Who drives, who reads the map, who is hungry already?', color: 'colorTwo' },
      { title: 'Worth the detour', text: 'Take the picture before somebody wants to go on.', picture: 'upwards' },
      { title: 'Said in the car', text: 'Write it down word for word. Nobody will believe it later.' },
    ],
  },
  'template-walks': {
    name: 'Walks worth repeating',
    about: 'Where it begins, how long it takes, and where the bench is.',
    categories: [nature, travel],
    cover: 'trails',
    moments: [
      { title: 'The way', text: '- Start:\n- Hours:\n- Water on the way:\n- Last bus back:', color: 'colorFour' },
      { title: 'The view', text: 'What could you see, and what was hiding in the fog?', picture: 'fog' },
      { title: 'Company', text: 'Who came along? What did you talk about uphill, and what downhill?' },
      {
        title: 'Again in another season',
        text: 'The same place, the same picture. What has changed?',
        picture: 'autumnTree',
      },
    ],
  },
  'template-tables': {
    name: 'Tables we sat at',
    about: 'Restaurants, kitchens and the wall by the harbour.',
    categories: [food, travel],
    cover: 'smallCups',
    moments: [
      { title: 'Where', text: 'How did you find it? Could you find it again?' },
      { title: 'What came', text: 'What did you order, and what did you steal from other plates?', picture: 'fish' },
      {
        title: 'The recipe we asked for',
        text: 'They said:\n- \n- \n- \nWe think they left something out.',
        color: 'colorTen',
      },
      { title: 'The bill', text: 'Not the money. What will you remember it for?' },
    ],
  },
  'template-bread': {
    name: 'Learning to bake bread',
    about: 'Every loaf gets a page, the flat ones too.',
    categories: [food, personal],
    cover: 'starter',
    moments: [
      { title: 'The starter', text: 'What is it called? When was it fed?', color: 'colorThree' },
      { title: 'Loaf 1', text: '- Flour:\n- Water:\n- Hours:\n- What I would change:' },
      { title: 'The crumb', text: 'Cut it, take the picture, then the butter.' },
      { title: 'Given away', text: 'Who got the other half, and what did they say?', picture: 'doorstop' },
    ],
  },
  'template-before-you': {
    name: 'Before you came',
    about: 'Nine months of waiting, for the one who slept through them.',
    categories: [baby, family],
    cover: 'hello',
    moments: [
      { title: 'The day we knew', text: 'Where were we? Who was told first, and who could not keep it to themselves?' },
      { title: 'Names', text: '- Yes:\n- No:\n- Only your grandfather likes it:', color: 'colorSix' },
      { title: 'Your room', text: 'What was it before it was yours?', picture: 'attic' },
      { title: 'Tonight', text: 'The last quiet evening. What did we do with it?', picture: 'moonrise' },
    ],
  },
  'template-letters': {
    name: 'Letters for later',
    about: 'One letter for every birthday, to be read when you are grown.',
    categories: [baby, birthday],
    cover: 'balloons',
    moments: [
      { title: 'You are one', text: 'Dear you, this is what a day with you is like.', picture: 'oneCandle' },
      { title: 'You are two', text: 'What do you say now? What do you say all day?', color: 'colorOne' },
      { title: 'You are three', text: 'Let somebody else write this one.' },
      { title: 'Read me when you are eighteen', text: 'What do we hope you kept?' },
    ],
  },
  'template-guest-book': {
    name: 'A guest book',
    about: 'Share it with everybody at the party: each of them adds one moment.',
    categories: [wedding, birthday],
    cover: 'longTable',
    moments: [
      { title: 'Dear guests', text: 'Add a picture that only you have taken, and one sentence.', color: 'colorOne' },
      { title: 'The speech', text: 'Who laughed, who cried, and who had lost the paper?' },
      { title: 'From the kitchen', text: 'What was gone first?', picture: 'leaningCake' },
      { title: 'The morning after', text: 'Who found the other shoe?' },
    ],
  },
  'template-anniversary': {
    name: 'One page for every year',
    about: 'Once a year, the two of you, a table and this book.',
    categories: [wedding, personal],
    cover: 'lastDance',
    moments: [
      { title: 'This year', text: 'The best day. The hardest one. What got you through it?' },
      { title: 'Still the same', text: 'What has not changed since the first year?', color: 'colorSeven' },
      { title: 'New', text: 'What do you know about each other that you did not know a year ago?' },
      { title: 'Next year', text: 'One place, one plan, one thing to stop doing.', picture: 'moonrise' },
    ],
  },
  'template-birds': {
    name: 'Birds at my window',
    about: 'Who came, when, and who chased whom away.',
    categories: [nature, pets],
    cover: 'robin',
    moments: [
      { title: 'Seen today', text: '- Who:\n- How many:\n- Weather:', picture: 'blueTit', color: 'colorFour' },
      { title: 'Never seen before', text: 'Describe it first, then look it up.', picture: 'goldfinch' },
      { title: 'The regular', text: 'Does it have a name yet?' },
      { title: 'Spring', text: 'Who is carrying twigs, and where to?' },
    ],
  },
  'template-puppy': {
    name: 'A puppy moves in',
    about: 'The first weeks, chewed corners included.',
    categories: [pets, family],
    cover: 'biscuit',
    moments: [
      { title: 'The first night', text: 'Who slept, and where?', picture: 'asleep' },
      { title: 'Eaten so far', text: '- Food:\n- Shoes:\n- Homework:', color: 'colorTwo' },
      { title: 'Learned', text: 'What did you teach the dog? What did the dog teach you?' },
      { title: 'How big you are', text: 'The same chair, every month.' },
    ],
  },
  'template-balcony': {
    name: 'A garden on the balcony',
    about: 'Two square metres, and far too many plans for them.',
    categories: [gardening, home],
    cover: 'seedlings',
    moments: [
      { title: 'What fits', text: 'Count the pots. Now count the seeds you bought.', picture: 'plan' },
      { title: 'Sun', text: '- From:\n- Until:\n- Who moves the pots:', color: 'colorThree' },
      { title: 'First harvest', text: 'It may be one radish. Take the picture.', picture: 'radish' },
      { title: 'Before the frost', text: 'Who comes inside, and who stays out?' },
    ],
  },
  'template-bean': {
    name: 'One bean, thirty days',
    about: 'An experiment for a window sill and somebody who asks why.',
    categories: [gardening, school],
    cover: 'beanDay9',
    moments: [
      { title: 'Day 1', text: 'Draw it as large as it is. What do you think will happen?', picture: 'beanDay1' },
      { title: 'Day 9', text: 'How tall? Where does it lean, and why?', color: 'colorFour' },
      { title: 'Turned around', text: 'Turn the pot tonight. What does the bean do about it?' },
      { title: 'Day 30', text: 'Were you right?', picture: 'beanDay30' },
    ],
  },
  'template-renovation': {
    name: 'We do it ourselves',
    about: 'Before, during, and the long time in between.',
    categories: [home, goals],
    cover: 'newPaint',
    moments: [
      { title: 'Before', text: 'A picture of every corner. You will need it.', picture: 'wallpaper' },
      { title: 'The plan', text: '- By when:\n- For how much:\n- Who knows how:', color: 'colorTen' },
      { title: 'What was behind it', text: 'There is always something behind it.', picture: 'tools' },
      { title: 'Done', text: 'Stand where you stood in the first picture.' },
    ],
  },
  'template-instrument': {
    name: 'Learning an instrument',
    about: 'Ten minutes a day, and a page when something worked.',
    categories: [goals, school],
    cover: 'piano',
    moments: [
      { title: 'Why this one', text: 'Where did you hear it first?', color: 'colorSeven' },
      { title: 'It hurts here', text: 'Fingers, patience, neighbours.', picture: 'neighbours' },
      { title: 'The first whole song', text: 'Record it now. Record it again in a year.', picture: 'leftHand' },
      { title: 'For somebody', text: 'Who listened, and did they ask for another one?', picture: 'concert' },
    ],
  },
};
