/*
 * Lets the assistant rewrite the title or description of a moment and hands the chosen text back.
 * A `Wish` carries the field, its present text and the `take` function that receives the result.
 * `SuggestionModal` opens and closes the sheet by it, `Suggestion` gets the new text from
 * `useSuggestion` and offers tone and length, and saving passes the text to `take`, whose answer
 * is the next wish or none. The parent holds the wish, so each change goes through `onTurn`.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { dayOf } from '../../api/dates.ts';
import { useFetchNarevoStar } from '../../api/stars.ts';
import { RequestFailure } from '../../cloud/request.ts';
import { fillText, useStrings, type TextKey } from '../../i18n/index.ts';
import { checkIfFreeTrialAvailable } from '../../lib/freeTrial.ts';
import { chooseAction } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { htmlOf, wordsOf } from '../../richtext/parse.ts';
import { useConfig } from '../../state/config.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { IconButton } from '../buttons/IconButton.tsx';
import MainButton from '../buttons/MainButton.tsx';
import { NarevoGradientButton } from '../buttons/NarevoGradientButton.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { Skeleton } from '../loaders/Skeleton.tsx';
import { Sheet } from '../sheets/Sheet.tsx';
import { Assistant } from './assistantStyles.ts';
import { Framed } from './Framed.tsx';
import { toldByWriter, useSuggestion, type Wish } from './useSuggestion.ts';

/**
 * Both lists hold keys of the translated texts, so a new entry needs a text under the same name.
 */
const lengths = ['shorter', 'longer', 'simpler', 'casual', 'professional'] as const;
const tones = ['excited', 'sad', 'angry', 'frustrated', 'anxious', 'confident', 'optimistic'] as const;

interface Props {
  /**
   * Undefined closes the sheet.
   */
  wish: Wish | undefined;
  /** Another text is to be worked on, or none any more. */
  onTurn: (next: Wish | undefined) => void;
  /** The stars don't last. */
  onLacking: () => void;
}

/** Has the title or the text of a moment written anew, next to the words that it has. */
export function SuggestionModal({ wish, ...turns }: Props) {
  const texts = useStrings();
  // What it was about still shows while it leaves.
  const [last, setLast] = useState(wish);
  // Set while rendering, so the new wish is drawn at once without a frame of the old one. Both
  // conditions matter: an undefined wish would empty the sheet while it leaves, and setting it
  // without comparing would render forever.
  if (wish && wish !== last) setLast(wish);
  return (
    <Sheet
      scrolls
      visible={Boolean(wish)}
      label={last ? texts[last.field] : ''}
      place="middle"
      onDismiss={() => turns.onTurn(undefined)}
    >
      {last && <Suggestion wish={last} {...turns} />}
    </Sheet>
  );
}

/** One line, and no longer than the field that takes it. */
const titleOf = (text: string) => text.trim().replace(/\s+/g, ' ').slice(0, 200);

/**
 * There is no key on it, so tone and length stay chosen when saving one field leads straight on to
 * the next wish.
 */
