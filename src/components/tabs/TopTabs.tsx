import { useIsFocused } from '@react-navigation/native';
import { Image } from 'expo-image';
import { use, useEffect, useState, type ComponentType } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { ShownContext } from '../../api/fresh.ts';
import { endMove, movePage } from '../../device/movement';
import { tabRoom } from '../../messages/toast.ts';
import { useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { Touch } from '../buttons/Touch.tsx';
import { InPage } from '../screen/inTab.ts';
import { roomOf } from './roomOf';
import { TopTabs as looks } from './topTabsStyles.ts';

export interface TopTab<Id extends string = string> {
  /** Stays the same in every language. */
  id: Id;
  title: string;
  glyph?: string;
  screen: ComponentType;
}

interface Props<Id extends string> {
  tabs: readonly TopTab<Id>[];
  chosen: Id;
  onChoose: (id: Id) => void;
}

/** Pages behind one another, each made when it is first opened and kept from then on. */
export function TopTabs<Id extends string>({ tabs, chosen, onChoose }: Props<Id>) {
  const styles = useStyle(looks);
  const [opened, setOpened] = useState<readonly Id[]>([chosen]);
  if (!opened.includes(chosen)) setOpened([...opened, chosen]);
  useEffect(endMove, [chosen]);
  const choose = (id: Id) =>
    movePage(() => {
      onChoose(id);
      return id === chosen ? undefined : { tab: true };
    });

  const plain = !tabs.some(({ glyph }) => glyph);
  const { height } = plain ? styles.plainBar : styles.bar;
  const seen = useIsFocused() && use(ShownContext);
  useEffect(() => {
    if (!seen) return undefined;
    tabRoom.dispatch(height);
    return () => tabRoom.dispatch(-height);
  }, [seen, height]);

  return (
    <>
      <ScrollView
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        style={[styles.bar, plain && styles.plainBar]}
        contentContainerStyle={[styles.tabs, plain && styles.plainTabs]}
      >
        {tabs.map(({ id, title, glyph }) => {
          const selected = id === chosen;
          const label = selected ? styles.chosenLabel : styles.label;
          return (
            <Touch
              key={id}
              role="tab"
              aria-selected={selected}
              tabIndex={selected ? 0 : -1}
              onPress={() => choose(id)}
              style={[styles.tab, roomOf(tabs.length)]}
            >
              {glyph && <Image source={icon(glyph, label.color)} accessibilityLabel="" style={styles.icon} />}
              <Text numberOfLines={1} style={[label, plain && styles.plainLabel]}>
                {title}
              </Text>
              <View style={[styles.line, plain && styles.plainLine, selected && styles.chosenLine]} />
            </Touch>
          );
        })}
      </ScrollView>
      <InPage value={true}>
        {tabs.map(({ id, title, screen: Page }) =>
          opened.includes(id) ? (
            <View key={id} role="tabpanel" aria-label={title} style={[styles.page, id !== chosen && styles.behind]}>
              <ShownContext value={id === chosen}>
                <Page />
              </ShownContext>
            </View>
          ) : null,
        )}
      </InPage>
    </>
  );
}
