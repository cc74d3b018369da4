/*
 * Holds the catalogue of e-book designs as plain data, grouped by category, with types that check
 * the entries. The painters in app.ts walk through it twice and make two pictures per theme: a
 * cover, built from the theme's colours and its chosen picture, and a blurred backdrop from that
 * same picture. Adding a theme here is therefore enough to have both painted, under names made
 * from its id.
 */
import type { PatternName } from './patterns.ts';
import type { PictureName } from './pictures/index.ts';

/** The designs in which a journal becomes an e-book, by category. */

interface Category {
  /**
   * Differs for each category below. It takes no part in the names of the painted files, which
   * come from the theme's id alone.
   */
  id: string;
  title: string;
  about: string;
  /** Children choose from these. */
  forChildren?: true;
  /**
   * The painters flatten the categories away, so moving a theme to another category keeps its file
   * names and changes only its place in the list.
   */
  themes: Theme[];
}

/**
 * Of these members the cover drawing reads paper, ink, accent, cover and round. The others do not
 * reach it, so changing the headings or the pattern, say, leaves the cover's layout and colours
 * alone.
 */
export interface Theme {
  /**
   * Becomes part of two file names, as 'linen' gives ebooks/linen.webp and ebooks/linen-back.webp,
   * and ebookCover() and ebookBack() build addresses from it. It has to be unique across all
   * categories, not just within its own, and fit into a path unescaped; the entries keep to lower
   * case, digits and hyphens.
   */
  id: string;
  name: string;
  /** What the drawn cover shows. */
  cover: PictureName;
  /** Price in stars; without one the theme is free. */
  stars?: number;
  /**
   * Like the other flags it is either true or absent, so false does not type-check. No theme below
   * sets it.
   */
  upcoming?: true;
  /**
   * Set on one theme in each category except the playful one, which has none. The type does not
   * enforce such a number.
   */
  featured?: true;
  /**
   * Has to be '#rrggbb', like ink, because the cover mixes the two for the strip along its left
   * edge. It may be darker than the ink: Evening Ink and Winter Lights are light on dark, and no
   * code should take paper for the lighter one.
   */
  paper: string;
  /**
   * The strip takes 16% of it. For Linen that turns '#FBF8F2' into the darker '#dad7d1', while for
   * Evening Ink '#15202B' becomes the lighter '#394149', so the strip stands out either way. The
   * bars on the cover that stand for lines of text use it unmixed.
   */
  ink: string;
  /**
   * Goes unmixed into the short line and the dot at the foot of the cover.
   */
  accent: string;
  headings: 'serif' | 'sans' | 'rounded' | 'fine';
  /** Width and height of a page in millimetres, where it is no pocket book. */
  page?: readonly [number, number];
  /** Largest number of pictures on a page. */
  pictures: number;
  /** The cover's picture is round, and no longer a square. */
  round?: true;
  /** Pictures are glued in like paper prints, with notes by hand. */
  prints?: true;
  /** What is drawn on the paper inside the covers. */
  pattern: PatternName;
  /** The journal that its sample shows. */
  sample: string;
  /**
   * Lower-case words divided by spaces. They add what the name leaves out, and no entry repeats a
   * word of its own theme's name.
   */
  search: string;
}

/**
 * The annotation checks covers and patterns against the names that exist, so a misspelt one does
 * not compile. Where a page size is given it has the proportions 3 to 4, as 150 by 200 or 138 by
 * 184, the same as the drawn cover of 900 by 1200; another ratio would no longer match that cover.
 */
