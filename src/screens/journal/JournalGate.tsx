import { useEffect, useRef, type ReactElement } from 'react';

import { useHidden } from '../../api/blocks.ts';
import { useJournal, useMoments } from '../../api/journals.ts';
import { useNews } from '../../api/live.ts';
import type { PublicTemplate } from '../../api/public.ts';
import type { Listed } from '../../api/read.ts';
import { useTemplate } from '../../api/templates.ts';
import { asVisitorsOwn } from '../../api/visitors.ts';
import { useLeaving } from '../../components/alerts/useLeaving.ts';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { ShownMoment } from '../../graphql/records.ts';
import { sortMoments } from '../../lib/momentOrder.ts';
import { askToLeave } from '../../messages/askToLeave.ts';
import { useParams } from '../../navigation/navigation.ts';
import { askToEndJournal } from '../../session/discarding.ts';
import { searchReducer, useSearch } from '../../state/search.ts';
import type { MomentOrder } from './actions.ts';
import { CoveredSkeleton, JournalSkeleton } from './JournalSkeleton.tsx';
import { Gone, Locked } from './Locked.tsx';
import type { ShownJournal } from './shown.ts';
import { signUpFirst } from './signUpFirst.ts';

interface Props {
  /** The order of the moments, where it isn't the journal's own. */
  order?: MomentOrder;
  /** Draws a journal that the person may read. */
  children: (journal: ShownJournal, moments: Listed<ShownMoment>) => ReactElement;
}

/** The journal that the page was opened with, or why there is none to be seen. */
export function JournalGate(props: Props): ReactElement {
  const { storyId, storyObject, guestTemplate } = useParams('NewStoryDetailsContainer');
  const id = storyId ?? storyObject?.id;
  if (guestTemplate && storyObject) return <VisitorsTemplate key={id} {...props} template={storyObject} />;
  return id ? <Journal key={id} {...props} id={id} /> : <Gone />;
}

/** A journal by its id, with its moments page by page. */
function Journal({ id, order, children }: Props & { id: string }) {
  const { record: journal, ...read } = useJournal(id);
  const hidden = useHidden();
  const moments = useMoments(id, order ?? journal?.arrangement);
  const look = (changed: string | null) => {
    read.again();
    // Its own record says nothing about its moments, unless the person is only let in now.
    if (changed !== id || !journal?.may?.read) moments.look(changed);
  };
  useNews('journal', look, id);
  // Whoever may do more or less in it from now on may do so with each of its moments.
  const rights = journal?.may && JSON.stringify(journal.may);
  const known = useRef(rights);
  const { again } = moments;
  useEffect(() => {
    if (known.current && rights && rights !== known.current) again();
    known.current = rights ?? known.current;
  }, [rights, again]);
  // Whoever is taken out of its team is told that, and nothing of the journal.
  useNews(journal?.astate === 'team' ? 'teams' : undefined, () => look(id));
  if (!journal) return read.loading || read.failed ? <Waiting read={read} /> : <Gone />;
  // The server closes these, too, but not to the owner's parent account.
  if (hidden(journal.userId) && !journal.may?.delete) return <Gone />;
  // A journal that its team doesn't show, or that is blocked, is none to ask for.
  if (journal.may?.read === false)
    return ['team', 'blocked'].includes(journal.astate) ? <Gone /> : <Locked journal={journal} />;
  return children(journal, moments);
}

/** A journal to start from, before anybody has signed in; or what the visitor has made of it on this device. */
function VisitorsTemplate({ template, order, children }: Props & { template: PublicTemplate }) {
  const { journal, ...read } = useTemplate(template.id);
  const own = useSearch(({ guestStories }) => (guestStories?.id === template.id ? guestStories : undefined));
  useLeaving(Boolean(own?.editedGuestTemplate), saveLater, forgetOwn, {
    ask: async () => {
      const answer = await askToLeave();
      return answer === 'exit' && own && !(await askToEndJournal(own)) ? undefined : answer;
    },
  });
  if (own) {
    const visitors = asVisitorsOwn(own, order);
    return children(visitors.journal, { ...read, loading: false, failed: false, items: visitors.moments });
  }
  const items = sortMoments(journal?.narevoMoments.items ?? [], order ?? journal?.arrangement).map((moment) => ({
    ...moment,
    media: moment.media?.items ?? [],
  }));
  return children({ ...(journal ?? template), isGuestUser: true, incomplete: !journal }, { ...read, items });
}

/** The page stays until the visitor has signed up. */
function saveLater(): Promise<boolean> {
  signUpFirst();
  return Promise.resolve(false);
}

const forgetOwn = () => searchReducer({ type: 'SET_GUEST_STORIES', guestStories: null });

function Waiting({ read }: { read: { loading: boolean; failed: boolean; again: () => void } }) {
  const { localImage } = useParams('NewStoryDetailsContainer');
  if (read.loading && localImage)
    return (
      <Screen header={null}>
        <CoveredSkeleton cover={localImage} />
      </Screen>
    );
  return (
    <Screen>
      <Instead read={read} empty={{ picture: 'image_404', message: '' }} placeholder={<JournalSkeleton />} />
    </Screen>
  );
}
