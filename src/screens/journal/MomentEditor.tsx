import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';

import { changeMoment, createMoment, type PickedFile } from '../../api/journals.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { askToLeave } from '../../components/alerts/askToLeave.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { DraftNote } from '../../components/notices/DraftNote.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { EditorToolbar } from '../../components/text/EditorToolbar.tsx';
import { TextEditor } from '../../components/text/TextEditor.tsx';
import { singleImagepicker } from '../../device/pick.ts';
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { createEditor } from '../../richtext/editor.ts';
import { wordsOf } from '../../richtext/parse.ts';
import { useMain } from '../../state/main.ts';
import { useDraft } from '../../sync/drafts.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Journal } from '../../theme/sheets/Journal.ts';

/** Where a moment is written: a title, a text and photos. */
export default function MomentEditor() {
  const { storyId, moment, given } = useParams('ManageMoment');
  const texts = useStrings();
  const styles = useStyle(Journal);
  const userId = useMain(({ awsUser }) => awsUser?.id);
  const [before] = useState(() => ({
    title: moment?.title ?? '',
    description: moment?.description ?? given?.description ?? '',
    files: given?.files ?? ([] as readonly PickedFile[]),
  }));
  const draft = useDraft(moment ? `moment ${moment.id}` : `moment of ${storyId}`, before);
  const { title, description, files } = draft.fields;
  const [editor] = useState(createEditor);
  const { darkMode } = useTheme();

  const ready = Boolean(userId && (title.trim() || wordsOf(description).trim() || files.length));
  const rewritten = description !== before.description;
  const save = async (): Promise<boolean> => {
    const text = { title: title.trim(), description };
    if (moment) void changeMoment(moment, rewritten ? text : { title: text.title });
    // What the device can't keep stays here, where it can be tried again.
    else if (!(await createMoment(storyId, userId!, text, files)).success) return false;
    draft.settle();
    return true;
  };
  const leave = useLeaving(ready && draft.changed, save, draft.settle);

  return (
    <Screen scrolls title={moment ? texts.edit : texts.addMoment}>
      <View role="form" style={styles.form}>
        {draft.restored && (
          <DraftNote
            onDiscard={() => {
              draft.discard();
              editor.setHtml(before.description);
            }}
          />
        )}
        <NarevoTextField
          label={texts.title}
          value={title}
          onChange={(text) => draft.change({ title: text })}
          autoFocus={!moment}
          maxLength={200}
        />
        <View style={styles.writing}>
          <TextEditor
            RichText={editor}
            value={description}
            setValue={(html) => draft.change({ description: html })}
            darkMode={darkMode}
            colorArr={[]}
            singleObj={{}}
          />
          <EditorToolbar editor={editor} />
        </View>
        {!moment && (
          <Photos photos={files} setPhotos={(change) => draft.change(({ files }) => ({ files: change(files) }))} />
        )}
        <MainButton
          style={styles.button}
          title={texts.save}
          disabled={!ready}
          onPress={async () => (await save()) && leave()}
        />
      </View>
    </Screen>
  );
}

/**
 * Asks before the page goes away with changes, whichever way somebody leaves it. What it returns goes back without a
 * question.
 */
function useLeaving(changed: boolean, save: () => Promise<boolean>, forget: () => void): () => void {
  const navigation = useNavigation();
  const settled = useRef(false);
  usePreventRemove(changed, ({ data: { action } }) => {
    const go = () => navigation.dispatch(action);
    if (settled.current) return go();
    void askToLeave().then(async (answer) => {
      if (answer === 'exit') forget();
      if (answer === 'exit' || (answer === 'save' && (await save()))) go();
    });
  });
  return () => {
    settled.current = true;
    goBack();
  };
}

interface PhotosProps {
  photos: readonly PickedFile[];
  setPhotos: (change: (photos: readonly PickedFile[]) => readonly PickedFile[]) => void;
}

function Photos({ photos, setPhotos }: PhotosProps) {
  const texts = useStrings();
  const styles = useStyle(Journal);
  const { accent } = useTheme();
  const add = () =>
    singleImagepicker(({ path, objectName }) => setPhotos((all) => [...all, { path, objectName, mediatype: 'image' }]));
  return (
    <View style={styles.row}>
      {photos.map(({ path, objectName }) => (
        <Touch
          key={objectName}
          aria-label={`${texts.delete}: ${texts.photo}`}
          onPress={() => setPhotos((all) => all.filter((photo) => photo.objectName !== objectName))}
        >
          <Image source={path} accessibilityLabel="" contentFit="cover" style={styles.thumb} />
          <View style={styles.remove}>
            <Image source={IMAGES.close_white} accessibilityLabel="" style={{ width: 14, height: 14 }} />
          </View>
        </Touch>
      ))}
      <Touch aria-label={`${texts.add}: ${texts.photo}`} onPress={add} style={[styles.thumb, styles.addPhoto]}>
        <Image
          source={IMAGES.cameraPlusIcon}
          tintColor={accent}
          accessibilityLabel=""
          style={{ width: 24, height: 24 }}
        />
        <Text style={styles.addPhotoText}>{texts.photo}</Text>
      </Touch>
    </View>
  );
}
