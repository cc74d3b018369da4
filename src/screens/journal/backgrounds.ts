import { fromAPIProduction } from '../../api/documents.ts';
import { changeManyMoments } from '../../api/manyMoments.ts';
import { refreshLists } from '../../api/refresh.ts';
import { chooseAction } from '../../components/alerts/questions.ts';
import { showFailure } from '../../components/alerts/showFailure.ts';
import { Strings } from '../../i18n/index.ts';
import { ConfigContext } from '../../state/config.ts';

/** The colour that a moment gets, by its slot; none is the usual background. */
export type ColourOf = () => string | null;

const any = <Value>(all: readonly Value[]): Value => all[Math.floor(Math.random() * all.length)]!;

/** Asks which background the moments of a journal are to have. */
export async function chooseBackground(): Promise<ColourOf | undefined> {
  const slots = Object.keys(ConfigContext.get().configApi?.momentColors ?? {});
  const random = { text: Strings.randomBackground, value: () => any(slots) };
  return chooseAction<ColourOf>({
    title: Strings.selectOption,
    actions: [{ text: Strings.defaultBackground, value: () => null }, ...(slots.length ? [random] : [])],
  });
}

/** Gives every moment of a journal its colour. */
export async function changeBackgrounds(storybookId: string, colourOf: ColourOf): Promise<void> {
  const moments = await fromAPIProduction('momentPlaces', { storybookId });
  if (!moments) return showFailure('offline');
  const changes = moments.data.flatMap(({ id, colorTheme: before }) => {
    const colorTheme = colourOf();
    return colorTheme === before ? [] : [{ id, colorTheme }];
  });
  const changed = await changeManyMoments(changes);
  refreshLists();
  if (!changed.success) showFailure(changed.error);
}
