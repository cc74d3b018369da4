import { Image } from 'expo-image';
import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';

import { momentDate } from '../../api/dates.ts';
import { showInTimeline, usePrompts, type Prompts } from '../../api/prompts.ts';
import { useFetchNarevoStar } from '../../api/stars.ts';
import { useTimeText } from '../../api/timeText.ts';
import { OnLine, PromptItem, savePromptsToMoments } from '../../components/assistant/PromptItem.tsx';
import { useAssistantSpeaks } from '../../components/assistant/speaks.ts';
import { useOutcome } from '../../components/assistant/useOutcome.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { ScreenLoader } from '../../components/loaders/ScreenLoader.tsx';
import { useLate } from '../../components/loaders/useLate.ts';
import { Screen } from '../../components/screen/Screen.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { gotoRewardsFAQs } from '../../components/stars/gotoRewardsFAQs.ts';
import { fillText, getLanguage, useStrings } from '../../i18n/index.ts';
import { ended } from '../../i18n/news.ts';
import { alert } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { useParams } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { PromptsPage } from './promptsStyles.ts';

/** Stars for new ideas. */
const AI_PROMPTS_REGENERATE_STARS = 2;

/** The assistant's ideas for a journal: each can become a moment, and for stars there are others. */
export default function AIPrompts() {
  const { storyId } = useParams('AIPrompts');
  const texts = useStrings();
  const styles = useStyle(PromptsPage);
  const prompts = usePrompts(storyId);
  const renewal = useRenewal(prompts);
  const speaks = useAssistantSpeaks();
  const now = useTimeText(() => momentDate(new Date().toISOString()));
  const { open, none, creating, renewing, loading, unread, exhausted, again, ask } = prompts;
  const tryAgain = async () => {
    const asked = await ask();
    if (!asked.success) showFailure(asked.error);
  };
  const header = (
    <View style={styles.top}>
      <SheetTop start title={texts.aiPromptUse} onClose={goBack} style={styles.topRow} />
    </View>
  );
  if (creating || (renewing && !open.length))
    return (
      <Screen header={header}>
        <ScreenLoader loaderMsg={texts.loadingPrompts} customTextStyle={{ fontSize: 16, marginHorizontal: 50 }} />
      </Screen>
    );
  return (
    <Screen
      scrolls
      header={header}
      footer={
        open.length > 0 && (
          <MainButton
            title={texts.addToJournal}
            onPress={() => savePromptsToMoments(storyId, open)}
            style={{ alignSelf: 'center' }}
          />
        )
      }
    >
      {open.length ? (
        <>
          <ShowPromptsInStoryDetails storyId={storyId} shown={prompts.inTimeline} />
          {open.map((prompt) => (
            <PromptItem
              key={prompt.id}
              prompt={prompt}
              onAdd={() => savePromptsToMoments(storyId, [prompt])}
              when={now}
              style={styles.line}
            />
          ))}
          <MoreIdeas {...renewal} />
        </>
      ) : loading || unread || none ? (
        // The first ones cost nothing, also when it takes a second try to get them.
        <Instead
          read={{
            loading,
            failed: unread || (none && speaks && !exhausted),
            again: none ? () => void tryAgain() : again,
          }}
          empty={{
            picture: 'aiRedeemStar',
            message: texts.assistantOtherLanguage,
            action: <MainButton title={texts.tryAgain} onPress={tryAgain} />,
          }}
        />
      ) : (
        <NoIdeas {...renewal} />
      )}
    </Screen>
  );
}

interface Renewal {
  balance: number;
  lacking: boolean;
  renewing: boolean;
  /** Has new ideas written, or tells how stars are earned. */
  renew: () => Promise<void>;
}

