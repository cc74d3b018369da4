import { useState } from 'react';

import type { MomentOrder } from './actions.ts';
import { JournalGate } from './JournalGate.tsx';
import { MomentComponent } from './MomentComponent.tsx';

/** The second view of a journal: its moments by date, on both sides of the line where there is room. */
export default function StoryDetail() {
  const [order, setOrder] = useState<MomentOrder>('date_desc');
  return (
    <JournalGate order={order}>
      {(journal, moments) => <MomentComponent journal={journal} moments={moments} order={order} onOrder={setOrder} />}
    </JournalGate>
  );
}
