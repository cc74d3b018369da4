import { useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { changeMoment, createMoment, type PickedFile } from '../../api/journals.ts';
import type { ShownMoment } from '../../api/pending.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { singleImagepicker } from '../../device/pick.ts';
import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { Journal } from '../../theme/sheets/Journal.ts';
import { Page } from './Page.tsx';
import { fromHtml, toHtml } from './plainText.ts';

interface Params {
  storyId: string;
  /** The moment to change; without one a new moment is written. */
  moment?: ShownMoment;
}

/** Where a moment is written: a title, a text and photos. */
export default function MomentEditor() {
  const { storyId, moment } = useRoute().params as Params;
  const texts = useStrings();
  const styles = useStyle(Journal);
  const userId = useMain(({ awsUser }) => awsUser?.id);
  const [title, setTitle] = useState(moment?.title ?? '');
  const [description, setDescription] = useState(fromHtml(moment?.description ?? ''));
  const [photos, setPhotos] = useState<PickedFile[]>([]);

  const ready = Boolean(userId && (title.trim() || description.trim() || photos.length));
  const save = async () => {
    const text = { title: title.trim(), description: toHtml(description) };
    // Rich text that wasn't touched stays as it is.
    const same = moment && description === fromHtml(moment.description ?? '');
    if (moment) void changeMoment(moment, same ? { title: text.title } : text);
    // What the device can't keep stays here, where it can be tried again.
    else if (!(await createMoment(storyId, userId!, text, photos)).success) return;
    goBack();
  };

  return (
    <Page title={moment ? texts.edit : texts.addMoment}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.column}>
        <View role="form" style={styles.form}>
          <NarevoTextField label={texts.title} value={title} onChange={setTitle} maxLength={200} />
          <NarevoTextField label={texts.description} value={description} onChange={setDescription} multiline numberOfLines={8} />
          {!moment && (
            <View style={styles.row}>
              {photos.map(({ path, objectName }) => (
                <Touch
                  key={objectName}
                  aria-label={`${texts.delete}: ${texts.photo}`}
                  onPress={() => setPhotos((all) => all.filter((photo) => photo.objectName !== objectName))}
                >
                  <Image source={path} accessibilityLabel="" contentFit="cover" style={styles.thumb} />
                </Touch>
              ))}
              <TextButton
                title={`${texts.add}: ${texts.photo}`}
                onPress={() => singleImagepicker(({ path, objectName }) => setPhotos((all) => [...all, { path, objectName, mediatype: 'image' }]))}
              />
            </View>
          )}
          <MainButton style={styles.button} title={texts.save} disabled={!ready} onPress={save} />
        </View>
      </ScrollView>
    </Page>
  );
}
