import { useRef, useState, type RefObject } from 'react';

import { changeManyMoments } from '../../api/manyMoments.ts';
import { fromAPIProduction } from '../../cloud/records.ts';
import { refreshLists } from '../../cloud/refresh.ts';
import { useMomentColours } from '../../components/colours/useMomentColours.ts';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { Strings } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { getColorEnumfromIndex } from '../../theme/pickers.ts';

/** The colour that a moment gets, by its slot; none is the usual background. */
type ColourOf = () => string | null;

/** Gives every moment of a journal its colour. */
async function changeBackgrounds(storybookId: string, colourOf: ColourOf): Promise<void> {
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

export interface Backgrounds {
  /** Asks which background the moments of the journal are to have. */
  choose: () => Promise<void>;
  /** They are getting it. */
  painting: boolean;
  palette: RefObject<SheetHandle | null>;
  colours: readonly string[];
  /** Gives all of them the colour at this place of the palette. */
  pick: (place: number) => void;
}

export function useBackgrounds(storybookId: string): Backgrounds {
  const colours = useMomentColours();
  const palette = useRef<SheetHandle>(null);
  const [painting, setPainting] = useState(false);
  const paint = (colourOf: ColourOf) => {
    setPainting(true);
    return changeBackgrounds(storybookId, colourOf).finally(() => setPainting(false));
  };
  const choose = async () => {
    const random = () => getColorEnumfromIndex(Math.floor(Math.random() * colours.length));
    const go = await chooseAction<() => unknown>({
      title: Strings.selectOption,
      actions: [
        { text: Strings.defaultBackground, value: () => paint(() => null) },
        ...(colours.length
          ? [
              { text: Strings.randomBackground, value: () => paint(random) },
              { text: Strings.chooseBackground, value: () => palette.current?.show() },
            ]
          : []),
      ],
    });
    await go?.();
  };
  return { choose, painting, palette, colours, pick: (place) => void paint(() => getColorEnumfromIndex(place)) };
}
