import type { ComposerMedia } from '../../api/chatWrites.ts';
import {
  chatMediaPicker,
  filePicker,
  openPickerCamera,
  singleImageFilePicker,
  type PickedMedia,
} from '../../components/capture/pick.ts';
import { noteMeasures } from '../../components/moments/proportions.ts';
import { randomId } from '../../device/ids.ts';
import { isDesktop } from '../../device/kind';
import type { Texts } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';

type Picker = (callback: (picked: PickedMedia) => void) => Promise<void>;

/** The ending that tells what a file is; the rest of its name is nobody's business. */
const endingOf = (name: string) => /\.([a-z\d]{1,10})$/i.exec(name)?.[0].toLowerCase() ?? '';

/** Asks where to take a file from, and hands over the one that was picked. */
export async function pickAttachment(texts: Texts, take: (picked: ComposerMedia) => void): Promise<void> {
  const pick = await chooseAction<Picker>({
    title: texts.selectFrom,
    actions: [
      { text: texts.camera, value: openPickerCamera, atOnce: true },
      { text: texts.fromGallery, value: isDesktop() ? singleImageFilePicker : chatMediaPicker, atOnce: true },
      { text: texts.document, value: filePicker, atOnce: true },
    ],
  });
  await pick?.(({ path, filename, mime, size, width = 0, height = 0 }) => {
    const objectName = randomId() + endingOf(filename);
    noteMeasures(objectName, { width, height });
    take({ path, filename, mime, size, objectName });
  });
}
