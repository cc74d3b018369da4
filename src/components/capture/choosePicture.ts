import { Strings } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';
import { imageFromCamera, singleImagepicker, type PickedMedia } from './pick.ts';

/** A picture from the gallery or the camera, cut as the person likes. */
export async function choosePicture(then: (picked: PickedMedia) => void): Promise<void> {
  const choose = await chooseAction({
    title: Strings.selectFrom,
    actions: [
      { text: Strings.gallery, value: singleImagepicker },
      { text: Strings.camera, value: imageFromCamera },
    ],
  });
  choose?.(then, true);
}
