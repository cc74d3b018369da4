import { QuestionHost } from './QuestionHost.tsx';
import { ToastHost } from './ToastHost.tsx';

/** Where alerts, action sheets and toasts appear: beside the app, and again in each sheet, which covers the app. */
export function Hosts({ paused }: { paused?: boolean }) {
  return (
    <>
      <QuestionHost paused={paused} />
      <ToastHost paused={paused} />
    </>
  );
}