export const ebookCategories: readonly Category[] = [
  {
    id: 'classic',
    title: 'Classic',
    about: 'Quiet pages that leave the word to your words and pictures',
    themes: [
      {
        id: 'linen',
        name: 'Linen',
        cover: 'gratitude',
        paper: '#FBF8F2',
        ink: '#2F2A24',
        accent: '#8A6A3F',
        headings: 'serif',
        pictures: 2,
        round: true,
        pattern: 'sprigs',
        sample: 'one-good-thing',
        search: 'plain simple cream',
        featured: true,
      },
      {
        id: 'gallery',
        name: 'Gallery',
        cover: 'steps',
        paper: '#FFFFFF',
        ink: '#1C1C1C',
        accent: '#5A5A5A',
        headings: 'sans',
        page: [150, 200],
        pictures: 1,
        pattern: 'grid',
        sample: 'one-tree',
        search: 'white photo album large',
      },
      {
        id: 'evening-ink',
        name: 'Evening Ink',
        cover: 'moonrise',
        stars: 5,
        paper: '#15202B',
        ink: '#F3EFE6',
        accent: '#E0B15E',
        headings: 'fine',
        pictures: 2,
        round: true,
        pattern: 'stars',
        sample: 'night-log',
        search: 'dark night gold',
      },
    ],
  },
  {
    id: 'family',
    title: 'Family',
    about: 'Warm colours for the years that go by so fast',
    forChildren: true,
    themes: [
      {
        id: 'kitchen-table',
        name: 'Kitchen Table',
        cover: 'cherryPie',
        paper: '#FFF6EC',
        ink: '#3B2A20',
        accent: '#C2562D',
        headings: 'rounded',
        pictures: 3,
        round: true,
        prints: true,
        pattern: 'checks',
        sample: 'recipe-tin',
        search: 'home recipes everyday',
        featured: true,
      },
      {
        id: 'first-year',
        name: 'First Year',
        cover: 'babyBook',
        stars: 5,
        paper: '#F2F8F5',
        ink: '#24403A',
        accent: '#2F7D6B',
        headings: 'rounded',
        pictures: 2,
        prints: true,
        pattern: 'moons',
        sample: 'ada-month-by-month',
        search: 'baby newborn milestones',
      },
      {
        id: 'grandparents',
        name: 'Sunday at Grandma’s',
        cover: 'marketFlowers',
        stars: 8,
        paper: '#F9F0F1',
        ink: '#44272C',
        accent: '#A54656',
        headings: 'fine',
        pictures: 2,
        pattern: 'blossoms',
        sample: 'sunday-bread',
        search: 'memories heritage generations',
      },
    ],
  },
  {
    id: 'travel',
    title: 'Travel',
    about: 'Maps, tickets and long horizons',
    themes: [
      {
        id: 'slow-train',
        name: 'Slow Train',
        cover: 'bridge',
        paper: '#F3F1E7',
        ink: '#23332F',
        accent: '#2C6E63',
        headings: 'sans',
        pictures: 3,
        pattern: 'rails',
        sample: 'night-train',
        search: 'journey trip rail',
      },
      {
        id: 'salt-and-wind',
        name: 'Salt & Wind',
        cover: 'firstBlue',
        stars: 8,
        paper: '#EFF6F9',
        ink: '#16323F',
        accent: '#0B6E8F',
        headings: 'serif',
        pictures: 2,
        round: true,
        pattern: 'waves',
        sample: 'lighthouse-week',
        search: 'sea beach holiday coast',
        featured: true,
      },
      {
        id: 'high-trail',
        name: 'High Trail',
        cover: 'twelveWeeks',
        stars: 8,
        paper: '#F4F2EC',
        ink: '#2B3324',
        accent: '#5E7339',
        headings: 'sans',
        pictures: 2,
        pattern: 'pines',
        sample: 'hut-to-hut',
        search: 'mountains hiking nature',
      },
    ],
  },
  {
    id: 'celebrations',
    title: 'Celebrations',
    about: 'For weddings, birthdays and every other reason to dance',
    themes: [
      {
        id: 'confetti',
        name: 'Confetti',
        cover: 'oneCandle',
        stars: 5,
        paper: '#FFFDF6',
        ink: '#33264A',
        accent: '#8A4FC0',
        headings: 'rounded',
        pictures: 3,
        prints: true,
        pattern: 'confetti',
        sample: 'piano-at-52',
        search: 'birthday party',
        featured: true,
      },
      {
        id: 'white-roses',
        name: 'White Roses',
        cover: 'weddingBook',
        stars: 12,
        paper: '#FDFBFA',
        ink: '#3A3330',
        accent: '#9A6B5E',
        headings: 'fine',
        page: [138, 184],
        pictures: 1,
        round: true,
        pattern: 'roses',
        sample: 'lena-and-marek',
        search: 'wedding anniversary love',
      },
      {
        id: 'winter-lights',
        name: 'Winter Lights',
        cover: 'winterTree',
        stars: 8,
        paper: '#122B2A',
        ink: '#F5F0E1',
        accent: '#E5A84B',
        headings: 'serif',
        page: [138, 184],
        pictures: 2,
        pattern: 'snow',
        sample: 'nine-winters',
        search: 'holidays festival season',
      },
    ],
  },
  {
    id: 'playful',
    title: 'Playful',
    about: 'Big letters and bright shapes for young writers',
    forChildren: true,
    themes: [
      {
        id: 'paper-rockets',
        name: 'Paper Rockets',
        cover: 'saturn',
        paper: '#EEF3FF',
        ink: '#1E2A52',
        accent: '#3D5BD0',
        headings: 'rounded',
        pictures: 2,
        round: true,
        prints: true,
        pattern: 'planets',
        sample: 'beans-4b',
        search: 'kids school space',
      },
      {
        id: 'wild-garden',
        name: 'Wild Garden',
        cover: 'gardenYear',
        paper: '#F3F9E9',
        ink: '#27371A',
        accent: '#55801F',
        headings: 'rounded',
        pictures: 2,
        prints: true,
        pattern: 'leaves',
        sample: 'plot-27',
        search: 'kids animals plants',
      },
    ],
  },
];
