import { useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';

import { timeAgo } from '../../api/dates.ts';
import {
  answerOf,
  answerRequest,
  isPending,
  markAllRead,
  markRead,
  requestOf,
  teamInviteOf,
  useNotifications,
  type Asked,
} from '../../api/notifications.ts';
import { answerTeamInvite } from '../../api/teamPeople.ts';
import { useTimeText } from '../../api/timeText.ts';
import { refreshLists } from '../../cloud/refresh.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { useUnread } from '../../components/header/unread.ts';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Skeleton } from '../../components/loaders/Skeleton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { openAgain } from '../../components/sharing/openAgain.ts';
import { passFocus } from '../../device/focus';
import type { Notification } from '../../graphql/records.ts';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { parseJson } from '../../lib/text.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { Social } from '../../theme/sheets/Social.ts';
import { sentenceOf } from './sentence.ts';

/** What others did that concerns the signed-in person. */
export default function NotiList() {
  const texts = useStrings();
  const styles = useStyle(Social);
  const list = useNotifications();
  const { again } = list;
  const unread = useUnread() ?? 0;
  const known = useRef(unread);
  useEffect(() => {
    if (unread > known.current) again();
    known.current = unread;
  }, [unread, again]);
  const readAll = async () => {
    const marked = await markAllRead();
    if (!marked.success) showFailure(marked.error);
  };
  const asked = newestAsked(list.items);
  return (
    <Screen
      title={texts.Notification}
      end={
        list.items.some(({ isRead }) => !isRead) && (
          <TextButton small title={texts.markAsRead} onPress={readAll} textStyle={styles.all} />
        )
      }
    >
      <PagedList
        list={list}
        ghost="person"
        renderItem={(news) => <NotiCard news={news} request={asked.get(news.id)} />}
        empty={{ picture: 'notif_icon', message: texts.noNotiications }}
        placeholder={<NotificationSkeleton />}
      />
    </Screen>
  );
}

/** Stands in the place of the first notifications while they are on their way. */
function NotificationSkeleton() {
  const styles = useStyle(Social);
  return (
    <View aria-hidden>
      {Array.from({ length: 20 }, (_, at) => (
        <View key={at} style={styles.news}>
          <Skeleton style={styles.greyFace} />
          <View style={styles.greyWords}>
            <Skeleton style={styles.greySentence} />
            <Skeleton style={styles.greyTime} />
          </View>
        </View>
      ))}
    </View>
  );
}

/** The requests by their notifications: whoever has asked again is answered in the newest row. */
function newestAsked(items: readonly Notification[]): Map<string, Asked> {
  const requests = new Map<string, [string, Asked]>();
  for (const news of items) {
    const request = requestOf(news);
    if (request && !requests.has(request.id)) requests.set(request.id, [news.id, request]);
  }
  return new Map(requests.values());
}

function NotiCard({ news, request }: { news: Notification; request: Asked | undefined }) {
  const texts = useStrings();
  const styles = useStyle(Social);
  const { targetUser: actor, targetStorybook: journal, atype } = news;
  const invite = teamInviteOf(news);
  const waits = request ? isPending(request) : invite !== undefined;
  const answered = answerOf(news, request);
  const age = useTimeText(() => timeAgo(news.created ?? ''));
  // An invisible letter of the app's own language: a name in another writing would turn the sentence around.
  const direction = useRightToLeft() ? '\u200f' : '\u200e';
  const toActor = () => {
    void markRead(news);
    if (actor) goTo('ProfileView', { userId: actor.id });
  };
  const open = () => {
    if (invite) return toActor();
    if (atype === 'userprofile' || (!journal && atype !== 'team')) return toActor();
    void markRead(news);
    if (!journal) {
      const { teamId } = parseJson<{ teamId?: string }>(news.notificationParameters) ?? {};
      return goTo('DashBoard', { screen: 'HomeNavigator', params: { tab: 'teams', teamId } });
    }
    if (journal._deleted || journal.deleteFlag) return showToast({ type: 'success', text1: texts.storyNotFound });
    goTo('NewStoryDetailsContainer', { storyId: journal.id, localImage: journal.signedImage?.mediumImage ?? null });
  };
  /** Neither answer can be given while one is on its way, or the list still shows the question. */
  const [answering, setAnswering] = useState(false);
  const answer = async (accepted: boolean) => {
    passFocus();
    void markRead(news);
    // Whoever asks to be let in is no longer in question.
    if (accepted && journal && !(await openAgain(journal, actor ? [actor.id] : undefined))) return;
    setAnswering(true);
    const sent = await (invite ? answerTeamInvite(invite, accepted) : answerRequest(request!, accepted));
    if (sent.success && invite) return refreshLists();
    setAnswering(false);
    if (!sent.success) showFailure(sent.error);
  };
  return (
    <View style={styles.news}>
      <AvatarComponent name={actor?.fullName} signed={actor?.profilePic} size={40} onPress={toActor} />
      <View style={styles.said}>
        <Touch role="link" onPress={open}>
          <Text style={styles.sentence}>
            {direction}
            {sentenceOf(news, texts).map(({ text, bold }, index) => (
              <Text key={index} style={bold && styles.bold}>
                {text}
              </Text>
            ))}
          </Text>
          <Text style={styles.time}>{age}</Text>
        </Touch>
        {answered && <Text style={styles.answered}>{texts[answered]}</Text>}
        {waits && (
          <View style={styles.answers}>
            <TextButton
              title={texts.accept}
              disabled={answering}
              onPress={() => answer(true)}
              textStyle={styles.answer}
            />
            <TextButton
              title={texts.reject}
              disabled={answering}
              onPress={() => answer(false)}
              textStyle={[styles.answer, styles.reject]}
            />
          </View>
        )}
      </View>
      {!news.isRead && <View role="img" aria-label={texts.unread} style={styles.dot} />}
    </View>
  );
}
