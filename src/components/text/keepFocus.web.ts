/** Pressed with the mouse, a button with this leaves the focus, and with it the selected words, in the text. */
export const keepFocus = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() };
