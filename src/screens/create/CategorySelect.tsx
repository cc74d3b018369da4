/*
 * Keeps a list of chosen ids while the page is open and gives it back as whole categories when
 * done. Leaving by any way but the button hands nothing over.
 */
import { useState } from 'react';

import { goBack } from '../../components/header/BackButton.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { Categories } from './Questions.tsx';

/** Lets somebody choose up to two categories, and hands them to the page that asked. */
export default function CategorySelect() {
  const { categories, selectedCategory = [], handleCategory } = useParams('CategorySelect');
  const texts = useStrings();
  // Read once, on the first render; later changes of the parameter don't touch the choice.
  const [chosen, setChosen] = useState<readonly string[]>(() => selectedCategory.map(({ id }) => id));
  const done = () => {
    // Keeps the order of choosing. An id that isn't among `categories` becomes an empty list,
    // which `flatMap` drops: `['b', 'x']` with only `b` known gives one category.
    handleCategory(chosen.flatMap((id) => categories.find((category) => category.id === id) ?? []));
    goBack();
  };
  return (
    <Screen scrolls title={texts.selectCategory} end={<TextButton title={texts.done} onPress={done} />}>
      <Categories categories={categories} chosen={chosen} onChoose={setChosen} />
    </Screen>
  );
}
