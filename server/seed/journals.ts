/*
 * Holds the written content of the sample journals and the two shapes that keep it in step with
 * the rest of the program. Nothing here touches the database: the result is one record, and code
 * such as fillBusy walks from journal to moments to pictures and builds rows from what it finds.
 * Links to other modules are plain ids checked by the compiler: authors and commenters, pictures,
 * and categories. Dates are relative, as day counts or a month and day, so the same texts can be
 * placed in time whenever a server first starts.
 */
import type { categoryNames } from '../../schema/categories.ts';
import type { PictureName } from '../art/pictures/index.ts';
import type { SamplePersonId } from './people.ts';

/**
 * Title and text are required; everything else may be missing, so a reader has to handle each gap.
 * The first moment of a journal leaves out day, and moments may share one: in 'night-train' the
 * first two have none, the next two have 1 and the last has 2. Days count from zero, which is why
 * "Day 12" of 'biscuit' has day 11 and "Day 100" has day 99.
 */
export interface SampleMoment {
  /**
   * Some titles state a time that has to agree with day and with the journal's weekday. "Tuesday:
   * fog" has day 2 in a journal with weekday 0, so Sunday plus two, and "Thursday: the light" has
   * day 4. Moving a day by one makes the heading contradict the date, and no type catches that.
   */
  title: string;
  /** Lines are paragraphs; those that begin with "- " are a list. */
  text: string;
  /** Days between the journal's beginning and this moment. */
  day?: number;
  /**
   * Free text and not a key into a list, so the compiler can't notice a different spelling.
   * 'Saltmere', 'Saltmere harbour' and 'Saltmere beach' are three separate strings. A journal has
   * no place of its own to fall back on, so moments repeat it in full, as all four in 'one-tree'
   * do with 'Linden Square'.
   */
  place?: string;
  /**
   * Names a drawing instead of a file path, so a misspelling fails the type check; fillBusy gets
   * the file through sampleFile. Two moments have no picture, "Cloud, cloud, cloud" in 'night-log'
   * and "Wednesday" in 'one-good-thing', and both set a color. Code that reads pictures has to
   * allow for the gap.
   */
  picture?: PictureName;
  /**
   * The template literal type expands to thirteen strings, so 'colorTwo' compiles while 'Two' or
   * 'colorFourteen' does not. Each of the thirteen is used by at least one moment below, so
   * removing a word from the union breaks the data. Color doesn't depend on picture: "Hello" has
   * both, "Platform 9, 21:40" has only a picture and "Wednesday" only a color.
   */
  color?: `color${'One' | 'Two' | 'Three' | 'Four' | 'Five' | 'Six' | 'Seven' | 'Eight' | 'Nine' | 'Ten' | 'Eleven' | 'Twelve' | 'Thirteen'}`;
  /**
   * Each comment is a pair of author id and text, in that order. The pairs carry no time of their
   * own, so their position in the array is all that keeps a conversation readable: in
   * 'piano-at-52' the answer "All of them." makes sense only after the question before it. The
   * journal's own author may take part, and a moment without comments leaves the field out.
   */
  comments?: readonly (readonly [by: SamplePersonId, text: string])[];
}

/**
 * The key in the record, such as 'plot-27', is not repeated inside, so code that needs it must use
 * Object.entries; Object.values, as in fillBusy, drops it. Where begins is a calendar day, the day
 * counts are matched to it. From '03-08', 31 days lead to 8 April, 62 to 9 May, 155 to 10 August
 * and 214 to 8 October, the months in the titles. Changing begins there means working out the days
 * again.
 */
export interface SampleJournal {
  /**
   * The type does not ask for unique names, and the record key is what tells journals apart.
   * fillBusy draws on these names again and again for its 500 journals and adds the row number to
   * each, so two rows with the same name still end differently.
   */
  name: string;
  about: string;
  /**
   * A moment has no author field, so this one person speaks for the whole journal, and only
   * comments name somebody else. Changing it affects more than one row: the texts are in the first
   * person, and replies such as "Then the card did its job." in 'recipe-tin' come from the author
   * and would turn into remarks by a guest.
   */
  by: SamplePersonId;
  /**
   * The keys are taken from the type of categoryNames, through an import that exists only for the
   * compiler and loads nothing. seedBasics inserts a row for each of those same keys, so an id
   * that compiles here has a category row. The type would accept an empty list or a repeated id;
   * the journals below keep to one to three different ones, from 'biscuit' with one to
   * 'hut-to-hut' with three.
   */
  categories: readonly (keyof typeof categoryNames)[];
  /**
   * In every journal below the cover is also the picture of one of its own moments, though not
   * always the first: 'tin' opens 'recipe-tin', while 'trails' belongs to the third moment of
   * 'night-log'. The type accepts any picture name, so this is kept by hand. fillBusy collects
   * files from moments alone, and covers reach its list only because of this tie.
   */
  cover: PictureName;
  /** Days between its beginning and the server's first start, or the day of the year ("03-08") on which it begins. */
  begins: number | string;
  /** Its first day is a Sunday (0), a Monday (1) and so on. */
  weekday?: number;
  /**
   * Written in order of time, so day never falls from one moment to the next. Where begins is a
   * number, the last day stays below it, which puts the end of the story before the server's first
   * start: 'biscuit' begins 104 days back and ends on day 99, five days before. Adding a later
   * moment may need a larger begins, or it lands in the future.
   */
  moments: readonly SampleMoment[];
}

