/*
 * Turns the tables of sample people, journals and templates into database records. seedSamples
 * first collects the rows of all journals in memory, where add derives each id and time from the
 * journal's id and its beginning, and then writes people, picture names, the studio's role and the
 * collected rows, in that order. Nothing here reads the clock: all times are counted from the now
 * that is passed in. Pictures are only named here, not drawn.
 */
import { height, width } from '../art/brush.ts';
import { pictures, type PictureName } from '../art/pictures/index.ts';
import type { Querier } from '../db/index.ts';
import { sampleJournals, type SampleJournal } from './journals.ts';
import { moreTemplates } from './moreTemplates.ts';
import { sampleFile } from './names.ts';
import { samplePeople, type SamplePersonId } from './people.ts';
import { insert, recordAt, type Row } from './rows.ts';
import { sampleTemplates } from './templates.ts';

const day = 86_400_000;
const hour = day / 24;

/** The first ones are those that visitors see first. */
export const allTemplates = { ...sampleTemplates, ...moreTemplates };

/** Covers and faces: what the first lists show. */
export const firstSeen = () =>
  [...Object.values(sampleTemplates), ...Object.values(sampleJournals)]
    .map(({ cover }) => sampleFile(cover))
    .concat(Object.values(samplePeople).map(({ picture }) => sampleFile(picture)));

/** What people choose, in turn. */
const bindings = ['card', 'cover', 'card', 'book'];
/**
 * Three of the six are a plain like, so that one comes up every second turn.
 */
const reactions = ['like', 'love', 'like', 'wow', 'like', 'haha'];
/**
 * Wraps around at the end of the list: turn 7 of the six reactions is the one at index 1, love.
 * The turn must be a whole number from 0 up.
 */
const inTurn = (list: readonly string[], turn: number) => list[turn % list.length];

/**
 * User records and everything that names an author must go through this, or the two would no
 * longer match.
 */
const personId = (id: SamplePersonId) => `sample-${id}`;

/** The rich text of the lines: paragraphs, and lists of those that begin with a dash. */
export function richText(lines: string): string {
  // The ampersand has to go first; otherwise the one in a fresh &lt; would be escaped again.
  const escaped = lines.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  // Each dash line gets a list of its own, and removing each closing tag that meets an opening one
  // joins neighbours into one list. The lines themselves cannot contain those tags, as their < is
  // already escaped.
  return escaped
    .split('\n')
    .map((line) => (line.startsWith('- ') ? `<ul><li>${line.slice(2)}</li></ul>` : `<p>${line}</p>`))
    .join('')
    .replaceAll('</ul><ul>', '');
}

/** The journal's first morning, so that its last moment lies in the past. */
export function beginning(
  { begins, weekday, moments }: Pick<SampleJournal, 'begins' | 'weekday' | 'moments'>,
  now: Date,
): Date {
  const first = new Date(now.getTime() - (typeof begins === 'number' ? begins : 0) * day);
  first.setUTCHours(8, 0, 0, 0);
  // A text such as 03-08 is a month and a day without a year. The latest year is taken in which
  // the last moment, with one day to spare for the hours added to it, is over by now. A number of
  // days is not checked like this, so it has to be larger than the latest day of the moments.
  if (typeof begins === 'string') {
    const [month = 1, date = 1] = begins.split('-').map(Number);
    first.setUTCMonth(month - 1, date);
    const last = Math.max(...moments.map((moment) => moment.day ?? 0)) + 1;
    while (first.getTime() + last * day > now.getTime()) first.setUTCFullYear(first.getUTCFullYear() - 1);
  }
  // Goes back to the wanted weekday, 0 being Sunday, and never forward, which could lead into the
  // future. From Tuesday 5 March 2030 to a Sunday: (2 - 0 + 7) % 7 = 2 days back, to 3 March. The
  // 7 keeps the remainder from being negative.
  if (weekday !== undefined) first.setUTCDate(first.getUTCDate() - ((first.getUTCDay() - weekday + 7) % 7));
  return first;
}

