/*
 * Runs the form controls in a DOM and looks at them as a screen reader or a keyboard would: by
 * role, label, ARIA state and focus. Small components named `Form` hold the chosen value in state,
 * because the controls report a choice through a callback and the new value has to come back as a
 * prop. Single controls are drawn directly and given new props with `rerender`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import '../testing/dom.ts';
import { Checkbox } from './Checkbox.tsx';
import { ChoiceField, type Choice } from './ChoiceField.tsx';
import { NarevoDropDown } from './NarevoDropDown.tsx';
import { NarevoTextField } from './NarevoTextField.tsx';
import { RadioButton, RadioGroup } from './RadioButton.tsx';

// The library's own start can't run outside an app.
vi.mock('expo-image', () => ({ Image: ({ source }: { source: string }) => <img src={source} alt="" /> }));

// The same `input` element is looked at throughout, so the test also fails if showing the text
// replaces the field by a new one.
test('a field is known by its label, says what is wrong, and keeps its name while its text is shown and hidden', async () => {
  const field = (error?: string) => (
    <NarevoTextField label="Password" name="password" secureTextEntry value="secret" error={error} />
  );
  const { rerender } = render(field());
  const input = screen.getByLabelText<HTMLInputElement>('Password');
  expect(input.getAttribute('aria-describedby')).toBeNull();
  expect([input.type, input.name]).toEqual(['password', 'password']);

  // The button is looked up anew for every press because its name changes between "Show password"
  // and "Hide password". The awaited `act` lets updates that follow the click finish before the
  // next check.
  const press = (name: string) => act(() => Promise.resolve(fireEvent.click(screen.getByRole('button', { name }))));
  await press('Show password');
  expect([input.type, input.name]).toEqual(['text', 'password']);
  await press('Hide password');
  expect(input.type).toBe('password');

  rerender(field('Too short'));
  // The description is found by following the id in `aria-describedby`, which proves that the
  // attribute points to an element that exists and holds the message.
  expect(document.getElementById(input.getAttribute('aria-describedby') ?? '')?.textContent).toBe('Too short');
  expect(input.getAttribute('aria-invalid')).toBe('true');
});

/**
 * Two of the names begin with the same letter, which the search by typing needs in order to have a
 * next entry to go on to.
 */
const people = ['Anna', 'Ben', 'Bea'].map((label) => ({ label, value: label }));

test('a list is opened, searched and chosen from by keyboard', async () => {
  function Form() {
    const [chosen, choose] = useState('Anna');
    return (
      <NarevoDropDown
        label="Friend"
        dropdownOptions={people}
        value={chosen}
        onItemSelected={({ value }) => choose(value)}
      />
    );
  }
  render(<Form />);
  // Keys go to whatever has the focus at that moment, so the test follows the focus from the box
  // into the opened list.
  const press = (key: string) => fireEvent.keyDown(document.activeElement ?? document.body, { key });
  const box = screen.getByRole('combobox');
  box.focus();
  press('ArrowDown');
  await screen.findByRole('listbox');
  expect(document.activeElement?.textContent).toBe('Anna');
  press('b');
  press('b');
  // The first "b" leads from Anna to Ben and the second on to Bea; taken together as "bb" they
  // would find nothing.
  expect(document.activeElement?.textContent).toBe('Bea');
  press(' ');
  expect(screen.queryByRole('listbox')).toBeNull();
  expect(box.textContent).toContain('Bea');
});

// Both controls share one label and one `onPress`, so the role alone picks the one that gets the
// key, and a single call shows that the press counted once.
test.each(['checkbox', 'radio'])('Space presses a %s and keeps the page where it is', (role) => {
  const onPress = vi.fn();
  render(
    <>
      <Checkbox label="Tea" onPress={onPress} />
      <RadioButton title="Tea" roleId="tea" active={null} onPress={onPress} />
    </>,
  );
  // `fireEvent` returns false when a handler has called `preventDefault`, which is what stops the
  // browser from scrolling on Space.
  const scrolls = fireEvent.keyDown(screen.getByRole(role), { key: ' ' });
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(scrolls).toBe(false);
});

