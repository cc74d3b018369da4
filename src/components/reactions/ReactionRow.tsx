import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { lazy, Suspense, useEffect, useRef, useState, type ComponentRef } from 'react';
import { Text, View } from 'react-native';

import { useReactions, type Liked, type Reaction } from '../../api/reactions.ts';
import { lazyImport } from '../../device/lazyImport.ts';
import type { ReactionType } from '../../graphql/types.ts';
import { useStrings } from '../../i18n/index.ts';
import { countformattor } from '../../lib/records.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { getEmojiById } from '../../theme/reactions.ts';
import { useTint } from '../background/useAppBackgroundColor.ts';
import { Touch } from '../buttons/Touch.tsx';
import type { SheetHandle } from '../sheets/Sheet.tsx';
import { EmojiContainer } from './EmojiContainer.tsx';
import { reactionsIn } from './reactionsIn.ts';
import { Reactions } from './reactionStyles.ts';

/** Few ask who it was, so its code comes with the first who does. */
const EmojiReactionsList = lazy(async () => ({
  default: (await lazyImport(() => import('./EmojiReactionsList.tsx'))).EmojiReactionsList,
}));

/** Opens anew with every `turn`. */
function WhoReacted({ turn, likes }: { turn: number; likes: readonly Reaction[] }) {
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => sheet.current?.show(), [turn]);
  return <EmojiReactionsList refSelector={sheet} likes={likes} onClickLater={() => sheet.current?.hide()} />;
}

interface Props {
  of: Liked;
  likes: { items: readonly Reaction[] } | null | undefined;
  /** The faces stand at the other end of the row, behind their number. */
  spread?: boolean;
  /** Whoever may not react still sees the others' reactions. */
  disabled?: boolean;
  /** Of what it stands on, where that isn't the page. */
  colours?: { ground: string; text: string };
}

/** The thumb of a journal or moment, and how others reacted. A long press, or the arrow up, offers more than a thumb. */
export function ReactionRow({ of, likes: list, spread = false, disabled = false, colours }: Props) {
  const styles = useStyle(Reactions);
  const texts = useStrings();
  const theme = useTheme();
  const tint = useTint();
  const { ground = tint, text = theme.text } = colours ?? {};
  const signedIn = useMain(({ awsUser }) => awsUser !== null);
  const { likes, mine, react } = useReactions(of, list);
  const [choosing, setChoosing] = useState(false);
  const [who, setWho] = useState(0);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  const navigation = useNavigation();
  useEffect(() => navigation.addListener('blur', () => setChoosing(false)), [navigation]);

  const press = () => {
    if (!signedIn) return goTo('PreAuthScreen');
    // Whoever wants none of the faces finds the way out here.
    return choosing ? setChoosing(false) : react(mine ? undefined : 'like');
  };
  const choose = () => (signedIn ? setChoosing(!choosing) : goTo('PreAuthScreen'));
  const thumb = useRef<ComponentRef<typeof View>>(null);
  const close = () => {
    setChoosing(false);
    thumb.current?.focus();
  };
  const pick = (reaction: ReactionType) => {
    close();
    void react(reaction);
  };
  // One's own face stands in the place of the thumb.
  const others = reactionsIn(likes.filter((like) => like !== mine));
  const apart = spread && others.length > 0;
  const faces = likes.length > 0 && (
    <Touch
      aria-label={`${texts.reactions}: ${likes.length}`}
      onPress={() => setWho(who + 1)}
      style={[styles.strip, apart && { flexDirection: 'row-reverse' }]}
    >
      {others.length > 0 && (
        <View style={styles.faces}>
          {others.map((reaction, index) => (
            <View
              key={reaction}
              style={[styles.face, { backgroundColor: ground, zIndex: -index, marginStart: index && -7 }]}
            >
              <Image source={getEmojiById(reaction)} accessibilityLabel="" style={styles.faceIcon} />
            </View>
          ))}
        </View>
      )}
      <Text style={[styles.count, { color: text }]}>{countformattor(likes.length) ?? 0}</Text>
    </Touch>
  );
  return (
    <View
      // A finger that lets go of the thumb brings the focus back to it.
      onFocus={() => clearTimeout(leaving.current)}
      onBlur={() => {
        leaving.current = setTimeout(() => setChoosing(false), 150);
      }}
      style={[styles.row, apart && styles.spread, choosing && { zIndex: 9999 }]}
    >
      <Touch
        ref={thumb}
        aria-label={texts.like}
        aria-pressed={Boolean(mine)}
        disabled={disabled}
        onPress={press}
        onLongPress={choose}
        onKeyDown={({ nativeEvent }) => nativeEvent.key === 'ArrowUp' && signedIn && setChoosing(true)}
        style={styles.thumb}
      >
        <Image
          source={mine ? getEmojiById(mine.reaction) : HOME.like_icon_new}
          tintColor={mine ? null : text}
          accessibilityLabel=""
          style={styles.icon}
        />
      </Touch>
      {faces}
      {choosing && <EmojiContainer narrow={spread} onPressEmoji={pick} onClose={close} />}
      {who > 0 && (
        <Suspense fallback={null}>
          <WhoReacted turn={who} likes={likes} />
        </Suspense>
      )}
    </View>
  );
}
