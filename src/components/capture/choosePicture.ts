import { Strings } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';
import { imageFromCamera, singleImagepicker, type PickedMedia } from './pick.ts';

/** A picture of somebody or of a team, from the gallery or the camera. It is shown in a circle. */
export async function choosePicture(then: (picked: PickedMedia) => void): Promise<void> {
  const choose = await chooseAction({
    title: Strings.selectFrom,
    actions: [
      { text: Strings.gallery, value: singleImagepicker },
      { text: Strings.camera, value: imageFromCamera },
    ],
  });
  await choose?.(then, 'square');
}
