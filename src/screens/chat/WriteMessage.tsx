import { Image } from 'expo-image';
import { lazy, Suspense, useState, type ComponentRef, type RefObject } from 'react';
import { ScrollView, Text, View, type TextInput, type TextInputProps } from 'react-native';

import { longestMessage } from '../../../schema/limits.ts';
import { sendChannelMessage, type ComposerMedia } from '../../api/chatWrites.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { growing } from '../../device/growing';
import { randomId } from '../../device/ids.ts';
import { isDesktop } from '../../device/kind';
import { lazyImport } from '../../device/lazyImport.ts';
import { useFieldSide, useStrings } from '../../i18n/index.ts';
import { getAttachmentType, keywordAt, withMentions, type Mention } from '../../lib/messages.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { messageDraft, useDraft } from '../../session/drafts.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { ChatMsgs } from './chatStyles.ts';
import { MentionInput } from './MentionInput';
import { pickAttachment } from './pickAttachment.ts';
import { useMembers } from './useMembers.ts';

// Players come when there is something to play.
const ChatVideo = lazy(() => lazyImport(() => import('./ChatVideo.tsx')));

/** The message that is being answered, as its answer will show it. */
export interface ReplyData {
  msgId: string;
  sender: string;
  msg: string;
}

interface Draft {
  msg: string;
  /** People who were chosen behind an "@". */
  mentions: readonly Mention[];
  /** One at most. */
  files: readonly ComposerMedia[];
  reply: ReplyData | null;
}
const empty: Draft = { msg: '', mentions: [], files: [], reply: null };

/** What stands in the field stays with its conversation until it is sent. */
export const useComposer = (channelId: string) => useDraft(messageDraft(channelId), empty);

export type Field = ComponentRef<typeof TextInput>;

interface Props {
  channelId: string;
  composer: ReturnType<typeof useComposer>;
  /** Where the words are typed. */
  field: RefObject<Field | null>;
  /** Hears which message is on its way. */
  onSend: (id: string) => void;
}

/** The field in which one writes: words with mentions, one file, and the message that they answer. */
export function WriteMessage({ channelId, composer: { fields, change, discard }, field, onSend }: Props) {
  const styles = useStyle(ChatMsgs);
  const texts = useStrings();
  const { faint, text } = useTheme();
  const side = useFieldSide();
  const [focused, setFocused] = useState(false);
  const [cursor, setCursor] = useState(0);
  const { msg, mentions, files, reply } = fields;
  const [media] = files;
  const keyword = keywordAt(msg, cursor);
  const [closed, close] = useState(false);
  const people = useCandidates(channelId, focused && !closed ? keyword : undefined);
  /** The one of them whom Enter takes: after an "@" alone it sends, until the arrows have chosen somebody. */
  const [chosen, mark] = useState<number>();
  const marked = chosen ?? (keyword ? 0 : undefined);
  const ready = msg.trim().length > 0 || media !== undefined;

  const send = async () => {
    if (!ready) return;
    const content = withMentions(msg, mentions);
    if (content.length > longestMessage) return showFailure('tooLarge');
    const id = randomId();
    const sent = sendChannelMessage({
      id,
      channelId,
      content,
      media,
      replyToId: reply?.msgId,
    });
    discard(sent);
    close(false);
    // Whoever sends a photo alone wants to see it, and no keyboard over it.
    if (focused || isDesktop()) field.current?.focus();
    onSend(id);
    const kept = await sent;
    if (kept.success) return;
    showFailure(kept.error);
    change((now) => (now.msg || now.files.length ? now : fields));
  };
  const attach = () => pickAttachment(texts, (picked) => change({ files: [picked] }));
  const mention = (person: Mention) => {
    const before = `${msg.slice(0, cursor - (keyword ?? '').length)}${person.name} `;
    change({
      msg: before + msg.slice(cursor),
      mentions: [...mentions.filter(({ name }) => name !== person.name), person],
    });
    setCursor(before.length);
    field.current?.focus();
  };
  /** With a keyboard, Enter sends and Shift begins a new line; fingers have a button for it. */
  const onKeyPress: TextInputProps['onKeyPress'] = (event) => {
    const { key, shiftKey, isComposing } = event.nativeEvent as {
      key: string;
      shiftKey?: boolean;
      isComposing?: boolean;
    };
    const step = { ArrowDown: 1, ArrowUp: -1 }[key];
    if (key === 'Escape') return close(true);
    if (isComposing || !isDesktop() || !(step ? people.length : key === 'Enter' && !shiftKey)) return;
    event.preventDefault();
    const person = people[marked ?? -1];
    if (step) mark(((marked ?? (step > 0 ? -1 : 0)) + step + people.length) % people.length);
    else if (person) mention(person);
    else void send();
  };

  return (
    <View style={styles.write}>
      <Candidates people={people} marked={isDesktop() ? marked : undefined} onChoose={mention} />
      <View role="form" aria-label={texts.typeMessage} style={styles.writeColumn}>
        <View style={[styles.box, focused && styles.focused]}>
          {reply && (
            <View style={styles.previewContainer}>
              <View style={[styles.replyPreview, styles.previewWords]}>
                <Text numberOfLines={1} style={styles.sender}>
                  {reply.sender}
                </Text>
                <Text numberOfLines={1} style={styles.msg}>
                  {reply.msg}
                </Text>
              </View>
              <IconButton
                icon={IMAGES.close_white}
                tintColor={faint}
                size={16}
                label={texts.close}
                onPress={() => change({ reply: null })}
              />
            </View>
          )}
          {media && <Preview media={media} onRemove={() => change({ files: [] })} />}
          <View style={styles.field}>
            <MentionInput
              ref={field}
              mentions={mentions}
              // With a keyboard, whoever opens a conversation can write at once.
              autoFocus={isDesktop()}
              {...growing}
              value={msg}
              onChangeText={(next) => {
                // After a message has left, the cursor still stands where its end was.
                const end = Math.min(next.length, Math.max(0, cursor + next.length - msg.length));
                setCursor(end);
                mark(undefined);
                if (keywordAt(next, end) === undefined) close(false);
                change({ msg: next });
              }}
              onSelectionChange={({ nativeEvent }) => setCursor(nativeEvent.selection.end)}
              onKeyPress={onKeyPress}
              onFocus={() => setFocused(true)}
              onBlur={() => setTimeout(() => setFocused(field.current?.isFocused() ?? false), 150)}
              aria-label={texts.typeMessage}
              placeholder={texts.typeMessage}
              placeholderTextColor={faint}
              style={[styles.input, side, { outlineWidth: 0 }]}
            />
            <IconButton
              icon={IMAGES.msgAttachmentPin_dark}
              tintColor={text}
              label={texts.attachFile}
              onPress={attach}
            />
          </View>
        </View>
        <Touch aria-label={texts.send} disabled={!ready} onPress={send} style={[styles.send, !ready && styles.sendOff]}>
          <Image source={IMAGES.sendMsg_white} accessibilityLabel="" style={styles.chatIcon} />
        </Touch>
      </View>
    </View>
  );
}

