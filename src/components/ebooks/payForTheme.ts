import { buyTheme, type Theme } from '../../api/ebooks.ts';
import { readStars } from '../../api/stars.ts';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';

/** Whether the server can be reached; says so if not. */
export function isOnline(): boolean {
  const online = MainContext.get().netState !== false;
  if (!online)
    showToast({
      type: 'success',
      position: 'bottom',
      text1: Strings.offlineMode,
      text2: Strings.checkYourConnection,
      visibilityTime: 2500,
    });
  return online;
}

/** Tells that there are too few stars, and how one gets more. */
async function tellTooFew(): Promise<void> {
  const learn = await alert<boolean>({
    title: Strings.insuffStarsTitle,
    message: Strings.insufficientStarsNote,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.learnMore, value: true },
    ],
    cancelable: true,
  });
  if (learn) goTo('RewardsTab');
}

/** Whether the person has so many stars; tells them if not. What this device knows may be old. */
export async function hasStars(price: number): Promise<boolean> {
  const short = () => MainContext.get().rewardBalance < price;
  if (short()) await readStars().catch(() => undefined);
  if (short()) await tellTooFew();
  return !short();
}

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
