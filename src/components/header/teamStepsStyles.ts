import { FONTS } from '../../theme/fonts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** How a team is set up, in pictures and words. */
export const TeamSteps = sheet(({ theme }) => {
  return {
    panel: { padding: 20, gap: 24 },
    title: { color: theme.title, fontFamily: FONTS.fontBold, fontSize: getFontSize(18), textAlign: 'center' },
    steps: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 24 },
    step: { width: '50%', alignItems: 'center', gap: 10, paddingHorizontal: 8 },
    picture: { width: 120, height: 90 },
    text: { color: theme.text, fontFamily: FONTS.fontMedium, fontSize: getFontSize(15), textAlign: 'center' },
  };
});
