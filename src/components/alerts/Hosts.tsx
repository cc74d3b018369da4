import { CropHost } from '../crop/CropHost.tsx';
import { QuestionHost } from './QuestionHost.tsx';
import { ToastHost } from './ToastHost.tsx';

/** Where alerts, action sheets, toasts and the cropper appear: beside the app, and in each sheet that covers it. */
export function Hosts({ paused, onSheet }: { paused?: boolean; onSheet?: boolean }) {
  return (
    <>
      <CropHost paused={paused} />
      <QuestionHost paused={paused} />
      <ToastHost paused={paused} onSheet={onSheet} />
    </>
  );
}
