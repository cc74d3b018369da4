import { expect, test, vi } from 'vitest';

import { onCreateTriggerNotification } from './reminder.ts';

const scheduled = vi.hoisted(() => new Map<string, object>());
vi.mock('expo-notifications', () => {
  // The system does one thing after the other, and tells a moment later.
  let turn = Promise.resolve();
  const inTurn = (work: () => void) => (turn = turn.then(work));
  return {
    SchedulableTriggerInputTypes: { DAILY: 'daily' },
    cancelAllScheduledNotificationsAsync: () => inTurn(() => scheduled.clear()),
    scheduleNotificationAsync: ({
      identifier = String(Math.random()),
      content,
    }: {
      identifier?: string;
      content: object;
    }) => inTurn(() => void scheduled.set(identifier, content)),
  };
});

test('one reminder comes in the evening, however often the language has changed', async () => {
  await Promise.all([onCreateTriggerNotification(), onCreateTriggerNotification(), onCreateTriggerNotification()]);
  expect(scheduled.size).toBe(1);
});
