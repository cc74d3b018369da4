import { readStars } from '../../api/stars.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { goTo } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';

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
