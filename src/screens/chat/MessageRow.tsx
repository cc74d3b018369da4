import { Image } from 'expo-image';
import clock from 'lucide-static/dist/esm/icons/clock.mjs';
import { LinearGradient } from 'expo-linear-gradient';
import { useState, type ReactNode } from 'react';
import { Animated, Text, View } from 'react-native';

import { timeOfDay } from '../../api/dates.ts';
import { useTimeText } from '../../api/timeText.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { linkTo } from '../../components/text/link';
import { LinkPreviewer } from '../../components/text/LinkPreviewer.tsx';
import { staysInside } from '../../device/focus';
import { isDesktop } from '../../device/kind';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { piecesOf, quoteOf, runsLeft, type Line } from '../../lib/messages.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { AttachmentProcessor } from './AttachmentProcessor.tsx';
import { ChatMsgs } from './chatStyles.ts';
import { widthBelow } from './frames.ts';
import { dayName } from './times.ts';
import { forgetMessage, sendAgain, type ChatMessageItem } from './useMessages.ts';
import { useSwipe } from './useSwipe.ts';

interface Props {
  line: Line<ChatMessageItem>;
  /** In a conversation of two, faces and names would tell nothing. */
  ofTwo: boolean;
  /** The message that an answer has just led to. */
  found: boolean;
  onReply: (message: ChatMessageItem) => void;
  onMenu: (message: ChatMessageItem) => unknown;
  onQuote: (id: string) => void;
}

const onItsWay = icon(clock, COLORS.white);
/** Dark enough for white words. */
const gradient = [COLORS.primaryColor, COLORS.gradientColor] as const;

/** One message, with its day above it where that begins. */
export function MessageRow({ line: { message, own, begins, named }, ofTwo, found, onReply, onMenu, onQuote }: Props) {
  const styles = useStyle(ChatMsgs);
  const texts = useStrings();
  const [pointed, point] = useState(false);
  const { sender, redacted, status } = message;
  const day = useTimeText(() => (begins ? dayName(message.created ?? '', texts) : ''));
  const answerable = !redacted && !status;
  const reply = () => onReply(message);
  const hold = () => answerable && (own ? onMenu(message) : reply());
  const { place, grip } = useSwipe(answerable ? reply : undefined);
  const name = sender?.fullName ?? texts.formerMember;
  const inside = <Inside message={message} own={own} onHold={hold} onQuote={onQuote} />;
  return (
    <View>
      {begins && (
        <View style={styles.day}>
          <View style={styles.hair} />
          <Text role="heading" aria-level={2} style={styles.dayText}>
            {day}
          </Text>
          <View style={styles.hair} />
        </View>
      )}
      <View
        role="article"
        aria-label={own ? texts.chatYou : name}
        tabIndex={0}
        onFocus={() => point(true)}
        // Its button is there for as long as somebody is on the message or on the button itself.
        onBlur={(event) => point(staysInside(event))}
        onPointerEnter={() => point(true)}
        onPointerLeave={() => point(false)}
        {...grip}
      >
        <Animated.View style={[styles.line, own && styles.ownLine, { transform: [{ translateX: place }] }]}>
          {!own && !ofTwo && (
            <View aria-hidden style={styles.face}>
              {named && <AvatarComponent name={name} signed={sender?.profilePic} size={30} fontSize={11} />}
            </View>
          )}
          <View style={styles.said}>
            {named && <Text style={styles.nameLabel}>{name}</Text>}
            {own ? (
              <LinearGradient
                colors={gradient}
                start={{ x: 0, y: 0 }}
                end={{ x: 1, y: 0 }}
                style={[styles.activeCard, found && styles.shown]}
              >
                {inside}
              </LinearGradient>
            ) : (
              <View style={[styles.card, found && styles.shown]}>{inside}</View>
            )}
          </View>
          {answerable && pointed && <Actions own={own} onPress={own ? hold : reply} />}
        </Animated.View>
        {status === 'refused' && <Refused message={message} />}
      </View>
    </View>
  );
}

/** For whoever has a mouse or a keyboard: fingers swipe or hold the message instead. */
function Actions({ own, onPress }: { own: boolean; onPress: () => unknown }) {
  const styles = useStyle(ChatMsgs);
  const texts = useStrings();
  const { faint } = useTheme();
  return (
    <IconButton
      icon={own ? IMAGES.MoreIcon : IMAGES.chatReplyIcon}
      tintColor={faint}
      size={18}
      label={own ? texts.moreOptions : texts.replyTo}
      onPress={onPress}
      style={[styles.aside, own && styles.ownAside]}
    />
  );
}

