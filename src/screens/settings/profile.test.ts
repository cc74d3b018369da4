/*
 * Checks saveProfile and the day functions, with storage and the change of the record replaced by
 * mocks. The saving tests pin down the order, picture first and record second, and that only
 * differing fields are sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';

import type { PickedMedia } from '../../components/capture/pick.ts';
import type { SignedInUser } from '../../state/main.ts';
import { dayIn, dayText, saveProfile, shownDay } from './profile.ts';

/**
 * vi.mock is lifted above the imports, so the mocks it hands out have to be made in vi.hoisted to
 * exist by then.
 */
const steps = vi.hoisted(() => ({ store: vi.fn(), change: vi.fn() }));
vi.mock('../../api/media.ts', () => ({ storeFileInS3: steps.store }));
vi.mock('../../session/myself.ts', () => ({ changeMyself: steps.change }));
vi.mock('../../components/capture/pick.ts', () => ({}));

const willa = { id: 'willa', fullName: 'Willa', aboutMe: 'Walks uphill.' } as SignedInUser;
const picture = { path: 'blob:1', objectName: 'random.jpg' } as PickedMedia;

// The reset also drops one-time results that a failed test left unused; afterwards both steps
// succeed unless a test says otherwise.
beforeEach(() => {
  steps.store.mockReset().mockResolvedValue('random.jpg');
  steps.change.mockReset().mockResolvedValue({ success: true, data: willa });
});

test('the record names a picture only once it is stored, and takes what was changed', async () => {
  steps.store.mockRejectedValueOnce(new Error('no network'));
  await expect(saveProfile(willa, { fullName: 'Willa F.' }, picture)).rejects.toThrow('no network');
  expect(steps.change).not.toHaveBeenCalled();

  // A refusal arrives as a value, and saveProfile has to throw the error inside it. Nothing was
  // typed here, but the picture alone is enough for the record to be sent.
  steps.change.mockResolvedValueOnce({ success: false, error: new Error('refused') });
  await expect(saveProfile(willa, {}, picture)).rejects.toThrow('refused');

  // aboutMe equals what the record says, so it is missing from what is sent.
  await saveProfile(willa, { fullName: 'Willa F.', aboutMe: 'Walks uphill.' }, picture);
  expect(steps.change).toHaveBeenLastCalledWith({ fullName: 'Willa F.', profilePic: 'random.jpg' });
});

test('nothing is sent where nothing was changed', async () => {
  await saveProfile(willa, { fullName: 'Willa' });
  expect(steps.change).not.toHaveBeenCalled();
});

// Read as moments instead of days, the second would be the 15th well east of Greenwich and the
// third the 13th west of it.
test.each(['1988-03-14', '1988-03-14T23:30:00.000Z', '1988-03-14T00:00:00.000Z'])(
  '%s is the same birthday in every time zone',
  (stored) => {
    expect(dayText(dayIn(stored))).toBe('1988-03-14');
    expect(shownDay(dayIn(stored))).toBe('14/03/1988');
  },
);
