import { useRef, useState, type RefObject } from 'react';
import { Text, View } from 'react-native';

import MainButton from '../../../components/buttons/MainButton.tsx';
import { BottomActionSheet } from '../../../components/sheets/BottomActionSheet.tsx';
import { BottomSwipebleModal, type SwipeableHandle } from '../../../components/sheets/BottomSwipebleModal.tsx';
import { BottomSwipebleModalV2 } from '../../../components/sheets/BottomSwipebleModalV2.tsx';
import { CustomActionSheet } from '../../../components/sheets/CustomActionSheet.tsx';
import type { SheetHandle } from '../../../components/sheets/Sheet.tsx';
import { SimpleCenterAlignModal } from '../../../components/sheets/SimpleCenterAlignModal.tsx';
import { HelpingTemplateGuide } from '../../../components/tips/HelpingTemplateGuide.tsx';
import { useStrings } from '../../../i18n/index.ts';
import { alert } from '../../../messages/questions.ts';
import { showToast } from '../../../messages/toast.ts';
import { COLORS, FONTS, useTheme } from '../../../theme/index.ts';

const button = { width: 'auto', marginTop: 0, paddingHorizontal: 16 } as const;

export function Sheets() {
  const texts = useStrings();
  const action = useRef<SheetHandle>(null);
  const options = useRef<SheetHandle>(null);
  const swipeable = useRef<SwipeableHandle>(null);
  const middle = useRef<SheetHandle>(null);
  const tips = useRef<SheetHandle>(null);
  const [visible, setVisible] = useState(false);
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
      <Opener name="BottomActionSheet" sheet={action} />
      <Opener name="BottomSwipebleModal" sheet={swipeable} />
      <MainButton title="BottomSwipebleModalV2" style={button} onPress={() => setVisible(true)} />
      <Opener name="SimpleCenterAlignModal" sheet={middle} />
      <Opener name="CustomActionSheet" sheet={options} />
      <Opener name="HelpingTemplateGuide" sheet={tips} />
      <HelpingTemplateGuide refGuide={tips} />
      <BottomActionSheet scrolls actionSheetRef={action} label={texts.inviteFriends}>
        <Content onClose={() => action.current?.hide()} />
      </BottomActionSheet>
      <BottomSwipebleModal ref={swipeable} label={texts.inviteFriends} height={401} draggable hasDraggableIcon>
        <Content onClose={() => swipeable.current?.close()} />
      </BottomSwipebleModal>
      <BottomSwipebleModalV2 visible={visible} label={texts.inviteFriends} closeModal={() => setVisible(false)}>
        <Content onClose={() => setVisible(false)} />
      </BottomSwipebleModalV2>
      <SimpleCenterAlignModal ref={middle} label={texts.inviteFriends} width="87%" height={320} autoClose>
        <Content onClose={() => middle.current?.close()} />
      </SimpleCenterAlignModal>
      <CustomActionSheet
        refAct={options}
        title={texts.moreOptions}
        selectOptions={[{ label: texts.edit }, { label: texts.reset }, { label: texts.delete }]}
        onSelect={(index) => showToast({ type: 'success', text2: String(index) })}
      />
    </View>
  );
}

function Opener({ name, sheet }: { name: string; sheet: RefObject<SheetHandle | null> }) {
  return <MainButton title={name} style={button} onPress={() => sheet.current?.show()} />;
}

/** What a sheet might hold: words, a toast and an alert that appear above it, and a way out. */
function Content({ onClose }: { onClose: () => void }) {
  const texts = useStrings();
  const { darkMode } = useTheme();
  return (
    <View style={{ padding: 24, gap: 12, alignItems: 'center' }}>
      <Text
        role="heading"
        aria-level={2}
        style={{ fontFamily: FONTS.fontBold, fontSize: 20, color: darkMode ? COLORS.white : COLORS.darkGreyTextColor }}
      >
        {texts.inviteFriends}
      </Text>
      <MainButton title="Toast" onPress={() => showToast({ type: 'success', text1: texts.journalSaved })} />
      <MainButton title="Alert" onPress={() => alert({ title: texts.wantToLogout })} />
      <MainButton title={texts.close} onPress={onClose} />
    </View>
  );
}
