/** On phones a press on a button leaves the keyboard where it is. */
export const keepFocus = {};