function Refused({ message }: { message: ChatMessageItem }) {
  const styles = useStyle(ChatMsgs);
  const texts = useStrings();
  return (
    <View role="alert" style={styles.failed}>
      <Text style={styles.failedText}>{texts.notSent}</Text>
      <TextButton small title={texts.sendAgain} onPress={() => sendAgain(message)} />
      <TextButton small title={texts.delete} onPress={() => forgetMessage(message)} />
    </View>
  );
}

/** What a finger can hold. A mouse selects the words instead. */
function Held({ onHold, children }: { onHold: () => unknown; children: ReactNode }) {
  if (isDesktop()) return <View>{children}</View>;
  return (
    <Touch role="none" onLongPress={onHold} tabIndex={-1}>
      {children}
    </Touch>
  );
}

interface InsideProps {
  message: ChatMessageItem;
  own: boolean;
  onHold: () => unknown;
  onQuote: (id: string) => void;
}

function Inside({ message, own, onHold, onQuote }: InsideProps) {
  const styles = useStyle(ChatMsgs);
  const texts = useStrings();
  const { darkMode } = useTheme();
  const { content, reply, redacted, filename, attachmentName, status } = message;
  const ink = own && styles.ownText;
  const words = content && content !== attachmentName ? content : '';
  const time = useTimeText(() => timeOfDay(message.created ?? ''));
  // The time stands where the last line ends: words of either direction come in a page of either.
  const endsAtEnd = useRightToLeft() === runsLeft(redacted ? texts.deletedMeesage : (words ?? ''));
  return (
    <Held onHold={onHold}>
      {reply && <Quote reply={reply} onPress={() => onQuote(reply.id)} />}
      {filename && !redacted ? <AttachmentProcessor message={message} onLongPress={onHold} /> : null}
      <View style={redacted && styles.body}>
        {redacted && (
          <Image
            source={own || darkMode ? IMAGES.ban_white : IMAGES.ban_dark}
            accessibilityLabel=""
            style={styles.ban}
          />
        )}
        {redacted || words ? (
          <Text
            selectable={!redacted}
            style={[
              styles.text,
              { maxWidth: widthBelow(message, styles.image) },
              ink,
              redacted && styles.deletedText,
              redacted && own && styles.ownDeleted,
            ]}
          >
            {redacted
              ? own
                ? texts.youDeletedMessage
                : texts.deletedMeesage
              : piecesOf(words).map(({ text, kind }, at) =>
                  kind ? (
                    <Text
                      key={at}
                      {...(kind === 'link' && linkTo(text))}
                      style={[ink, kind === 'link' ? styles.link : styles.mention]}
                    >
                      {text}
                    </Text>
                  ) : (
                    text
                  ),
                )}
            {/* Room for the time, which stands beside the last words. Its letters would turn a line that has none of its own. */}
            <Text
              aria-hidden
              style={styles.room}
            >{`\u2068${status === 'sending' ? '\u00a0\u00a0\u00a0' : ''}\u00a0\u00a0\u00a0${time.replace(/\p{L}/gu, '0')}\u2069`}</Text>
          </Text>
        ) : null}
        <View style={[styles.time, (redacted || words) && (endsAtEnd ? styles.timeBeside : styles.timeBefore)]}>
          {status === 'sending' && (
            <Image source={onItsWay} accessibilityLabel={texts.waitsToBeSent} style={styles.clock} />
          )}
          <Text style={[styles.passiveTimeLabel, own && styles.activeTimeLabel]}>{time}</Text>
        </View>
      </View>
      {words ? <LinkPreviewer text={words} {...(own ? { rightChat: true } : { leftChat: true })} /> : null}
    </Held>
  );
}

/** What an answer answers. A press leads to it. */
function Quote({ reply, onPress }: { reply: NonNullable<ChatMessageItem['reply']>; onPress: () => void }) {
  const styles = useStyle(ChatMsgs);
  const texts = useStrings();
  return (
    <Touch onPress={onPress} style={styles.replyPreview}>
      <Text numberOfLines={1} style={styles.sender}>
        {reply.sender?.fullName ?? texts.formerMember}
      </Text>
      <Text numberOfLines={2} style={styles.msg}>
        {reply.redacted ? texts.quotedDeleted : quoteOf(reply) || texts.mediaReply}
      </Text>
    </Touch>
  );
}
