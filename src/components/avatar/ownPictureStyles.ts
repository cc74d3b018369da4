/*
 * Lays a touch area over the whole picture and a round badge in its lower end corner, edged in the
 * page's colour to set it off from the picture.
 */
import { COLORS } from '../../theme/colors.ts';
import { centred, RADIUS } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';

export const OwnPictureStyles = sheet(({ theme }) => ({
  touchable: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, borderRadius: RADIUS.round },
  badge: {
    ...centred,
    position: 'absolute',
    end: 0,
    bottom: 0,
    width: 36,
    height: 36,
    borderRadius: 18,
    borderWidth: 2,
    borderColor: theme.page,
    backgroundColor: COLORS.primaryColor,
  },
  icon: { width: 18, height: 18 },
}));