/**
 * This constant and those after it hold keys of categoryNames, which seedBasics also writes as row
 * ids. They have no type annotation on purpose of the check: const keeps the exact string as the
 * type, while a plain string would not fit the categories field. A value has to change together
 * with its key. This one is the only category of 'biscuit' and the second of 'window-birds'.
 */
const animals = '5db0e05e-b07a-4eed-bbe3-05214ce9b78f';
/**
 * Used by one journal, 'nine-winters', ahead of family. Without that use no sample would be left
 * in the category, yet its row would still be inserted, because seedBasics goes by categoryNames
 * and not by the journals.
 */
const art = '6bb89f3b-8ee1-4bcf-8780-653928571f02';
/**
 * Only 'ada-month-by-month' uses it, together with family. 'crooked-house' mentions the same child
 * but is filed under home, diy and family, so a filter on this id finds a single sample.
 */
const baby = '954b1c1f-0dd5-4eef-80dc-bf28b9765f31';
/**
 * Ids come in two forms, and this one is a word with a number. Both are compared as whole strings
 * here, and no code below takes the number apart, so it says nothing about order. 'dads-bicycle'
 * lists this category first and 'crooked-house' second.
 */
const diy = 'narevocategory-2';
/**
 * The most used of these ids, in five journals, and in each of them it follows another category.
 * The compiler refuses a string that is no key at all, but not the key of a different category, so
 * a mix-up here would misfile all five without an error.
 */
const family = 'narevocategory-11';
/**
 * Shared by three journals in three positions: alone in 'sunday-bread', before family in
 * 'recipe-tin' and after travel in 'small-cups'. Code that looks only at the first category of a
 * journal would miss 'small-cups'.
 */
const food = 'narevocategory-7';
/**
 * Only 'plot-27' uses it, and that journal begins on a calendar day. The one sample in this
 * category therefore keeps to the seasons its titles name, instead of counting back from the
 * server's first start.
 */
const gardening = '38f1a424-f4c6-4feb-a462-c946b141a4f7';
/**
 * Second in both journals that use it, 'piano-at-52' and 'slow-runner', so either would still have
 * a category without it. Both have the same author, which means that removing that person's
 * journals would leave this category without samples.
 */
const goals = '825f5e4f-9cd2-45d5-a0ca-bc7246e10c3a';
/**
 * This id is also the beginning of the ids for lifestyle and family, which end in 10 and 11. Ids
 * have to be compared whole, because a search by prefix would mix the three. It comes last of
 * three in 'hut-to-hut' and first in 'slow-runner'.
 */
const health = 'narevocategory-1';
/**
 * Used once, after travel, in 'lighthouse-week'. The old logbook entry quoted there is only part
 * of a moment's text; the moment itself is placed by its day, like the others, so the quoted date
 * has no effect on sorting.
 */
const history = 'ff88ccf2-7a17-4a9b-ac31-2ef8ff657a6b';
/**
 * Used once, as the first of three in 'crooked-house'. The categories of a journal are a flat
 * list, so standing before diy and family does not make this their parent, and each of the three
 * ids has to be listed to count.
 */
const home = 'b639a086-3909-4fdf-b726-802bc7ac81a3';
/**
 * The only category of 'one-good-thing'. Taking it out would leave an empty list, which still
 * compiles, so the journal needs another id in its place. That journal also fixes its weekday to
 * 1, so that days 1 to 4 fall on the Tuesday to Friday of its titles.
 */
const lifestyle = 'narevocategory-10';
/**
 * Used once, before goals, in 'piano-at-52'. The journal begins 210 days back and its last moment
 * has day 181, which leaves 29 days before the first start; later lessons can be added within that
 * span without touching begins.
 */
const music = '6766feb6-a38f-46dc-ad55-84f889f64ef7';
/**
 * Four journals use it, and only 'window-birds' puts it first. They mix both forms of begins:
 * 'plot-27' and 'one-tree' have a calendar day, while 'hut-to-hut' has 120 and 'window-birds' has
 * 56. Code that sorts this category has to work out real dates first, because the raw values can't
 * be compared.
 */