function useRenewal({ ask, renewing, failed, exhausted }: Prompts): Renewal {
  const texts = useStrings();
  const { balance, again } = useFetchNarevoStar();
  const lacking = balance < AI_PROMPTS_REGENERATE_STARS;
  useOutcome(renewing, () => {
    again();
    const text1 = exhausted ? texts.noNewIdeas : texts.errorRegeneratePrompts;
    if (failed) showToast({ type: exhausted ? 'notification' : 'error', position: 'top', text1, visibilityTime: 3500 });
  });
  const renew = async () => {
    if (lacking) return gotoRewardsFAQs();
    if (renewing) return;
    const asked = await ask();
    if (asked.success) again();
    else showFailure(asked.error);
  };
  return { balance, lacking, renewing, renew };
}

/** Whether the ideas also stand in the journal. */
function ShowPromptsInStoryDetails({ storyId, shown }: { storyId: string; shown: boolean }) {
  const styles = useStyle(PromptsPage);
  const { showPromptsInTimeline: label } = useStrings();
  const [wanted, setWanted] = useState<boolean>();
  const change = async (value: boolean) => {
    setWanted(value);
    const changed = await showInTimeline(storyId, value);
    // The record tells from here on, also when it stays as it was.
    setWanted(undefined);
    if (!changed.success) showFailure(changed.error);
  };
  return (
    <View style={styles.timeline}>
      <Text style={styles.timelineText}>{label}</Text>
      <PaperSwitch label={label} value={wanted ?? shown} onValueChange={(value) => void change(value)} />
    </View>
  );
}

/** The last card: it offers other ideas. */
function MoreIdeas({ balance, lacking, renewing, renew }: Renewal) {
  const styles = useStyle(PromptsPage);
  const late = useLate(renewing);
  const texts = useStrings();
  const { accent } = useTheme();
  const press = async () => {
    const sure =
      lacking ||
      (await alert({
        title: texts.moreIdeas,
        message: `${ended(texts.moreAiPrompts, getLanguage())} ${fillText(texts.aTotalOf, { _: balance })}`,
        cancelable: true,
        buttons: [
          { text: texts.notNow, style: 'cancel' },
          { text: texts.proceed, value: true },
        ],
      }));
    if (sure) await renew();
  };
  return (
    <OnLine style={[styles.line, styles.last]}>
      <View style={styles.more}>
        <Image source={IMAGES.aiRedeemStar} accessibilityLabel="" style={styles.star} />
        <View style={styles.moreWords}>
          <Touch disabled={renewing} aria-busy={renewing} onPress={press} style={styles.moreLink}>
            <Text style={styles.moreText}>{lacking ? texts.insufficientStarsTitle : texts.wantMoreIdeas}</Text>
            {late ? (
              <ActivityIndicator aria-label={texts.loading} color={accent} size="small" />
            ) : (
              <Image source={IMAGES.aiCircleArrow} tintColor={accent} accessibilityLabel="" style={styles.arrow} />
            )}
          </Touch>
          <Text style={styles.balance}>{fillText(texts.aTotalOf, { _: balance })}</Text>
        </View>
      </View>
    </OnLine>
  );
}

/** All ideas have become moments. */
function NoIdeas({ balance, lacking, renew }: Renewal) {
  const styles = useStyle(PromptsPage);
  const texts = useStrings();
  return (
    <View style={styles.empty}>
      <Image source={IMAGES.aiRedeemStar} accessibilityLabel="" style={styles.bigStar} />
      <Text role="heading" aria-level={2} style={styles.emptyTitle}>
        {lacking ? texts.insufficientStarsTitle : texts.moreAiPrompts}
      </Text>
      <View style={styles.emptyBalance}>
        <Text style={styles.balance}>
          {texts.yourAvailableStars} : <Text style={styles.bold}>{balance.toFixed(1)}</Text>
        </Text>
      </View>
      <MainButton
        title={lacking ? texts.learnMore : fillText(texts.yesRedeem, { _: AI_PROMPTS_REGENERATE_STARS })}
        onPress={renew}
        style={styles.button}
      />
    </View>
  );
}
