import { useState, type ReactElement } from 'react';

import { FREE_MOMENTS, hasUnlocked, prepareScene } from '../../api/scene.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { fromHere, goTo } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';
import { ArRedeemModal } from './ArRedeemModal.tsx';
import type { ShownJournal } from './shown.ts';

/** Opens a journal as a gallery to walk through. What has to be settled before, the modal asks. */
export function useRoom(journal: ShownJournal, moments: number): { open: () => Promise<void>; modal: ReactElement } {
  const [visible, setVisible] = useState(false);
  const enter = async (whole: boolean) => {
    // The network may have gone while somebody was asked.
    if (!isOnline()) return;
    const lead = fromHere();
    await prepareScene(journal, whole);
    setVisible(false);
    lead(() => goTo('UnityViewScreen', { storyId: journal.id }));
  };
  const open = async () => {
    if (!isOnline()) return;
    if (moments > FREE_MOMENTS && MainContext.get().awsUser && (await hasUnlocked(journal.id))) return enter(true);
    setVisible(true);
  };
  const modal = (
    <ArRedeemModal
      visible={visible}
      journal={journal}
      moments={moments}
      onEnter={enter}
      onClose={() => setVisible(false)}
    />
  );
  return { open, modal };
}
