import { COLORS } from '../colors.ts';
import { sheet } from '../sheet.ts';

/** The page of one's own journals. */
export const MyStories = sheet(() => ({ pageContainer: { flex: 1 } }));

/** The card in place of a journal list that is empty. */
export const NoJournals = sheet(
  ({ dark }) => ({
    mainContainer: {
      marginTop: '50%',
      marginHorizontal: 16,
      borderWidth: 1.5,
      borderStyle: 'dashed',
      borderColor: dark ? COLORS.gray12 : COLORS.gray9,
      borderRadius: 8,
    },
  }),
  {
    tablet: ({ height }) => ({ mainContainer: { marginHorizontal: 85, marginTop: height * 0.3 } }),
    largeTablet: () => ({ mainContainer: { marginHorizontal: 120, marginTop: '20%' } }),
  },
);
