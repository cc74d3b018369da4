import { expect, test } from 'vitest';
import { COLORS } from '../theme/index.ts';
import { richTextStyles } from './richTextStyles.ts';

test('on a dark page every tag is white', () => {
  const { img, ...tags } = richTextStyles(true);
  expect(img).toEqual({ display: 'none' });
  for (const [tag, style] of Object.entries(tags)) expect(style.color, tag).toBe(COLORS.backgroundWhite);
  expect(Object.keys(richTextStyles(false)).sort()).toEqual([...Object.keys(tags), 'img'].sort());
});
