/*
 * Turns the moments in the store into a gallery and gives it to RoomPage, with a back button on
 * top. The journal itself is read beside it for the permission to read, and a clear refusal
 * replaces the gallery with a message. If the store has no moments, Hanging reads the journal,
 * asks whether it is unlocked and has the scene prepared. It gives way to the gallery as soon as
 * the moments are in the store.
 */
import { useKeepAwake } from 'expo-keep-awake';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { momentDate } from '../../api/dates.ts';
import { useJournal } from '../../api/journals.ts';
import { useNewsOfJournal } from '../../api/newsOfJournal.ts';
import { FREE_MOMENTS, hasUnlocked, prepareScene } from '../../api/scene.ts';
import { filterDeleted } from '../../cloud/records.ts';
import { BackButton } from '../../components/header/BackButton.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useInsets } from '../../components/sheets/insets';
import { useWebViewLife } from '../../components/text/useWebViewLife.ts';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { useMoment, type SceneData } from '../../state/moment.ts';
import { centred, RADIUS, sheet, useStyle } from '../../theme/index.ts';
import { mostPhotos } from './cards.ts';
import RoomPage from './RoomPage.tsx';
import type { Gallery } from './scene.ts';

/** The web view of phones is as large as the screen, and the fingers are for walking. */
const webView = { scrollEnabled: false, style: { flex: 1 } };

/** What hangs on the walls: all moments, or the first ones of a journal that nobody has unlocked. */
function galleryOf({ storyTitle, storyAuther, momentsOfStory }: SceneData): Gallery {
  const { items, isPrimeUser, momentArColor } = momentsOfStory;
  return {
    title: storyTitle ?? '',
    author: storyAuther ?? '',
    accent: typeof momentArColor === 'string' ? momentArColor : '#0B6482',
    moments: items
      .slice(0, isPrimeUser ? undefined : FREE_MOMENTS)
      .map(({ title, date, location, description, media }) => {
        // The medium image is preferred to the thumbnail. An item with neither yields an empty
        // list and so vanishes, leaving no hole among the pictures.
        const pictures = filterDeleted(media?.items).flatMap(
          ({ signedMedia }) => signedMedia?.mediumImage ?? signedMedia?.thumbnailImage ?? [],
        );
        // The date stands in for a missing title and is then left out of the note: with a title
        // the note is "date · place", without one just the place.
        const when = date ? momentDate(date) : '';
        return {
          title: title || when,
          note: [title && when, location].filter(Boolean).join(' · '),
          text: (description ?? '').trim(),
          pictures: pictures.slice(0, mostPhotos),
        };
      }),
  };
}

/** A journal as a gallery to walk through. */
export default function UnityViewScreen() {
  // A browser may refuse it, and has then nothing to end.
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });
  const texts = useStrings();
  const rightToLeft = useRightToLeft();
  const styles = useStyle(looks);
  const { top } = useInsets();
  const data = useMoment(({ momentData }) => momentData);
  // As the key of RoomPage, a new life mounts a new page, which starts at the entrance again.
  const { life, onLost } = useWebViewLife();
  const { storyId } = useParams('UnityViewScreen');
  // The gallery doesn't wait for this: while the journal is still undefined, the moments of the
  // store are shown.
  const { record: journal, ...read } = useJournal(storyId);
  useNewsOfJournal(storyId, read.again);
  // Whoever loses the journal loses its gallery.
  if (journal?.may?.read === false)
    return (
      <Screen>
        <Instead read={read} empty={{ picture: 'vrImage', message: texts.notFound }} />
      </Screen>
    );
  // Comes after all the hooks above, which have to run in the same order in each render.
  if (!data) return <Hanging />;
  const words = { next: texts.nextMoment, previous: texts.previousMoment, failed: texts.no3D };
  return (
    <View style={styles.page}>
      <RoomPage
        key={life}
        gallery={galleryOf(data)}
        words={words}
        rightToLeft={rightToLeft}
        dom={{ ...webView, onRenderProcessGone: onLost }}
      />
      <View style={[styles.back, { top: top + 12 }]}>
        <BackButton onWhite />
      </View>
    </View>
  );
}

/** A reload has taken everything off the walls. */
function Hanging() {
  const texts = useStrings();
  const { storyId } = useParams('UnityViewScreen');
  const { record: journal, ...read } = useJournal(storyId);
  const [failed, setFailed] = useState(false);
  // True from the arrival of the journal until something fails. Success isn't noted here, since
  // the parent then drops this component.
  const hangs = journal !== undefined && !failed;
  useEffect(() => {
    if (!hangs) return;
    // The answer about unlocking goes into prepareScene, so the two run in turn, and one catch
    // serves both.
    hasUnlocked(journal.id)
      .then((whole) => prepareScene(journal, whole))
      .catch(() => setFailed(true));
  }, [hangs, journal]);
  // Clearing the failure makes hangs true again if the journal is there, and that starts the
  // effect anew; a journal that failed to load is read again.
  const again = () => {
    setFailed(false);
    read.again();
  };
  return (
    <Screen>
      <Instead
        read={{ loading: hangs || read.loading, failed: failed || read.failed, again }}
        empty={{ picture: 'vrImage', message: texts.notFound }}
      />
    </Screen>
  );
}

/**
 * The page has the same ground as RoomPage and the scene, so the colour doesn't change while the
 * gallery opens.
 */
const looks = sheet(({ shadow }) => ({
  page: { flex: 1, backgroundColor: '#efe9dd' },
  back: {
    position: 'absolute',
    start: 12,
    ...centred,
    borderRadius: RADIUS.round,
    backgroundColor: '#ffffff',
    ...shadow,
  },
}));
