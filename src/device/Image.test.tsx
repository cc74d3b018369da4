import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { icon } from '../theme/pictures/icon.ts';
import { Image } from './Image.web.tsx';

test("the app's own icons are a part of the page, pictures from elsewhere are not", () => {
  const own = icon('<svg stroke="currentColor"><path d="M0 0h9"/></svg>', 'red') as { uri: string };
  const { container, rerender } = render(<Image source={own} tintColor="blue" accessibilityLabel="Pencil" />);
  expect(screen.getByRole('img', { name: 'Pencil' }).querySelector('svg')!.getAttribute('stroke')).toBe('blue');

  rerender(<Image source={own.uri} accessibilityLabel="Somebody" />);
  expect(screen.getByRole<HTMLImageElement>('img', { name: 'Somebody' }).src).toBe(own.uri);
  expect(container.querySelector('svg')).toBeNull();
});
