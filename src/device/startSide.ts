/** The side on which a text begins. From right to left, phones take "left" and "right" of texts for each other, though not of fields. */
export const startSide = (_rightToLeft: boolean): 'left' | 'right' => 'left';
