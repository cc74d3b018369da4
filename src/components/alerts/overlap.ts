/** Whether something can open while a question is still leaving. Phones show one after the other. */
export const mayOverlap = false;
