import { useEffect, useEffectEvent, useLayoutEffect, useState, type CSSProperties, type SyntheticEvent } from 'react';
import { createPortal } from 'react-dom';

import { coverPage } from '../../device/covers.web.ts';
import { keepFocus } from '../../device/focus';
import { keepVisible } from '../../device/visiblePart.ts';
import { Direction } from '../Direction.tsx';
import type { AboveProps } from './Above.tsx';

/**
 * The browser's own modal dialog: it lies over everything, holds the focus and gives it back, and makes the rest of the
 * page unreachable.
 */
export function Above({ label, role = 'dialog', leaving = false, onBack, children }: AboveProps) {
  // A field that wants the focus gets it only if its dialog is open by then.
  const [dialog, setDialog] = useState<HTMLDialogElement>();
  const [show] = useState(() => (dialog: HTMLDialogElement | null) => {
    dialog?.showModal();
    if (dialog) setDialog(dialog);
  });

  useLayoutEffect(() => {
    if (!dialog) return;
    if (leaving) {
      dialog.setAttribute('open', '');
      return () => {
        dialog.removeAttribute('open');
        // React leaves it inside until now.
        keepFocus();
      };
    }
    if (!dialog.open) dialog.showModal();
    const stop = keepVisible(dialog);
    return () => {
      stop();
      dialog.close();
      // What had the focus before may have gone meanwhile.
      keepFocus();
    };
  }, [dialog, leaving]);

  const back = useEffectEvent(() => onBack?.());
  useEffect(() => {
    if (leaving) return undefined;
    return coverPage(() => back());
  }, [leaving]);

  const cancel = (event: SyntheticEvent) => {
    // A file picker inside tells in the same way that nothing was picked.
    if (event.target !== event.currentTarget) return;
    event.preventDefault();
    onBack?.();
  };

  return createPortal(
    <dialog
      ref={show}
      // The second of two quick presses on a question is not meant for the page below.
      inert={leaving && role === 'dialog'}
      aria-hidden={leaving || undefined}
      role={role}
      aria-label={label}
      closedby={onBack ? 'closerequest' : 'none'}
      onCancel={cancel}
      style={style}
    >
      <style href="above" precedence="default">
        {'dialog::backdrop{background:none}'}
      </style>
      <Direction {...{ inert: leaving }} style={{ height: '100%' }}>
        {dialog && children}
      </Direction>
    </dialog>,
    document.body,
  );
}

const style: CSSProperties = {
  // Also at the moment in which it is closed, which would otherwise end how it glides away.
  display: 'block',
  position: 'fixed',
  inset: 0,
  width: '100%',
  height: '100%',
  maxWidth: 'none',
  maxHeight: 'none',
  margin: 0,
  padding: 0,
  border: 0,
  background: 'none',
  overflow: 'hidden',
  touchAction: 'pinch-zoom',
  outline: 'none',
  boxShadow: 'none',
};
