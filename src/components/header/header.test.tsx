import { act, fireEvent, render, screen } from '@testing-library/react';
import { AppState, type AppStateStatus } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import '../testing/dom.ts';
import { getNotificationsCountAWS } from '../../api/notifications.ts';
import { navigation } from '../../navigation/navigation.ts';
import { MainContext, mainReducer, type SignedInUser } from '../../state/main.ts';
import { MomentContext, momentReducer } from '../../state/moment.ts';
import { UserContext, userReducer, type UserFigures } from '../../state/user.ts';
import { Hosts } from '../alerts/Hosts.tsx';
import { Header } from './Header.tsx';
import { followUnread } from './unread.ts';

// The library's own start can't run outside an app.
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('../../api/notifications.ts', () => ({ getNotificationsCountAWS: vi.fn() }));

const goBack = vi.spyOn(navigation, 'goBack').mockReturnValue();
vi.spyOn(navigation, 'canGoBack').mockReturnValue(true);
const anna = { id: 'anna' } as SignedInUser;

beforeEach(() => {
  goBack.mockClear();
  for (const store of [MainContext, MomentContext, UserContext]) store.reset();
});

test.each([
  { name: 'nothing has changed', edited: false, leaves: true },
  { name: 'nobody is signed in', person: null, leaves: true },
  { name: 'changes are dropped', press: 'Exit', leaves: true, settled: true },
  { name: 'changes are saved', press: 'Save', saved: { success: true }, leaves: false, settled: true },
  { name: 'changes can not be saved', press: 'Save', saved: { success: false }, leaves: false },
])('leaving the moment editor when $name', async ({ edited = true, person = anna, press, saved, leaves, settled }) => {
  mainReducer({ type: 'SET_AWS_USER', awsUser: person });
  momentReducer({ type: 'SET_MOMENT_EDITED', payload: edited });
  render(
    <>
      <Header cancelTitleRightDelete title="Moment" onPressRightIcon={() => saved} />
      <Hosts />
    </>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Back' }));
  if (press) {
    const [answer] = (await screen.findAllByRole('button', { name: press })).slice(-1);
    fireEvent.click(answer!);
    // The answer comes once the question has gone.
    await vi.waitFor(() => expect(screen.queryByRole('alertdialog', { hidden: true })).toBeNull());
    await act(() => Promise.resolve());
  }
  expect(goBack).toHaveBeenCalledTimes(leaves ? 1 : 0);
  expect(MomentContext.get().momentEdited).toBe(edited && !settled);
});

test('the search reports words ready to be compared', () => {
  const search = vi.fn();
  render(<Header onlySearch onSubmitSearchResult={search} />);
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '  My Summer ' } });
  expect(search).toHaveBeenCalledExactlyOnceWith('my summer');
});

test('the bell knows how many notifications are unread, and no late answer says otherwise', async () => {
  vi.useFakeTimers();
  let comeBack = (_state: AppStateStatus) => {};
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    comeBack = listener;
    return { remove: () => undefined };
  });
  const answers: ((count: number) => void)[] = [];
  vi.mocked(getNotificationsCountAWS).mockImplementation(() => new Promise((resolve) => void answers.push(resolve)));
  const counts: (number | undefined)[] = [];
  const answer = async (count: number) => {
    answers.shift()!(count);
    await Promise.resolve();
    await Promise.resolve();
  };

  mainReducer({ type: 'SET_AWS_USER', awsUser: anna });
  const stop = followUnread((count) => counts.push(count));
  expect(answers).toHaveLength(0);
  userReducer({ type: 'DASHBOARD_UPDATES', payload: { notificationCount: 3 } as UserFigures });
  mainReducer({ type: 'SET_UNREAD_NOTIFICATION', payload: false });
  await answer(2);
  expect(counts).toEqual([3, 2]);

  comeBack('background');
  comeBack('active');
  await answer(0);
  expect(counts).toEqual([3, 2, 0]);
  mainReducer({ type: 'SET_NET_STATE', payload: true });
  vi.advanceTimersByTime(15_000);
  await answer(1);
  expect(counts).toEqual([3, 2, 0, 1]);
  stop();
  vi.useRealTimers();
});
