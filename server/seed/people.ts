/*
 * Holds the authors of the samples; seedSamples turns each entry into a user record, and the keys
 * are what journals, comments and likes refer to.
 */
import type { PictureName } from '../art/pictures/index.ts';

interface SamplePerson {
  name: string;
  about: string;
  /**
   * Becomes the profile picture through sampleFile, so it has to be a picture that can be drawn.
   */
  picture: PictureName;
}

/** Invented people who write the sample journals. Their records have no account: nobody can sign in as one of them. */
export const samplePeople = {
  willa: { name: 'Willa Fernsby', about: 'Takes the slow train whenever there is one.', picture: 'willa' },
  otis: { name: 'Otis Marrowgate', about: 'Cooks for four, eats for two. Lives with Biscuit.', picture: 'otis' },
  juniper: { name: 'Juniper Vale', about: 'Ten metres of garden and a bird feeder.', picture: 'juniper' },
  bram: { name: 'Bram Tidewell', about: 'Father of Ada, owner of a crooked house.', picture: 'bram' },
  noor: { name: 'Noor Lanternby', about: 'Photographer by day, and by night as well.', picture: 'noor' },
  pip: { name: 'Pip Quillfeather', about: 'Teaches room 4b. Learns the piano.', picture: 'pip' },
  studio: { name: 'Narevo Templates', about: 'Journals to start from. Take one and make it yours.', picture: 'studio' },
} as const satisfies Record<string, SamplePerson>;

/**
 * The exact keys, which survive because the table is checked with satisfies and not annotated as a
 * Record.
 */
export type SamplePersonId = keyof typeof samplePeople;
