import { buyTheme, type Theme } from '../../api/ebooks.ts';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { alert } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { MainContext } from '../../state/main.ts';
import { hasStars } from '../stars/hasStars.ts';

interface Words {
  title: string;
  message: string;
  button: string;
}

/** Asks whether a design is worth its stars, and pays. Gives whether the person has it now. */
export async function payForTheme(theme: Pick<Theme, 'id' | 'starsRequiredToRedeem'>, words?: Words): Promise<boolean> {
  if (!isOnline()) return false;
  const price = theme.starsRequiredToRedeem ?? 0;
  if (!(await hasStars(price))) return false;
  const { rewardBalance } = MainContext.get();
  const agreed = await alert<boolean>({
    title: words?.title ?? fillText(Strings.availableFreeStars, { available_stars: rewardBalance }),
    message: words?.message ?? fillText(Strings.redeemStars, { required_stars: price }),
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: words?.button ?? Strings.ok, value: true },
    ],
    cancelable: true,
  });
  if (!agreed) return false;
  const bought = await buyTheme(theme);
  if (!bought.success) showFailure(bought.error);
  return bought.success;
}
