import type { ComponentType } from 'react';

import { useHidden } from '../../api/blocks.ts';
import { useFollows } from '../../api/follows.ts';
import { useList, type Listed } from '../../api/read.ts';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { PersonRow, type PersonBrief } from '../../components/people/PersonRow.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { SettingScreen } from './settingsStyles.ts';

interface Leaving {
  /** Closes the panel before a row leads away. */
  onLeave: () => void;
}

interface Props {
  title: string;
  visible: boolean;
  people: ComponentType<Leaving>;
  onClose: () => void;
}

/** People in a panel over the settings. It closes with the last one. */
export function FollowUnfollowModal({ title, visible, people: List, onClose }: Props) {
  const styles = useStyle(SettingScreen);
  return (
    <Sheet
      visible={visible}
      label={title}
      place="middle"
      onDismiss={onClose}
      onBack={onClose}
      // Also after the last one has left the list, so that it does not open again with the next.
      onGone={onClose}
      style={styles.followListcontainer}
    >
      <SheetTop start title={title} onClose={onClose} />
      <List onLeave={onClose} />
    </Sheet>
  );
}

/** So many are read at a time. */
const page = 25;

export function Followers(props: Leaving) {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const { items, ...list } = useList('getAllMyFollowers', { userId, limit: page });
  return <People {...props} list={{ ...list, items: items.map(({ narevoFollower }) => narevoFollower) }} />;
}

export function Following(props: Leaving) {
  const followerId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const { items, ...list } = useList('getPeopleIFollow', { followerId, limit: page });
  return <People {...props} list={{ ...list, items: items.map(({ narevoUser }) => narevoUser) }} />;
}

/** Nobody is among them who is blocked or has blocked. */
function People({ list, onLeave }: Leaving & { list: Listed<PersonBrief | null> }) {
  const styles = useStyle(SettingScreen);
  const texts = useStrings();
  const follows = useFollows();
  const hidden = useHidden();
  return (
    <PagedList
      list={{ ...list, items: list.items.flatMap((person) => (person && !hidden(person.id) ? [person] : [])) }}
      renderItem={(person) => <PersonRow person={person} follows={follows} onLeave={onLeave} />}
      empty={{ picture: 'no_profiles', message: texts.nothingFound }}
      ghost="person"
      contentStyle={styles.followRows}
    />
  );
}
