/*
 * Lets a person pick, see and remove a journal's cover between the first step and the last.
 * `useSteps` supplies the answers and `useCover` turns them into the picture to show and the two
 * ways to change it. Every pick ends in `change`, so the cover is part of the same answers as the
 * title. Whether the button goes on or saves depends on `form`.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { imageFromCamera, singleImagepicker } from '../../components/capture/pick.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { useCover } from './CoverPicker.tsx';
import { Step } from './Step.tsx';
import { useSteps, type Steps } from './steps.ts';

/** The second step: what the journal looks like from outside. */
export default function StoryCover() {
  const steps = useSteps();
  // Without steps to work on, the page stays empty.
  return steps && <Cover {...steps} />;
}

function Cover({ title, journal, fields, change, save, form }: Steps) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  // `change` can serve as `onPick` because a cover is reported as a part of the answers: taking
  // one sets `files` to that picture and `uncovered` to false, removing it empties `files` and
  // sets `uncovered` to true. That second flag also keeps a stored cover from showing again.
  const { shown, take, remove } = useCover({ journal, fields, onPick: change });
  // Shared by the gallery button and the empty frame, so a press on either does the same.
  const fromGallery = () => singleImagepicker(take, true, false);
  const ways = [
    { label: texts.gallery, icon: IMAGES.colored_gallery, pick: fromGallery },
    { label: texts.camera, icon: IMAGES.colored_camera, pick: () => imageFromCamera(take, true, false) },
  ];
  // With `form` this is step 2 of 3 and leads to the categories. Without it, for a template or a
  // visitor, it is 2 of 2 and the button saves.
  return (
    <Step
      title={title}
      at={2}
      of={form ? 3 : 2}
      button={form ? texts.next : texts.save}
      onPress={form ? () => goTo('Category') : save}
    >
      <Text role="heading" aria-level={2} style={styles.stepTitle}>
        {texts.coverImage}
      </Text>
      <View style={styles.pickers}>
        {ways.map(({ label, icon, pick }) => (
          <Touch key={label} onPress={pick} style={styles.picker}>
            <Image source={icon} accessibilityLabel="" style={styles.tick} />
            <Text style={styles.pickerText}>{label}</Text>
          </Touch>
        ))}
      </View>
      {shown ? (
        <View style={styles.frame}>
          <Image source={shown} accessibilityLabel={texts.cover} contentFit="cover" style={styles.framed} />
          <IconButton
            icon={IMAGES.delete_bg}
            size={32}
            label={`${texts.delete}: ${texts.cover}`}
            onPress={remove}
            style={styles.unframe}
          />
        </View>
      ) : (
        <Touch onPress={fromGallery} style={[styles.frame, styles.emptyFrame]}>
          <Image source={IMAGES.add_cover_no_bg} accessibilityLabel="" style={styles.frameIcon} />
          <Text style={styles.note}>{texts.selectCoverImage}</Text>
        </Touch>
      )}
    </Step>
  );
}
