import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import '../../components/testing/dom.ts';
import type { Category } from '../../graphql/records.ts';
import CategorySelect from './CategorySelect.tsx';

vi.mock('expo-image', () => ({ Image: () => null }));
const params = vi.hoisted(() => ({ current: {} }));
vi.mock('../../navigation/navigation.ts', async (original) => ({
  ...(await original<object>()),
  useParams: () => params.current,
}));
const goBack = vi.hoisted(() => vi.fn());
vi.mock('../../components/header/BackButton.tsx', () => ({ goBack, BackButton: () => null }));

const categories = ['Travel', 'Family', 'Music'].map((name) => ({ id: name, categoryName: name }) as Category);
const press = (role: string, name: string) => act(() => fireEvent.click(screen.getByRole(role, { name })));

test('two categories at most go back to the page that asked for them', async () => {
  const handleCategory = vi.fn();
  params.current = { categories, selectedCategory: [categories[2]], handleCategory };
  render(<CategorySelect />);
  await press('checkbox', 'Travel');
  await press('checkbox', 'Family');
  await press('button', 'Done');
  expect(handleCategory).toHaveBeenCalledExactlyOnceWith([categories[2], categories[0]]);
  expect(goBack).toHaveBeenCalledOnce();
});