/** The file that goes with the message. */
function Preview({ media: { path, filename, mime }, onRemove }: { media: ComposerMedia; onRemove: () => void }) {
  const styles = useStyle(ChatMsgs);
  const texts = useStrings();
  const { faint } = useTheme();
  const kind = getAttachmentType(filename, mime);
  const isPicture = kind === 'image';
  return (
    <View style={styles.previewContainer}>
      <View style={styles.preview}>
        {kind === 'video' && path ? (
          <Suspense>
            <ChatVideo key={path} url={path} small />
          </Suspense>
        ) : (
          <Image
            source={isPicture && path ? path : IMAGES.chatDocIcon}
            contentFit={isPicture ? 'cover' : 'contain'}
            accessibilityLabel=""
            style={isPicture ? styles.filled : styles.previewDoc}
          />
        )}
      </View>
      <Text numberOfLines={2} style={styles.previewName}>
        {filename}
      </Text>
      <IconButton
        icon={IMAGES.close_white}
        tintColor={faint}
        size={16}
        label={`${texts.delete}: ${filename}`}
        onPress={onRemove}
      />
    </View>
  );
}

interface Candidate extends Mention {
  picture: string | null | undefined;
}

/** Whose name holds what stands behind the "@"; an empty keyword fits everybody. */
function useCandidates(channelId: string, keyword: string | undefined): Candidate[] {
  const { items } = useMembers(channelId);
  if (keyword === undefined) return [];
  const sought = keyword.toLocaleLowerCase();
  return items
    .map(({ state, userId, narevoUser }) => ({
      id: userId,
      name: (state === 'in' && narevoUser?.fullName) || '',
      picture: narevoUser?.profilePic,
    }))
    .filter(({ name }) => name && name.toLocaleLowerCase().includes(sought));
}

interface CandidatesProps {
  people: readonly Candidate[];
  marked: number | undefined;
  onChoose: (person: Mention) => void;
}

function Candidates({ people, marked, onChoose }: CandidatesProps) {
  const styles = useStyle(ChatMsgs);
  if (!people.length) return null;
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.candidates}>
      {people.map(({ id, name, picture }, at) => (
        <Touch
          key={id}
          tabIndex={-1}
          aria-pressed={at === marked}
          onPress={() => onChoose({ id, name })}
          style={[styles.candidate, at === marked && styles.marked]}
        >
          <View aria-hidden>
            <AvatarComponent name={name} signed={picture} size={28} fontSize={11} />
          </View>
          <Text numberOfLines={1} style={styles.candidateName}>
            {name}
          </Text>
        </Touch>
      ))}
    </ScrollView>
  );
}
