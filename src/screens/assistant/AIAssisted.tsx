import { Image } from 'expo-image';
import { useEffect, useRef, useState, type ComponentRef } from 'react';
import { Keyboard, ScrollView, Text, TextInput, View } from 'react-native';

import { assistedCategory } from '../../../schema/categories.ts';
import { createJournalFrom, formOf } from '../../api/journalForm.ts';
import { mediaNameHelper } from '../../api/media.ts';
import { useLeaving } from '../../components/alerts/useLeaving.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { NarevoHeader } from '../../components/header/NarevoHeader.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { growing } from '../../device/growing';
import { useFieldSide, useStrings } from '../../i18n/index.ts';
import { getRandomInt } from '../../lib/text.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';
import { askToThrowAway } from '../../session/discarding.ts';
import { MainContext, mainReducer } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, useDeviceClass, useStyle, useTheme } from '../../theme/index.ts';
import { AIChatCard, AssistantSays } from './AIChatCard.tsx';
import { Assisted } from './assistedStyles.ts';
import { Preview } from './Preview.tsx';
import type { AssistedJournal } from './reply.ts';
import { useConversation } from './useConversation.ts';

/** Makes a journal that only its owner sees. Resolves with its id, once the device has kept it with its cover. */
async function finish({ title = '', description = '', cover = '' }: AssistedJournal): Promise<string | undefined> {
  const person = MainContext.get().awsUser;
  if (!person) return undefined;
  const files = [{ path: cover, objectName: mediaNameHelper('cover.jpg', 'image') }];
  const form = { ...formOf(), title, description, files, categories: [assistedCategory.id] };
  const made = await createJournalFrom({ ...form, visibility: 'private', allowAIPrompts: true }, person);
  if (made.success) return made.data;
  showFailure(made.error);
  return undefined;
}

/** Leads to a journal by a conversation: a title, a description and a cover, each with something to choose from. */
export default function AIAssisted() {
  const texts = useStrings();
  const styles = useStyle(Assisted);
  const beside = useDeviceClass() === 'largeTablet';
  const talk = useConversation();
  const { entries, journal, waiting } = talk;
  const [making, setMaking] = useState(false);
  const [created, setCreated] = useState<string>();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const begun = Boolean(journal.title ?? journal.description ?? journal.cover);
  const complete = Boolean(journal.title && journal.description && journal.cover);

  useEffect(() => {
    const follow = setTimeout(() => scroller.current?.scrollToEnd({ animated: true }), 300);
    return () => clearTimeout(follow);
  }, [entries, journal, created]);

  // Half a journal can't be kept: whoever goes is asked.
  const leave = useLeaving(
    begun && created === undefined,
    () => Promise.resolve(true),
    () => undefined,
    {
      ask: async () => ((await askToThrowAway()) ? 'exit' : undefined),
    },
  );
  const restart = async () => {
    if (begun && created === undefined && !(await askToThrowAway())) return;
    leave();
    mainReducer({ type: 'SET_SHOW_MODAL', payload: getRandomInt() });
  };
  const make = async () => {
    setMaking(true);
    const id = await finish(journal);
    if (id !== undefined) talk.settle();
    setCreated(id);
    setMaking(false);
  };
  const eye = (
    <IconButton
      icon={IMAGES.white_eye}
      tintColor={COLORS.white}
      size={24}
      label={texts.preview}
      onPress={() => goTo('PreviewPage', { storyDetail: journal })}
      style={[styles.eye, !complete && styles.floating]}
    />
  );
  return (
    <Screen
      header={
        <NarevoHeader
          headerTitle={`${texts.newJournal} - ${texts.aiAssisted}`}
          rightBtnTitle={texts.restart}
          rightBtnOnpress={restart}
        />
      }
    >
      <View style={styles.panes}>
        <View style={styles.talk}>
          <ScrollView
            ref={scroller}
            role="log"
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.messages}
          >
            {entries
              .filter(({ hidden }) => !hidden)
              .map((entry) => (
                <AIChatCard key={entry.id} entry={entry} talk={talk} journalCreated={created !== undefined} />
              ))}
            {created !== undefined && <Created id={created} journal={journal} />}
          </ScrollView>
          {begun && !complete && !beside && eye}
          {created === undefined && (
            <View style={styles.foot}>
              {complete ? (
                <View style={styles.footRow}>
                  <NarevoGradientButton
                    title={texts.finish}
                    isLoading={making}
                    onPress={make}
                    borderRadius={25}
                    customStyle={styles.finish}
                    textStyle={styles.finishText}
                  />
                  {!beside && eye}
                </View>
              ) : (
                <WriteMessageContainer disabled={waiting} onPressSend={talk.say} />
              )}
            </View>
          )}
        </View>
        {beside && (
          <View style={styles.aside}>
            <Preview journal={journal} backBtnVisible={false} />
          </View>
        )}
      </View>
      {making && <Loader />}
    </Screen>
  );
}

/** The line to write on. */
function WriteMessageContainer({ disabled, onPressSend }: { disabled: boolean; onPressSend: (text: string) => void }) {
  const styles = useStyle(Assisted);
  const texts = useStrings();
  const { faint, title } = useTheme();
  const [words, setWords] = useState('');
  const side = useFieldSide();
  const off = disabled || !words.trim();
  const send = () => {
    if (off) return;
    Keyboard.dismiss();
    onPressSend(words.trim());
    setWords('');
  };
  return (
    <View role="form" style={styles.footRow}>
      <TextInput
        aria-label={texts.typeMessage}
        placeholder={texts.typeMessage}
        placeholderTextColor={faint}
        value={words}
        onChangeText={setWords}
        {...growing}
        maxLength={2000}
        blurOnSubmit
        onSubmitEditing={send}
        style={[styles.field, side]}
      />
      <Touch aria-label={texts.send} disabled={off} onPress={send} style={[styles.send, off && styles.sendOff]}>
        <Image source={IMAGES.sendMsg_dark} tintColor={title} accessibilityLabel="" style={styles.addIcon} />
      </Touch>
    </View>
  );
}

/** The last words of the assistant lead to the new journal. */
function Created({ id, journal }: { id: string; journal: AssistedJournal }) {
  const styles = useStyle(Assisted);
  const texts = useStrings();
  const open = () =>
    goTo('NewStoryDetailsContainer', { storyId: id, navPage: 'Home', localImage: journal.cover ?? null });
  return (
    <AssistantSays>
      <Text style={styles.text}>{texts.enjoyJournaling}</Text>
      <Touch role="link" onPress={open} style={{ minHeight: 44, justifyContent: 'center' }}>
        <Text style={[styles.link, styles.underlined]}>{journal.title}</Text>
      </Touch>
      <View style={styles.tagline}>
        <Text style={styles.taglineMain}>{texts.everyoneHasStory}</Text>
        <Text style={styles.text}>- {texts.shareYours}</Text>
      </View>
    </AssistantSays>
  );
}
