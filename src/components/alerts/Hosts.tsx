import { useStore } from '../../state/store.ts';
import { CropHost } from '../crop/CropHost.tsx';
import { appSheets } from './appSheets.tsx';
import { QuestionHost } from './QuestionHost.tsx';
import { ToastHost } from './ToastHost.tsx';

/**
 * Where alerts, action sheets, toasts, the cropper and the app's own sheets appear: beside the app, and in each sheet that
 * covers it.
 */
export function Hosts({ paused = false, onSheet }: { paused?: boolean; onSheet?: boolean }) {
  const sheets = useStore(appSheets, (named) => named);
  return (
    <>
      {sheets.map((AppSheet, at) => (
        <AppSheet key={at} paused={paused} />
      ))}
      <CropHost paused={paused} />
      <QuestionHost paused={paused} />
      <ToastHost paused={paused} onSheet={onSheet} />
    </>
  );
}
