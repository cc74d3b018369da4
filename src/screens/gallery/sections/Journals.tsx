/*
 * Shows sample journals as cards in two sizes, then two of them as the bare picture. The samples
 * are made once, when the module loads, and both sizes draw the same list, so differences between
 * the shelves come from size and width alone.
 */
import lock from 'lucide-static/dist/esm/icons/lock.mjs';
import { View } from 'react-native';

import { Bound } from '../../../components/journals/Bound.tsx';
import { JournalCard, type Booked } from '../../../components/journals/JournalCard.tsx';
import { IMAGES } from '../../../theme/images.ts';
import type { BookSize } from '../../../theme/sheets/Book.ts';
import { State } from '../State.tsx';

/**
 * The cast is there because the type of the image does not promise a uri; an image without one
 * gives null.
 */
const photo = (IMAGES.create_story_ios as { uri?: string }).uri ?? null;
/**
 * Makes two journals for each style, in the order card, card-blank, cover, cover-blank, book,
 * book-blank. The ids are used as keys, hence the suffix.
 */
const journals: Booked[] = ['card', 'cover', 'book'].flatMap((coverStyle) => [
  { id: coverStyle, name: 'Summer in the Jura', coverStyle, signedImage: { mediumImage: photo } },
  { id: `${coverStyle}-blank`, name: 'Letters to Grandpa, and what he wrote back', coverStyle },
]);
const owner = { fullName: 'Willa Fernsby' };
const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 14 } as const;

/** Journals in their three bindings, with a photo and without. */
export function Journals() {
  // Each entry holds the caption, the size given to the card and the width of the box around it.
  const sizes: [string, BookSize, number][] = [
    ['In a grid', 'sm', 181],
    ['In a list', 'lg', 336],
  ];
  const shelf = sizes.map(([name, size, width]) => (
    <State key={size} name={name}>
      <View style={row}>
        {journals.map((journal) => (
          <View key={journal.id} style={{ width }}>
            <JournalCard
              journal={{ ...journal, narevoUser: owner }}
              size={size}
              badge={{ glyph: lock, label: 'Private' }}
              onPress={() => undefined}
            />
          </View>
        ))}
      </View>
    </State>
  ));
  // The first two journals are the card style with its photo and without.
  return (
    <>
      {shelf}
      <State name="The picture alone">
        <View style={row}>
          {journals.slice(0, 2).map((journal) => (
            <Bound key={journal.id} journal={journal} style={{ width: 140, height: 175 }} />
          ))}
        </View>
      </State>
    </>
  );
}
