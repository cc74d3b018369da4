import { COLORS } from '../colors.ts';
import { sheet } from '../sheet.ts';
import { getIconSize } from '../sizes.ts';

const SIDE = 60;

/** An open journal's page with the round buttons that float over it. */
export const StoryDetail = sheet(({ height, dark }) => ({
  container: { flex: 1, ...(dark && { backgroundColor: COLORS.darkModeBgColor }) },
  floatingBtnContainer: { position: 'absolute', end: 20, width: SIDE, height: SIDE, borderRadius: 50 },
  bottom: { bottom: height * 0.05 },
  bottom2: { bottom: SIDE + height * 0.025 + 20 },
  addIcon: { backgroundColor: COLORS.primaryColor },
  shareIcon: { backgroundColor: COLORS.primaryColor },
  floatingBtnAddImageStyle: getIconSize(27),
  floatingBtnShareImageStyle: getIconSize(25),
  touchableContainer: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
}));
