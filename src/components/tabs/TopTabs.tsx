import { Image } from 'expo-image';
import { useRef, useState, type ComponentRef, type ComponentType } from 'react';
import { Text, View } from 'react-native';

import { ShownContext } from '../../api/fresh.ts';
import { useRightToLeft } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { Touch } from '../buttons/Touch.tsx';
import { InPage } from '../screen/inTab.ts';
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
  const rightToLeft = useRightToLeft();
  const [opened, setOpened] = useState<readonly Id[]>([chosen]);
  if (!opened.includes(chosen)) setOpened([...opened, chosen]);
  const buttons = useRef(new Map<Id, ComponentRef<typeof View> | null>());

  const step = (key: string) => {
    const way = { ArrowRight: 1, ArrowLeft: -1 }[key];
    if (!way) return;
    const at = tabs.findIndex(({ id }) => id === chosen) + (rightToLeft ? -way : way);
    const { id } = tabs.at(at % tabs.length)!;
    onChoose(id);
    buttons.current.get(id)?.focus();
  };

  return (
    <>
      <View role="tablist" style={styles.bar}>
        {tabs.map(({ id, title, glyph }) => {
          const selected = id === chosen;
          const label = selected ? styles.chosenLabel : styles.label;
          return (
            <Touch
              key={id}
              ref={(button) => void buttons.current.set(id, button)}
              role="tab"
              aria-selected={selected}
              tabIndex={selected ? 0 : -1}
              onPress={() => onChoose(id)}
              onKeyDown={({ nativeEvent }) => step(nativeEvent.key)}
              style={styles.tab}
            >
              {glyph && <Image source={icon(glyph, label.color)} accessibilityLabel="" style={styles.icon} />}
              <Text numberOfLines={1} style={label}>
                {title}
              </Text>
              <View style={[styles.line, selected && styles.chosenLine]} />
            </Touch>
          );
        })}
      </View>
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