/** Journals and templates to read on a new server, by invented people. */
export async function seedSamples(tx: Querier, now: Date): Promise<void> {
  // The keys are the record names that insert gets at the end, and their order is the order of
  // writing.
  const rows = {
    NarevoStorybook: [] as Row[],
    NarevoStorybookcategory: [] as Row[],
    NarevoMoment: [] as Row[],
    MomentMedia: [] as Row[],
    NarevoComment: [] as Row[],
    NarevoLike: [] as Row[],
  };
  const people = Object.keys(samplePeople) as SamplePersonId[];
  const readers = people.filter((id) => id !== 'studio');

  // A like belongs to a moment or to a journal, and the other id is then a dash. The id joins the
  // target and the person, so a second like of the same pair would have the same id.
  const like = (by: SamplePersonId, time: Date, momentId: string, storybookId: string, turn = 0) =>
    rows.NarevoLike.push(
      recordAt(time, {
        id: `${momentId === '-' ? storybookId : momentId}-${by}`,
        _author: personId(by),
        userId: personId(by),
        momentId,
        storybookId,
        likeType: 'like',
        reaction: inTurn(reactions, turn),
        astate: 1,
      }),
    );

  const add = (id: string, journal: SampleJournal, astate: 'public' | 'public-template') => {
    const author = { _author: personId(journal.by), userId: personId(journal.by) };
    const began = beginning(journal, now);
    rows.NarevoStorybook.push(
      recordAt(began, {
        id,
        ...author,
        name: journal.name,
        description: journal.about,
        filename: sampleFile(journal.cover),
        astate,
        isPublic: astate === 'public',
        deleteFlag: false,
        commenting: 'true',
        coverStyle: astate === 'public' ? inTurn(bindings, rows.NarevoStorybook.length) : 'card',
        arrangement: '',
        aviews: 0,
        numberActiveMoments: 0,
      }),
    );
    for (const categoryId of journal.categories)
      rows.NarevoStorybookcategory.push(
        recordAt(began, { id: `${id}-${categoryId}`, _author: author._author, categoryId, storybookId: id }),
      );
    journal.moments.forEach((moment, index) => {
      // The index adds an hour per moment, so moments of one day keep their order: the third one
      // on day 5 is at 10 o'clock, and its first comment two hours later.
      const time = new Date(began.getTime() + (moment.day ?? 0) * day + index * hour);
      const momentId = `${id}-${index + 1}`;
      rows.NarevoMoment.push(
        recordAt(time, {
          id: momentId,
          ...author,
          storybookId: id,
          title: moment.title,
          description: richText(moment.text),
          location: moment.place ?? null,
          date: time.toISOString(),
          published: true,
          position: index,
          colorTheme: moment.color ?? null,
        }),
      );
      if (moment.picture)
        rows.MomentMedia.push(
          recordAt(time, {
            id: `${momentId}-picture`,
            _author: author._author,
            momentId,
            mediatype: 'image',
            filename: sampleFile(moment.picture),
          }),
        );
      moment.comments?.forEach(([by, text], place) => {
        const said = new Date(time.getTime() + (place + 2) * hour);
        rows.NarevoComment.push(
          recordAt(said, {
            id: `${momentId}-comment-${place + 1}`,
            _author: personId(by),
            userId: personId(by),
            momentId,
            acomment: text,
            submitDate: said.toISOString(),
            isRemoved: false,
          }),
        );
        // Whoever comments on somebody else's moment also likes it, at the same time.
        if (by !== journal.by) like(by, said, momentId, '-');
      });
    });
    // A few of the others like each journal, not always the same ones.
    const order = [...id].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
    // Leaves out two of the six readers, and the author. With a sum of 301, (301 + index) % 3 is 0
    // for 2 and 5, so juniper and pip do not like it. The sum comes from the id, so the choice is
    // the same at each seeding.
    if (astate === 'public')
      readers
        .filter((by, index) => by !== journal.by && (order + index) % 3 !== 0)
        .forEach((by, index) => like(by, new Date(began.getTime() + (index + 1) * hour), '-', id, order + index));
  };

  const templates = Object.entries(allTemplates);
  for (const [id, journal] of Object.entries(sampleJournals)) add(`sample-${id}`, journal, 'public');
  // Each template is a day older than the one before it, so sorting by creation, newest first,
  // gives the order of allTemplates.
  templates.forEach(([id, template], index) =>
    add(id, { ...template, by: 'studio', begins: index + 1 }, 'public-template'),
  );

  await insert(
    tx,
    'NarevoUser',
    people.map((id) => {
      const { name, about, picture } = samplePeople[id];
      return recordAt(new Date(now.getTime() - 400 * day), {
        id: personId(id),
        _author: personId(id),
        // Nobody can write to them.
        username: 'non-congnito-user',
        fullName: name,
        aboutMe: about,
        profilePic: sampleFile(picture),
        isActive: true,
        isVerified: false,
        isDeleted: false,
        acccountType: 'normal',
        languageCodeId: 'en-us',
      });
    }),
  );
  // Nobody else may store something under the names of pictures that are still to be drawn.
  await tx.query(
    `insert into "MediaFile" ("name", "width", "height") select unnest($1::text[]), ${width}, ${height} on conflict do nothing`,
    [Object.keys(pictures).map((name) => sampleFile(name as PictureName))],
  );
  await insert(tx, 'NarevoUserConfig', [
    recordAt(now, { id: personId('studio'), userId: personId('studio'), userRole: 'template_creator' }),
  ]);
  // One statement for each record; insert returns at once when a list is empty.
  for (const [record, made] of Object.entries(rows)) await insert(tx, record as keyof typeof rows, made);
}