const nature = '7d19b1bf-9a21-4597-88ef-dd194e478235';
/**
 * First in 'one-tree', second in 'night-log' and 'lena-and-marek', all by the same author. In
 * 'one-tree' the days follow the seasons from '01-19': day 171 is 9 July and day 268 is 14
 * October, or one day earlier in a leap year, because the count crosses the end of February.
 */
const photography = '6c95f9ab-4379-496d-96a4-d8dc8039f66f';
/**
 * Used once, before science, in 'beans-4b'. Its titles count from one and its days from zero, so
 * "Day 9" has day 8 and "Day 30" has day 29. With begins at 47, the results come 18 days before
 * the first start.
 */
const school = '07039243-1f67-4148-99c4-5fe000df5544';
/**
 * First in 'night-log' and second in 'beans-4b'. Because 'night-log' has a moment with a color and
 * no picture, anything that shows this category from its moments meets that case and can't count
 * on a picture being there.
 */
const science = 'cf9e0c67-f770-4eb4-8040-52d407905de9';
/**
 * First in each of its four journals, and the only category of 'night-train'. The other three add
 * a second one: nature in 'hut-to-hut', history in 'lighthouse-week' and food in 'small-cups'. All
 * four have the same author, so this category depends on that one person.
 */
const travel = 'narevocategory-8';
/**
 * Used once, before photography, in 'lena-and-marek'. None of the moments there has a day, so
 * noon, four o’clock and midnight are told apart only by their position in the array. A sort by
 * day has to leave equal entries in the order they were written, or the last dance could come
 * before the cake.
 */
const wedding = '5be525d8-dfdd-40d9-9e78-1682e8d5b738';

