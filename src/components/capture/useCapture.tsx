import { useNavigation } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';

import { newPage, pageOf, pageOfText, type MomentDraft } from '../../api/momentPages.ts';
import { imageToTextAPI } from '../../api/scans.ts';
import { isDesktop } from '../../device/kind';
import { Strings } from '../../i18n/index.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { alert, chooseAction } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { MainContext } from '../../state/main.ts';
import { storyReducer } from '../../state/story.ts';
import { later } from '../loaders/later.tsx';
import type { Kind } from './kinds.ts';
import {
  cropPicture,
  multiMediaPicker,
  multipleFilePicker,
  multipleMediaPicker,
  openPickerCamera,
  openPickerVideo,
  singleImagepicker,
  useReading,
  type PickedMedia,
} from './pick.ts';

// It comes with the first recording.
const RecordAudioModal = later(() => import('./RecordAudioModal.tsx'));

const pageOfPicked = ({ path, objectName, mime, exif }: PickedMedia) =>
  pageOf({ path, objectName, mediatype: mime.startsWith('video') ? 'video' : 'image' }, exif);

/** Whether a page can be read now; otherwise says what it needs. */
async function mayScan(): Promise<boolean> {
  if (!MainContext.get().awsUser) {
    const login = await alert({
      title: Strings.signInToText,
      cancelable: true,
      buttons: [{ text: Strings.Later }, { text: Strings.login, value: true }],
    });
    if (login) storyReducer({ type: 'SET_LOGIN_MODAL', loginModal: true });
    return false;
  }
  return isOnline();
}

/** A photographed page, of which the person chooses the part with the words. */
async function pickScan(scan: (path: string) => void): Promise<void> {
  const from = await chooseAction<'camera' | 'library'>({
    title: Strings.selectFrom,
    actions: [
      { text: Strings.camera, value: 'camera' },
      { text: Strings.gallery, value: 'library' },
    ],
  });
  if (from === 'camera') await openPickerCamera(({ path }) => scan(path));
  if (from === 'library')
    await singleImagepicker(({ path, width }) => {
      // What this device can't show, it can't cut either.
      if (width) void cropPicture(path, (part) => scan(part.path));
      else scan(path);
    });
}

export interface Capture {
  /** Begins to write, film, record or pick. */
  start: (kind: Kind) => unknown;
  /** What was picked is being read, here or by the server. */
  reading: boolean;
  /** The recorder, while it is open. It stands anywhere in what uses this. */
  recorder: ReactNode;
}

/**
 * All the ways to what a moment is made of. `take` gets a page for each note, photo, video or recording; with `one` the
 * library gives a single file.
 */
export function useCapture(take: (pages: MomentDraft[]) => void, one = false): Capture {
  const [recording, setRecording] = useState(false);
  const [scanning, setScanning] = useState(false);
  const picking = useReading();
  const navigation = useNavigation();

  const hand = (pages: MomentDraft[]) => {
    if (!pages.length) return;
    if (navigation.isFocused()) return take(pages);
    // Somebody has gone on meanwhile. It is there when they come back.
    const stop = navigation.addListener('focus', () => {
      stop();
      take(pages);
    });
  };
  const scan = async (path: string) => {
    setScanning(true);
    const reply = await imageToTextAPI(path);
    setScanning(false);
    if (reply?.success && reply.text) hand([pageOfText(reply.text)]);
    else if (reply?.success) showToast({ type: 'error', text1: Strings.noTextFound });
    else if (isOnline()) showFailure(reply?.code ?? 'server');
  };

  const starts: Record<Kind, () => unknown> = {
    text: () => hand([newPage()]),
    photo: () => openPickerCamera((photo) => hand([pageOfPicked(photo)]), false, true),
    video: () => openPickerVideo((video) => hand([pageOfPicked(video)])),
    audio: () => setRecording(true),
    gallery: () => {
      if (one) return multiMediaPicker((file) => hand([pageOfPicked(file)]), 'image', false, true);
      const pick = isDesktop() ? multipleFilePicker : multipleMediaPicker;
      return pick((files) => hand(files.map(pageOfPicked)), true);
    },
    imageToText: async () => {
      if (await mayScan()) await pickScan((path) => void scan(path));
    },
  };

  return {
    start: (kind) => starts[kind](),
    reading: scanning || picking,
    recorder: recording && (
      <RecordAudioModal onClose={() => setRecording(false)} onRecorded={(file) => hand([pageOf(file)])} />
    ),
  };
}