test('arrow keys choose in a group, in a circle', () => {
  function Form() {
    const [active, choose] = useState('Anna');
    const options = people.map(({ label }) => ({ title: label, roleId: label }));
    return <RadioGroup label="Friend" options={options} active={active} onPress={(_, value) => choose(value)} />;
  }
  render(<Form />);
  const chosen = () => screen.getByRole('radio', { checked: true });
  // Each step starts where the last one ended: from Anna back round the start to Bea, back to Ben,
  // on to Bea, and on round the end to Anna.
  for (const [key, name] of [
    ['ArrowLeft', 'Bea'],
    ['ArrowUp', 'Ben'],
    ['ArrowDown', 'Bea'],
    ['ArrowRight', 'Anna'],
  ] as const) {
    chosen().focus();
    fireEvent.keyDown(chosen(), { key });
    expect(chosen().textContent).toBe(name);
    // The focus has to move along with the choice, or the next arrow key would start from the
    // wrong button.
    expect(document.activeElement).toBe(chosen());
  }
});

test('a box shows a press at once and follows its value', () => {
  const changes: boolean[] = [];
  const { rerender } = render(<Checkbox label="Tea" value={false} onPress={(checked) => changes.push(checked)} />);
  const box = screen.getByRole('checkbox', { name: 'Tea' });
  fireEvent.click(box);
  // `value` is still false here, since `onPress` only records the change; the tick comes from the
  // box itself.
  expect([box.getAttribute('aria-checked'), changes]).toEqual(['true', [true]]);
  rerender(<Checkbox label="Tea" value />);
  // The value has to go to true first: false straight after the first false would be no change of
  // the prop that the box could follow.
  rerender(<Checkbox label="Tea" value={false} />);
  expect(box.getAttribute('aria-checked')).toBe('false');
});

test('several things are searched for and chosen by keyboard, and given back', () => {
  const all = ['Anna', 'Ben', 'Bea'].map((title) => ({ id: title, title }));
  function Form() {
    const [text, setText] = useState('');
    const [chosen, setChosen] = useState<readonly Choice[]>([]);
    // An empty text is the beginning of every title, so all three are offered before a search.
    const options = all.filter(({ title }) => title.toLowerCase().startsWith(text));
    return (
      <ChoiceField
        label="Friends"
        options={options}
        chosen={chosen}
        onChange={setChosen}
        most={2}
        search={{ text, onChange: setText }}
      />
    );
  }
  render(<Form />);
  const field = screen.getByLabelText<HTMLInputElement>('Friends', { selector: 'input' });
  const type = (value: string) => fireEvent.change(field, { target: { value } });
  const press = (key: string) => fireEvent.keyDown(field, { key });
  const chosen = () =>
    screen.getAllByRole('checkbox').flatMap((one) => (one.ariaChecked === 'true' ? one.textContent : []));
  // What is offered before anybody has searched is not taken by Enter.
  press('Enter');
  expect(chosen()).toEqual([]);
  type('b');
  press('Enter');
  // Taking an entry also empties the search, so "b" has to be typed again for the next one.
  expect([field.value, chosen()]).toEqual(['', ['Ben']]);
  // Whoever is chosen already is not found a second time.
  type('b');
  press('Enter');
  expect(chosen()).toEqual(['Ben', 'Bea']);
  type('a');
  press('Enter');
  // Anna matches, but two are chosen already and `most` is 2, so Enter adds nobody.
  expect(chosen()).toEqual(['Ben', 'Bea']);
  type('');
  // Backspace takes back the last one chosen, here Bea, once the field holds no text.
  press('Backspace');
  expect(chosen()).toEqual(['Ben']);
});