/** Public journals, so that a new server has something to read. People, places and dogs are invented. */
export const sampleJournals: Record<string, SampleJournal> = {
  'night-train': {
    name: 'Night train to the sea',
    about: 'Eleven hours, two sandwiches, one very loud snorer. Then the window turned blue.',
    by: 'willa',
    categories: [travel],
    cover: 'firstBlue',
    begins: 9,
    moments: [
      {
        title: 'Platform 9, 21:40',
        text: 'I ran the last street with my bag bumping against my knees. The conductor held the door with her foot. “You’re my last one,” she said, and we were moving before I had sat down.',
        place: 'Ostermark Central',
        picture: 'platform',
      },
      {
        title: 'Somewhere after midnight',
        text: 'I woke because everything had gone quiet. We were standing on a bridge, waiting for a signal, and there were two moons, one in the sky and one in the river.\nNobody else in the compartment saw them. I very nearly woke them all.',
        picture: 'bridge',
        comments: [['noor', 'I would have wanted to be woken.']],
      },
      {
        title: 'First blue',
        text: 'Six in the morning. I burned my tongue on the coffee and forgot about it at once, because there it was, between two warehouses: the sea.',
        day: 1,
        place: 'Saltmere',
        picture: 'firstBlue',
        comments: [
          ['juniper', 'The second boat is the one I want.'],
          ['willa', 'Then we need a third person to row.'],
        ],
      },
      {
        title: 'The room under the roof',
        text: 'It’s the cheapest room in the house. The bed is short, the stairs are steep, and the window is bigger than the wardrobe. I’ve moved the chair in front of it and cancelled my plans.',
        day: 1,
        place: 'Saltmere',
        picture: 'attic',
      },
      {
        title: 'Fish, lemon, nothing else',
        text: 'The menu is whatever Dario’s brother has caught. I asked for the recipe. “Fish,” said Dario. “Lemon.” I waited for the rest. There was no rest.',
        day: 2,
        place: 'Saltmere harbour',
        picture: 'fish',
      },
    ],
  },

  'ada-month-by-month': {
    name: 'Ada, month by month',
    about: 'The first year of a person who had strong opinions from the beginning.',
    by: 'bram',
    categories: [baby, family],
    cover: 'oneCandle',
    begins: 368,
    moments: [
      {
        title: 'Hello',
        text: 'Three thousand two hundred and ten grams. She has my mother’s chin and nobody’s patience.\nWe put her down in the big bed and sat on either side, whispering, as if a bird had flown in.',
        picture: 'hello',
        color: 'colorSix',
      },
      {
        title: 'Month three: the lamp',
        text: 'She smiled! Not at me, and not at Ines. At the lamp. We have decided to be happy for the lamp.',
        day: 92,
        picture: 'lampSmile',
        comments: [['pip', 'Lamps are very good listeners.']],
      },
      {
        title: 'Month six: peas',
        text: 'One spoon went into her mouth, one onto the wall and one into my left ear. The book calls this a good start.',
        day: 184,
        picture: 'peas',
      },
      {
        title: 'Month nine: architecture',
        text: 'I build the tower. She waits until the last block is on, looks me in the eye and takes away the lowest one. Forty times before breakfast.',
        day: 275,
        picture: 'tower',
      },
      {
        title: 'One candle',
        text: 'She was afraid of the song, interested in the flame and in love with the ribbon.\nWhen she had gone to sleep we ate the cake standing up, straight from the plate. We made it, all three of us.',
        day: 365,
        picture: 'oneCandle',
        color: 'colorOne',
        comments: [
          ['otis', 'Happy birthday, Ada! Biscuit sends a paw print.'],
          ['juniper', 'One year! I still have the photo with the lamp on my fridge.'],
        ],
      },
    ],
  },

  'recipe-tin': {
    name: 'What was in Grandma’s recipe tin',
    about: 'Forty-one cards, three languages, not one oven temperature. I’m cooking my way through.',
    by: 'otis',
    categories: [food, family],
    cover: 'tin',
    begins: 64,
    moments: [
      {
        title: 'The tin',
        text: 'It used to hold buttons. When I opened it, it smelled of vanilla and pencil. The first card says: “Take enough flour.”',
        picture: 'tin',
      },
      {
        title: 'Plum dumplings',
        text: 'For four people, or for one grandson:\n- 500 g potatoes, boiled yesterday\n- 150 g flour, “or until it listens”\n- 1 egg\n- 12 small plums\n- butter, breadcrumbs, sugar\nShe pressed a cube of sugar into each plum where the stone had been. That wasn’t on the card. I just remember her thumb.',
        day: 6,
        picture: 'plumDumplings',
        comments: [['bram', '“Until it listens” is how I would describe my whole kitchen.']],
      },
      {
        title: 'Chicken soup, for everything',
        text: 'Her card lists what it helps against: colds, exams, rain, and Mr. Pokorny from the second floor. I had a cold. It’s gone. I can’t speak for Mr. Pokorny.',
        day: 19,
        picture: 'soup',
      },
      {
        title: 'Cherry pie, corrected',
        text: 'There are two versions. On the first somebody has written “too sweet” in another hand, and under it, in hers: “Then bake it yourself.”\nI made both. He was right. I’ll never tell the card.',
        day: 33,
        picture: 'cherryPie',
      },
      {
        title: 'The last card',
        text: 'It has no recipe. It says: “Always set one plate more than you need.”',
        day: 51,
        picture: 'onePlateMore',
        color: 'colorTwo',
        comments: [
          ['willa', 'I read this one twice. Then I called my grandmother.'],
          ['otis', 'Then the card did its job.'],
        ],
      },
    ],
  },

  'plot-27': {
    name: 'Plot 27',
    about: 'Six metres by ten, a shed that leans, and soil that holds a grudge.',
    by: 'juniper',
    categories: [gardening, nature],
    cover: 'plan',
    begins: '03-08',
    moments: [
      {
        title: 'March: everything is possible',
        text: 'I drew a plan with a ruler. The robin sat on the spade the whole time and didn’t seem impressed.',
        picture: 'plan',
      },
      {
        title: 'April: the windowsill is full',
        text: 'Forty-eight tomato plants in yoghurt pots. The kitchen window no longer opens, and I say good morning to them row by row.',
        day: 31,
        picture: 'seedlings',
      },
      {
        title: 'May: one radish',
        text: 'I pulled it too early. We cut it into five slices, one for each of us, and agreed that nobody had ever eaten a better radish.',
        day: 62,
        picture: 'radish',
        comments: [['pip', 'May I show this picture to room 4b? They think radishes come from the shop.']],
      },
      {
        title: 'August: help',
        text: 'I left three courgettes on my neighbour’s doorstep, rang the bell and ran. In the morning there were five on mine.',
        day: 155,
        picture: 'glut',
      },
      {
        title: 'October: lanterns',
        text: 'Frost on the beans, pumpkins in the wheelbarrow. I went to hang up the spade, but the robin was sitting on it again. We stayed a little longer.',
        day: 214,
        picture: 'pumpkins',
        color: 'colorTwo',
      },
    ],
  },

  'hut-to-hut': {
    name: 'Hut to hut',
    about: 'Six days, one map, four blisters. We carried everything we needed, and a melon.',
    by: 'willa',
    categories: [travel, nature, health],
    cover: 'upwards',
    begins: 120,
    moments: [
      {
        title: 'Day 1: up',
        text: 'The path starts behind the church and goes straight to the point. After an hour Marta took the melon out of her rucksack. Nobody had known about the melon.',
        place: 'Kestrel Pass',
        picture: 'upwards',
      },
      {
        title: 'Day 2: the wrong valley',
        text: 'It was a beautiful valley. It just wasn’t ours. A farmer drew us a new map on a bread bag, and it’s better than the one we paid for.',
        day: 1,
        picture: 'breadBag',
      },
      {
        title: 'Day 4: weather',
        text: 'We counted the seconds between lightning and thunder: eight, six, three. Then we stopped counting and ran.\nEleven strangers, one stove, socks everywhere. By nine o’clock nobody was a stranger.',
        day: 3,
        place: 'Grey Finger Hut',
        picture: 'weather',
        comments: [['bram', 'How many socks came home in pairs?']],
      },
      {
        title: 'Day 5: a lake that isn’t on any map',
        text: 'So cold that you say your own name out loud. Marta stayed in for a minute. I stayed in for a word.',
        day: 4,
        picture: 'lake',
      },
      {
        title: 'Last night out',
        text: 'My knees are writing a letter of complaint. All the rest of me would turn round tomorrow and start again.',
        day: 5,
        picture: 'campfire',
      },
    ],
  },

  'one-tree': {
    name: 'One tree, four times',
    about: 'The same tree, from the same bench, for a whole year.',
    by: 'noor',
    categories: [photography, nature],
    cover: 'autumnTree',
    begins: '01-19',
    moments: [
      {
        title: 'Winter',
        text: 'Minus seven. I took off one glove for the picture and was sorry until lunch. Without its leaves you see how carefully it has shared out the sky.',
        place: 'Linden Square',
        picture: 'winterTree',
      },
      {
        title: 'Spring',
        text: 'It happened between Tuesday and Thursday. I was at work.',
        day: 88,
        place: 'Linden Square',
        picture: 'springTree',
        comments: [['juniper', 'It always waits until nobody is looking.']],
      },
      {
        title: 'Summer',
        text: 'You hear it before you see it: thousands of bees, and below them a woman asleep with a book on her face.',
        day: 171,
        place: 'Linden Square',
        picture: 'summerTree',
      },
      {
        title: 'Autumn',
        text: 'A boy asked what I was doing. “Taking a picture of the tree,” I said. He looked at the tree, and he looked at my camera. “Again?”\nAgain.',
        day: 268,
        place: 'Linden Square',
        picture: 'autumnTree',
        color: 'colorThree',
        comments: [['willa', 'I’d like this one on my wall.']],
      },
    ],
  },

  'crooked-house': {
    name: 'We bought the crooked house',
    about: 'Everybody told us not to. The marble agreed with them.',
    by: 'bram',
    categories: [home, diy, family],
    cover: 'crookedHouse',
    begins: 150,
    moments: [
      {
        title: 'Three keys',
        text: 'One for the door, one for the cellar, and one that fits nothing. The notary wished us luck, and he sounded as if he meant it.',
        place: 'Pellmouth, Mill Lane',
        picture: 'crookedHouse',
      },
      {
        title: 'Under the wallpaper',
        text: 'Roses, then circles, then stripes. And under all of it a pencil line on the plaster with a name and a height. We have left that piece of wall as it is, and drawn Ada’s line beside it.',
        day: 12,
        picture: 'wallpaper',
        comments: [['otis', 'This is the best sentence I’ve read about plaster.']],
      },
      {
        title: 'The marble test',
        text: 'Put a marble by the window and it rolls to the armchair, slowly, every time. The surveyor calls it four centimetres. We call it the way to the armchair.',
        day: 40,
        picture: 'marble',
      },
      {
        title: 'First supper',
        text: 'We had no table yet, so we ate from the door that we’d taken off its hinges. Spaghetti, one candle, two glasses that didn’t match. Best restaurant in town.',
        day: 47,
        picture: 'doorTable',
      },
    ],
  },

  'piano-at-52': {
    name: 'Learning the piano at fifty-two',
    about: 'My teacher is nineteen. We’re both being very patient.',
    by: 'pip',
    categories: [music, goals],
    cover: 'piano',
    begins: 210,
    moments: [
      {
        title: 'Lesson one',
        text: 'She asked what I would like to be able to play by summer. “Anything,” I said. She wrote it down.',
        picture: 'piano',
      },
      {
        title: 'Week six: the left hand',
        text: 'It’s been with me for fifty-two years, and it turns out that we have never worked together.',
        day: 42,
        picture: 'leftHand',
        comments: [['noor', 'Mine still refuses to hold a camera.']],
      },
      {
        title: 'A letter from the neighbours',
        text: 'It lay under the door, and I opened it with a heavy heart. “Was that the slow one again last night? We like the slow one. Third floor.”',
        day: 97,
        picture: 'neighbours',
        color: 'colorNine',
      },
      {
        title: 'The school hall, 7 p.m.',
        text: 'Forty-one people, and my mother in the front row with her coat on. I made two mistakes. Only one of them could be heard.',
        day: 181,
        picture: 'concert',
        comments: [
          ['bram', 'We clapped until Ada woke up.'],
          ['willa', 'Bravo! Which one was the slow one?'],
          ['pip', 'All of them.'],
        ],
      },
    ],
  },

  biscuit: {
    name: 'Biscuit comes home',
    about: 'The first hundred days of a dog who had been told things before.',
    by: 'otis',
    categories: [animals],
    cover: 'biscuit',
    begins: 104,
    moments: [
      {
        title: 'Day 1',
        text: 'He looked into every room, politely, like a guest. Then he lay down in the hall, where you can see all the doors.',
        picture: 'biscuit',
        comments: [['juniper', 'Those ears!']],
      },
      {
        title: 'Day 12: he sleeps',
        text: 'Not with one eye open. Really asleep. He snores. I walked around the house in socks all afternoon.',
        day: 11,
        picture: 'asleep',
      },
      {
        title: 'Day 30: the sea',
        text: 'He barked at the first wave. He barked at the second. Then he understood that there would be more, and sat down to think.',
        day: 29,
        place: 'Saltmere beach',
        picture: 'waves',
      },
      {
        title: 'Day 100: his chair',
        text: 'It used to be mine.',
        day: 99,
        picture: 'hisChair',
        color: 'colorTen',
        comments: [['pip', 'It was never yours.']],
      },
    ],
  },

  'sunday-bread': {
    name: 'Sunday bread',
    about: 'Flour, water, salt, and a jar that we had to give a name.',
    by: 'bram',
    categories: [food],
    cover: 'singing',
    begins: 88,
    moments: [
      {
        title: 'This is Gerald',
        text: 'Flour and water, a spoon of each every morning. On the fourth day he began to breathe, so we gave him a name.',
        picture: 'starter',
      },
      {
        title: 'Loaf no. 1',
        text: 'Strictly speaking, a doorstop.',
        day: 9,
        picture: 'doorstop',
        comments: [['otis', 'Everybody’s first loaf is a doorstop. Keep it. I did.']],
      },
      {
        title: 'Loaf no. 9 sings',
        text: 'When it comes out of the oven, hold your ear close: for about a minute the crust crackles. I called everybody into the kitchen, and we stood there listening to bread.',
        day: 65,
        picture: 'singing',
      },
      {
        title: 'How we do it now',
        text: 'Because three people have asked:\n- Evening: 100 g of Gerald, 350 g water, 500 g flour, 10 g salt. Stir, don’t knead.\n- Fold it over four times before bed.\n- Leave it in the fridge for the night, and leave it alone.\n- Morning: oven as hot as it goes, pot inside. 25 minutes with the lid, 20 without.\n- Wait an hour before you cut it. Nobody has ever managed this.',
        day: 79,
        picture: 'method',
        color: 'colorTwo',
      },
    ],
  },

  'night-log': {
    name: 'Night log',
    about: 'One roof, one old telescope, whatever the clouds allow.',
    by: 'noor',
    categories: [science, photography],
    cover: 'trails',
    begins: 41,
    moments: [
      {
        title: 'The roof, 22:10',
        text: 'The caretaker gave me the key and one rule: don’t drop anything. It took me twenty minutes to find the Moon, which is embarrassing, because it was right there.',
        picture: 'rooftop',
      },
      {
        title: 'Saturn',
        text: 'It looks like a sticker of itself. I checked the front of the lens, just to be sure.',
        day: 3,
        picture: 'saturn',
        comments: [
          ['pip', 'Room 4b would like to know if it’s cold there.'],
          ['noor', 'Minus 140. Tell them to bring a hat.'],
        ],
      },
      {
        title: 'Two hours, one picture',
        text: 'Point the camera at the pole star, open the shutter, wait. The stars draw the circles themselves. I ate all the biscuits and kept very still.',
        day: 16,
        place: 'Kestrel Pass',
        picture: 'trails',
      },
      {
        title: 'Cloud, cloud, cloud',
        text: 'Three nights of soup. I have reorganised the shelf with the eyepieces, twice.',
        day: 22,
        color: 'colorSeven',
      },
      {
        title: 'Moonrise',
        text: 'It came up so large that a man in a rowing boat stopped rowing. He lifted his cap to it. I’ll remember the cap.',
        day: 30,
        place: 'Saltmere',
        picture: 'moonrise',
      },
    ],
  },

  'lighthouse-week': {
    name: 'A week in the lighthouse',
    about: 'They rent it out when the keeper is on holiday. You have to wind the clock.',
    by: 'willa',
    categories: [travel, history],
    cover: 'steps',
    begins: 23,
    weekday: 0,
    moments: [
      {
        title: 'Sunday: 94 steps',
        text: 'I counted them on the way up, and then again with the groceries. It’s the same number, but it doesn’t feel like it.',
        place: 'Farrow Point',
        picture: 'steps',
      },
      {
        title: 'Tuesday: fog',
        text: 'The world ends at the door. I found the keeper’s logbook and read a whole winter in it. 14 January 1931: “Nothing to report. Good soup.”',
        day: 2,
        place: 'Farrow Point',
        picture: 'fog',
        comments: [['otis', 'Good soup is always worth reporting.']],
      },
      {
        title: 'Thursday: the light',
        text: 'It runs by itself these days, but they let you press the switch. Four hundred ships a month pass here. For one evening every one of them was a little bit mine.',
        day: 4,
        place: 'Farrow Point',
        picture: 'beam',
        color: 'colorEleven',
      },
    ],
  },

  'slow-runner': {
    name: 'Ten kilometres, slowly',
    about: 'From the sofa to the finish line at the speed of a friendly conversation.',
    by: 'pip',
    categories: [health, goals],
    cover: 'tenth',
    begins: 140,
    moments: [
      {
        title: 'Run 1: 400 metres',
        text: 'I was overtaken by a man with a pram. He was on the phone.',
        picture: 'firstRun',
        comments: [['bram', 'That may have been me. Sorry.']],
      },
      {
        title: 'Run 11: rain',
        text: 'Nobody was out but me and the ducks. They looked at me the way I used to look at runners.',
        day: 26,
        picture: 'ducks',
      },
      {
        title: 'Run 34: the long bridge',
        text: 'I have taken the bus across it for twenty years and never knew that it hums.',
        day: 81,
        place: 'Ostermark',
        picture: 'longBridge',
      },
      {
        title: 'Run 52: ten',
        text: 'One hour, nineteen minutes. At the end they play music and shout your name, and for a moment you believe that you’ve won. I’m fairly sure I did.',
        day: 126,
        place: 'Ostermark',
        picture: 'tenth',
        color: 'colorFour',
        comments: [
          ['willa', 'You did.'],
          ['juniper', 'You absolutely did.'],
        ],
      },
    ],
  },

  'beans-4b': {
    name: 'Room 4b grows beans',
    about: 'Twenty-three scientists, aged nine, and four glass jars.',
    by: 'pip',
    categories: [school, science],
    cover: 'beanDay30',
    begins: 47,
    moments: [
      {
        title: 'Day 1: what we expect',
        text: 'We have planted four beans. We wrote down what will happen:\n- “It will grow.” (14 votes)\n- “It will grow when nobody looks.” (8 votes)\n- “It will be a tomato.” (Tobi)',
        picture: 'beanDay1',
      },
      {
        title: 'Day 9: three out of four',
        text: 'Jar three is thinking. Somebody sings to it during the break. We’re not telling the other scientists, because it isn’t scientific.',
        day: 8,
        picture: 'beanDay9',
      },
      {
        title: 'Day 30: results',
        text: 'Jar three caught up. It also has the only flower. The class has concluded that singing helps, and would like to do the whole thing again with tomatoes.',
        day: 29,
        picture: 'beanDay30',
        color: 'colorFive',
        comments: [['juniper', 'I have forty-eight tomato plants. Please take some.']],
      },
    ],
  },

  'lena-and-marek': {
    name: 'Lena & Marek, under the walnut trees',
    about: 'I was there to take the pictures. I also cried on the camera.',
    by: 'noor',
    categories: [wedding, photography],
    cover: 'lastDance',
    begins: 75,
    moments: [
      {
        title: 'Noon: the long table',
        text: 'Everybody brought a chair from home, so no two are alike. The flowers are from six gardens. The tablecloth is three bed sheets, and nobody will ever know.',
        place: 'Walnut Farm',
        picture: 'longTable',
      },
      {
        title: 'Four o’clock: the cake leans',
        text: 'Lena’s father drove it forty kilometres at walking pace. It leans a little, to the left, towards the band. It’s the best cake I have ever photographed.',
        place: 'Walnut Farm',
        picture: 'leaningCake',
        comments: [['otis', 'Cakes that lean taste better. It’s physics.']],
      },
      {
        title: 'Midnight: last dance',
        text: 'The band had packed up. Someone hummed the song, and then everyone did. I took one picture and put the camera down.',
        place: 'Walnut Farm',
        picture: 'lastDance',
        color: 'colorTwelve',
      },
    ],
  },

  'nine-winters': {
    name: 'The quilt that took nine winters',
    about: 'Every patch was a shirt, a curtain or a bad idea.',
    by: 'pip',
    categories: [art, family],
    cover: 'quilt',
    begins: 35,
    moments: [
      {
        title: 'What it’s made of',
        text: 'The red was my father’s shirt. The yellow hung in our first kitchen. The stripes are a pair of trousers that my brother denies.',
        picture: 'scraps',
      },
      {
        title: 'The last stitch',
        text: 'Nine winters. I had imagined trumpets. It was a Wednesday, the radio was on, and the thread was simply at its end.',
        day: 14,
        picture: 'quilt',
        comments: [['noor', 'I can hear the trumpets from here.']],
      },
      {
        title: 'Where it lives now',
        text: 'You’re supposed to keep quilts out of the sun. You’re also supposed to keep warm. We have decided.',
        day: 17,
        picture: 'onBed',
        color: 'colorEight',
      },
    ],
  },

  'small-cups': {
    name: 'Tea in small cups',
    about: 'Ten days in the old town of Zerafin, most of them sitting down.',
    by: 'willa',
    categories: [travel, food],
    cover: 'oldTown',
    begins: 190,
    moments: [
      {
        title: 'Getting lost, first attempt',
        text: 'My plan was to get lost. It took nine minutes. A woman on a balcony pointed left without being asked.',
        place: 'Zerafin',
        picture: 'oldTown',
      },
      {
        title: 'The floor of the post office',
        text: 'I came for stamps and stayed for the tiles. The clerk has worked here for thirty years and says that there’s one mistake in the pattern. He won’t tell anyone where.',
        day: 2,
        place: 'Zerafin',
        picture: 'tiles',
        comments: [['noor', 'Fourth row! No. Wait.']],
      },
      {
        title: 'How to drink it',
        text: 'The cup is small so that somebody has to fill it again. That, I was told, is the whole point of the cup.',
        day: 4,
        place: 'Zerafin',
        picture: 'smallCups',
        color: 'colorThirteen',
      },
      {
        title: 'Twelve bowls',
        text: 'I asked which one was the best. He put a pinch of the yellow into my palm, closed my hand around it and said: “Tomorrow it will still be there.” It was.',
        day: 8,
        place: 'Zerafin market',
        picture: 'spices',
      },
    ],
  },

  'window-birds': {
    name: 'Birds at the kitchen window',
    about: 'A list of visitors. Some of them pay in song.',
    by: 'juniper',
    categories: [nature, animals],
    cover: 'blueTit',
    begins: 56,
    moments: [
      {
        title: 'Blue tit',
        text: 'Weighs as much as a letter and behaves like the owner of the house.',
        picture: 'blueTit',
      },
      {
        title: 'Robin',
        text: 'Comes alone, at dawn, in any weather. I put out one raisin, and he takes it as if it had been his all along.',
        day: 7,
        picture: 'robin',
        comments: [['otis', 'Biscuit and I had the same agreement about my sandwich.']],
      },
      {
        title: 'Goldfinch',
        text: 'Only when the thistles are ripe. It’s why the thistles stay, whatever the neighbours say.',
        day: 23,
        picture: 'goldfinch',
      },
      {
        title: 'Bullfinch',
        text: 'First one in six years. I held my breath so long that I had to sit down.',
        day: 44,
        picture: 'bullfinch',
        color: 'colorOne',
      },
    ],
  },

  'dads-bicycle': {
    name: 'Dad’s old bicycle',
    about: 'It hung in the garage for twenty-two years. It’s coming down now.',
    by: 'bram',
    categories: [diy, family],
    cover: 'newPaint',
    begins: 52,
    moments: [
      {
        title: 'Down from the hook',
        text: 'The tyres crumbled in my hands. The bell still worked. I rang it, and my mother called from the kitchen: “You’re late!” Then it was quiet for a bit.',
        picture: 'rusty',
      },
      {
        title: 'Forty-one parts',
        text: 'I have put them on the table in the order in which they came off. At the end there were forty-one. When it’s all back together I expect thirty-nine.',
        day: 11,
        picture: 'tools',
      },
      {
        title: 'His colour',
        text: 'I found the old blue under the saddle clamp, where no sun had been, and had it mixed.\nMy mother rode it first. Twice around the square, no hands for about a second.',
        day: 38,
        place: 'Pellmouth',
        picture: 'newPaint',
        color: 'colorSix',
        comments: [
          ['willa', 'No hands!'],
          ['pip', 'I’m not crying, there’s chain oil in my eye.'],
        ],
      },
    ],
  },

  'one-good-thing': {
    name: 'One good thing a day',
    about: 'Some days you have to look under the sofa for it.',
    by: 'juniper',
    categories: [lifestyle],
    cover: 'coffee',
    begins: 5,
    weekday: 1,
    moments: [
      {
        title: 'Monday',
        text: 'The new man at the café has learned how to draw a heart. He showed it to everyone in the queue.',
        picture: 'coffee',
      },
      { title: 'Tuesday', text: 'Rain all day. Therefore: no reason to go anywhere.', day: 1, picture: 'rainyPane' },
      {
        title: 'Wednesday',
        text: 'The bus driver waited for me. He didn’t have to.',
        day: 2,
        color: 'colorThree',
        comments: [['pip', 'Bus drivers who wait should get a holiday of their own.']],
      },
      {
        title: 'Thursday',
        text: 'At the market they were packing up. “Take them all,” she said, “or I have to carry them home.”',
        day: 3,
        picture: 'marketFlowers',
      },
      {
        title: 'Friday',
        text: 'Looked up at the right moment.',
        day: 4,
        picture: 'balloons',
        comments: [['noor', 'This is my whole profession in five words.']],
      },
    ],
  },
};
