import { COLORS } from '../colors.ts';

export const INK = COLORS.darkGreyColor;
export const WHITE = COLORS.white;
export const BLACK = COLORS.black;
export const FACEBOOK = '#1877F2';

// Icons that have no twin for the other theme are read on white and on black: at least 3 to 1 on both.
export const BLUE = '#1B8FC4';
export const VIOLET = '#8265CA';
export const GREY = '#808080';
export const RED = '#E33B3B';
export const ORANGE = '#E0622F';
export const GREEN = '#27984A';
export const GOLD = '#B98500';
export const PINK = '#E23A62';
export const SKY = '#2F8FE0';
