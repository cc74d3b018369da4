import type { SampleJournal } from './journals.ts';

/** Journals to start from: every moment asks for one. */
export const sampleTemplates: Record<string, Omit<SampleJournal, 'by' | 'begins' | 'weekday'>> = {
  'template-first-year': {
    name: 'Baby’s first year',
    about: 'Small things, written down before they grow out of them.',
    categories: ['954b1c1f-0dd5-4eef-80dc-bf28b9765f31', 'narevocategory-11'],
    cover: 'babyBook',
    moments: [
      {
        title: 'The day you arrived',
        text: 'What time was it, what was the weather like, and who cried first?',
        picture: 'hello',
        color: 'colorSix',
      },
      { title: 'Your name', text: 'How did we find it? Which names did we argue about?', color: 'colorOne' },
      { title: 'The first smile', text: 'Who got it? Be honest if it was the lamp.', picture: 'lampSmile' },
      { title: 'The first spoonful', text: 'What was it, and where did it end up?' },
      {
        title: 'A day like any other',
        text: 'From waking up to falling asleep, hour by hour. You will want to remember exactly this.',
      },
      {
        title: 'One candle',
        text: 'Who came, what did you do with the cake, and what can you say by now?',
        picture: 'oneCandle',
      },
    ],
  },
  'template-travel': {
    name: 'Travel diary',
    about: 'For the journey itself, and not only for the sights.',
    categories: ['narevocategory-8'],
    cover: 'travelDiary',
    moments: [
      {
        title: 'Before we go',
        text: 'What are you looking forward to? What are you afraid to forget?\n- Tickets\n- Charger\n- A pen that works',
      },
      { title: 'Arriving', text: 'The first thing you smelled, heard and ate.', picture: 'firstBlue' },
      {
        title: 'The best table',
        text: 'Where was it, who sat there, and what would you order again?',
        picture: 'smallCups',
        color: 'colorTwo',
      },
      {
        title: 'Something went wrong',
        text: 'It always does. Write it down tonight: in a year it will be the best story.',
      },
      { title: 'Somebody we met', text: 'What was their name? What did they say?' },
      {
        title: 'The way home',
        text: 'What are you bringing back that doesn’t fit into a suitcase?',
        picture: 'bridge',
      },
    ],
  },
  'template-recipes': {
    name: 'Family recipes',
    about: 'The dishes that taste like home, and the people who made them.',
    categories: ['narevocategory-7', 'narevocategory-11'],
    cover: 'familyRecipes',
    moments: [
      {
        title: 'The dish everybody asks for',
        text: 'Who made it first? Write the recipe the way they would have said it.\n- Ingredients\n- What to do\n- What you must never do',
        picture: 'cherryPie',
      },
      { title: 'When somebody is ill', text: 'What comes to the bed on a tray?', picture: 'soup', color: 'colorTwo' },
      { title: 'Only on holidays', text: 'Why only then? Who is allowed to stir?' },
      { title: 'The great failure', text: 'Every family has one. What did it look like, and who ate it anyway?' },
    ],
  },
  'template-wedding': {
    name: 'Our wedding',
    about: 'A book that the guests write with you. Share it, and let everybody add a moment.',
    categories: ['5be525d8-dfdd-40d9-9e78-1682e8d5b738'],
    cover: 'weddingBook',
    moments: [
      { title: 'The question', text: 'Who asked, where, and how long did the answer take?' },
      { title: 'The morning', text: 'Who was calm? Who only looked calm?', picture: 'longTable' },
      { title: 'Yes', text: 'The sentence that you’ll remember.', color: 'colorOne' },
      {
        title: 'From our guests',
        text: 'Dear guests: add the picture that only you have taken.',
        picture: 'leaningCake',
      },
      { title: 'The last song', text: 'What was it, and who was still dancing?', picture: 'lastDance' },
    ],
  },
  'template-garden': {
    name: 'Garden year',
    about: 'What was sown, what came up, and what the snails thought of it.',
    categories: ['38f1a424-f4c6-4feb-a462-c946b141a4f7', '7d19b1bf-9a21-4597-88ef-dd194e478235'],
    cover: 'gardenYear',
    moments: [
      { title: 'The plan', text: 'Draw it and take a picture. You’ll laugh about it in autumn.', picture: 'plan' },
      {
        title: 'Sown today',
        text: 'Which kind, how deep, in which row?\n- Row 1:\n- Row 2:\n- Row 3:',
        picture: 'seedlings',
      },
      { title: 'First one!', text: 'The first flower, the first bean, the first bee.', color: 'colorFour' },
      { title: 'Too much of it', text: 'Who gets the rest?', picture: 'glut' },
      { title: 'Next year', text: 'What will you do again? What will you leave to the snails?' },
    ],
  },
  'template-gratitude': {
    name: 'One good thing a day',
    about: 'One line is enough. Some days it takes a while to find it.',
    categories: ['10f9fd17-9d68-4485-8af6-0af01354ac58'],
    cover: 'gratitude',
    moments: [
      {
        title: 'Today',
        text: 'What was good? It may be small. It may be soup.',
        picture: 'coffee',
        color: 'colorThree',
      },
      { title: 'Somebody', text: 'Who made your day a little easier? Do they know?' },
      { title: 'Outside', text: 'What did the sky do?', picture: 'balloons' },
      { title: 'A thing that works', text: 'The heating. Your left knee. The old radio. Write it down.' },
    ],
  },
  'template-pet': {
    name: 'Life with a pet',
    about: 'For everyone who has ever given up the good chair.',
    categories: ['5db0e05e-b07a-4eed-bbe3-05214ce9b78f'],
    cover: 'petLife',
    moments: [
      { title: 'The day we met', text: 'Who chose whom?', picture: 'biscuit' },
      { title: 'All your names', text: 'The real one, and all the others that you listen to when it’s dinner time.' },
      {
        title: 'At the vet’s',
        text: 'Weight, jabs, and how brave we both were.\n- Date:\n- Weight:\n- Next visit:',
        color: 'colorSix',
      },
      { title: 'Your favourite place', text: 'Take the picture quietly.', picture: 'asleep' },
    ],
  },
  'template-birthday': {
    name: 'The birthday book',
    about: 'Ask the same questions every year and keep the answers.',
    categories: ['97f25a49-fa36-4a11-8927-68aaed5b7b8c', 'narevocategory-11'],
    cover: 'birthdayBook',
    moments: [
      {
        title: 'Ten questions',
        text: '- How old are you?\n- How tall?\n- Best friend?\n- Favourite food?\n- Favourite word?\n- What makes you laugh?\n- What are you afraid of?\n- What can you do now that you couldn’t last year?\n- What will you be one day?\n- What shall we ask you next year?',
        color: 'colorOne',
      },
      { title: 'The cake', text: 'How many candles, and how many tries?', picture: 'oneCandle' },
      { title: 'From everybody who was there', text: 'One sentence from each guest. Grown-ups too.' },
    ],
  },
  'template-new-home': {
    name: 'A new home',
    about: 'From the first key to the first supper, with the measurements you’ll need again.',
    categories: ['b639a086-3909-4fdf-b726-802bc7ac81a3', 'narevocategory-11'],
    cover: 'newHome',
    moments: [
      { title: 'Empty', text: 'Take a picture of every room before the boxes come.', picture: 'attic' },
      {
        title: 'Numbers',
        text: '- Window in the kitchen:\n- The wall where the shelf will go:\n- Colour of the hall:\n- Electrician:',
        color: 'colorTen',
      },
      {
        title: 'What we found',
        text: 'Under the floor, behind the wallpaper, in the last drawer.',
        picture: 'wallpaper',
      },
      { title: 'First supper', text: 'On what, out of what, and with whom?', picture: 'doorTable' },
    ],
  },
  'template-twelve-weeks': {
    name: 'Twelve weeks, one goal',
    about: 'A page for every week: what worked, what didn’t, what comes next.',
    categories: ['825f5e4f-9cd2-45d5-a0ca-bc7246e10c3a'],
    cover: 'twelveWeeks',
    moments: [
      {
        title: 'Where I want to be',
        text: 'One sentence. How will you know that you’ve arrived?',
        color: 'colorThree',
      },
      { title: 'Week 1', text: '- What I did:\n- What was hard:\n- One thing for next week:', picture: 'firstRun' },
      { title: 'Half-time', text: 'Read the first page again. Is it still the right goal? You may change it.' },
      { title: 'Week 12', text: 'Look back. Who would you like to tell?', picture: 'tenth' },
    ],
  },
  'template-grandparents': {
    name: 'Questions for your grandparents',
    about: 'Make tea, press record, and let them talk.',
    categories: ['narevocategory-11'],
    cover: 'grandparents',
    moments: [
      {
        title: 'The house where you grew up',
        text: 'How many people slept in your room? What could you see from the window?',
        color: 'colorTen',
      },
      { title: 'School', text: 'Who sat next to you? What did you get into trouble for?' },
      { title: 'How you met', text: 'Ask both of them, but not at the same time.', picture: 'marketFlowers' },
      {
        title: 'A dish',
        text: 'Cook it together, and write down the amounts while nobody is looking.',
        picture: 'plumDumplings',
      },
      { title: 'What you would like us to remember', text: 'Leave a long pause after this one.' },
    ],
  },
  'template-school-year': {
    name: 'A school year',
    about: 'First day, last day, and the best stories from the playground.',
    categories: ['07039243-1f67-4148-99c4-5fe000df5544', 'narevocategory-11'],
    cover: 'schoolYear',
    moments: [
      { title: 'First day', text: 'A picture at the door. New shoes?', color: 'colorSeven' },
      { title: 'My class', text: 'Who sits where, and who is the funniest?' },
      { title: 'I made this', text: 'Take a picture of it before it falls apart.', picture: 'beanDay9' },
      { title: 'Last day', text: 'The same door, the same place. Compare the shoes.', picture: 'beanDay30' },
    ],
  },
};
