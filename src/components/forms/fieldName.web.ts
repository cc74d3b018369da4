import { useEffect } from 'react';

/** Gives a field the name by which browsers and password managers remember what was typed into it. */
export function useFieldName(id: string, name: string | undefined): void {
  // The toolkit's field knows no name, so React takes ours away whenever it draws the field anew.
  useEffect(() => {
    if (name) document.getElementById(id)?.setAttribute('name', name);
  });
}
