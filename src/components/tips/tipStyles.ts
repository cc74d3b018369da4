import { RADIUS, SPACE } from '../../theme/layout.ts';
import { sheet, type Look } from '../../theme/sheet.ts';

/** What the words and buttons take of a sheet that is 85 % as high as the window. */
const WORDS = 290;

/** The pictures are 19 wide and 26 high. */
const pictureSize = ({ width, height }: Look, share: number) => {
  const high = Math.round(Math.min(height * share, height * 0.85 - WORDS, (width * 0.9 * 26) / 19));
  return { height: high, width: Math.round((high * 19) / 26) };
};

/** The editing tips: a moving picture, and the words to it. */
export const Tips = sheet(
  (look) => ({
    page: { paddingBottom: SPACE.l },
    picture: {
      ...pictureSize(look, 0.58),
      alignSelf: 'center',
      borderRadius: RADIUS.panel,
      borderWidth: 1,
      borderColor: look.theme.line,
    },
    words: { gap: SPACE.s, paddingHorizontal: SPACE.edge, paddingTop: SPACE.l },
    heading: { ...look.words.title, textAlign: 'center' },
    hint: { ...look.words.text, textAlign: 'center' },
    button: { width: '100%', maxWidth: 360, alignSelf: 'center' },
    never: { alignSelf: 'center', minHeight: 44, justifyContent: 'center', paddingHorizontal: SPACE.l },
    neverText: { ...look.words.note },
  }),
  { tablet: (look) => ({ picture: pictureSize(look, 0.61) }) },
);