function Suggestion({ wish, onTurn, onLacking }: Props & { wish: Wish }) {
  const styles = useStyle(Assistant);
  const texts = useStrings();
  const { accent } = useTheme();
  const [tone, setTone] = useState<string | null>(null);
  const [length, setLength] = useState<string | null>(null);
  const stars = useFetchNarevoStar();
  // What was paid for stays, whatever comes after it.
  const failed = (error: unknown, hasText: boolean) => {
    // Without any text, missing stars lead to the sheet about stars. An error without a message of
    // its own goes to the general failure display and leaves the box open. One with a message
    // shows it as a toast, and closes the box only if there is no text to keep.
    const message = toldByWriter(error);
    if (error instanceof RequestFailure && error.code === 'notEnoughStars' && !hasText) return onLacking();
    if (message === undefined) return showFailure(error);
    if (!hasText) onTurn(undefined);
    showToast({ type: 'error', position: 'top', text1: message, visibilityTime: 3500 });
  };
  const { text, writing, ask } = useSuggestion(wish, failed, stars.again);
  // A title is plain text, while a description is kept as HTML and is reduced to its words for
  // reading.
  const own = wish.field === 'title' ? wish.text : wordsOf(wish.text).trim();
  const save = () => {
    // The result goes back in the form that its field uses: a title of "  A\n day " becomes "A
    // day", and a description is turned into HTML again. If `take` returns null or nothing,
    // `onTurn` gets undefined and the sheet closes.
    if (text.trim()) onTurn(wish.take(wish.field === 'title' ? titleOf(text) : htmlOf(text.trim())) ?? undefined);
  };
  return (
    <View style={styles.box}>
      <View style={styles.head}>
        <Image source={IMAGES.magic_pen} tintColor={accent} accessibilityLabel="" style={styles.vector} />
        <Text role="heading" aria-level={2} style={styles.field}>
          {texts[wish.field]}
        </Text>
        <IconButton
          icon={IMAGES.close_new}
          size={18}
          label={texts.close}
          onPress={() => onTurn(undefined)}
          style={styles.close}
        />
      </View>
      {own ? (
        <ScrollView tabIndex={0} style={styles.own}>
          <Text style={styles.ownText}>{own}</Text>
        </ScrollView>
      ) : null}
      <Framed>
        {writing && !text ? (
          <View aria-busy role="status" aria-label={texts.loading} style={{ gap: 8 }}>
            <Skeleton style={styles.bar} />
            <Skeleton style={styles.bar} />
          </View>
        ) : (
          <ScrollView tabIndex={0} aria-live="polite" aria-busy={writing} style={styles.suggested}>
            <Text style={styles.text}>{text}</Text>
          </ScrollView>
        )}
        <View style={styles.choices}>
          {wish.field === 'description' && (
            <Choice name="length" icon="length_icon" from={lengths} value={length} onChoose={setLength} />
          )}
          <Choice name="tone" icon="filter_icon" from={tones} value={tone} onChoose={setTone} />
        </View>
      </Framed>
      <View style={styles.info}>
        <Image source={IMAGES.info_icon_blue} tintColor={accent} accessibilityLabel="" style={styles.infoIcon} />
        <Price />
        {wish.from === 'storyDetail' && (
          <NarevoGradientButton
            disabled
            suggestionAI
            title={String(stars.balance)}
            label={fillText(texts.starCount, { _: stars.balance })}
            image={IMAGES.invite_star}
            imageSize={styles.star}
            borderRadius={100}
            customStyle={styles.balance}
            textStyle={styles.balanceText}
          />
        )}
      </View>
      <View style={styles.buttons}>
        <MainButton
          title={texts.generate}
          disabled={writing}
          onPress={() => ask({ tone, length })}
          backgroundColor="transparent"
          style={[styles.button, styles.quiet]}
          textStyle={styles.quietText}
        />
        <MainButton title={texts.save} disabled={writing || !text.trim()} onPress={save} style={styles.button} />
      </View>
    </View>
  );
}

/** What a suggestion costs, or until when it costs nothing. */
function Price() {
  const { infoText } = useStyle(Assistant);
  const texts = useStrings();
  // Without a configuration all three are undefined. The line then stays empty unless the trial
  // check says it is free, because the price is compared with undefined; a price of 0 would still
  // be shown.
  const { freeTrialStartDate, freeTrialEndDate, redeemAIStarCount } = useConfig(({ configApi }) => configApi) ?? {};
  // The end date is given noon as its time. JavaScript reads a bare date as midnight in UTC, which
  // is still the day before in zones west of it.
  const free = checkIfFreeTrialAvailable(freeTrialStartDate, freeTrialEndDate);
  return (
    <Text style={infoText}>
      {free
        ? fillText(texts.freeUntil, { _: dayOf(`${freeTrialEndDate}T12:00`) })
        : redeemAIStarCount !== undefined && fillText(texts.redeemStar, { _: redeemAIStarCount })}
    </Text>
  );
}

interface ChoiceProps {
  name: 'length' | 'tone';
  icon: ImageName;
  from: readonly TextKey[];
  /**
   * The translated word itself, not its key, or null as long as nothing was chosen.
   */
  value: string | null;
  onChoose: (label: string) => void;
}

/** How the next suggestion should be. Once something is chosen, it stands in place of the name. */
function Choice({ name, icon, from, value, onChoose }: ChoiceProps) {
  const styles = useStyle(Assistant);
  const texts = useStrings();
  const { accent } = useTheme();
  const choose = async () => {
    // The translated word serves as text and as value, so it is also what `ask` receives as tone
    // or length. It is compared with `value` to mark the present choice.
    const actions = from.map((key) => ({
      text: texts[key],
      value: texts[key],
      chosen: texts[key] === value,
      atOnce: true,
    }));
    // Undefined when the list is closed without a choice; the earlier one then stays. The list has
    // no entry that would set it back to null.
    const chosen = await chooseAction({ title: texts.selectOption, actions });
    if (chosen) onChoose(chosen);
  };
  return (
    <Touch
      aria-label={value ? `${texts[name]}: ${value}` : texts[name]}
      aria-haspopup="dialog"
      onPress={choose}
      style={styles.choice}
    >
      <Image source={IMAGES[icon]} tintColor={accent} accessibilityLabel="" style={styles.choiceIcon} />
      <Text style={styles.choiceText}>{value ?? texts[name]}</Text>
      <Image source={IMAGES.arrow_down} tintColor={accent} accessibilityLabel="" style={styles.arrow} />
    </Touch>
  );
}
