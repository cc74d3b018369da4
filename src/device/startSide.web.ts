export const startSide = (rightToLeft: boolean): 'left' | 'right' => (rightToLeft ? 'right' : 'left');
