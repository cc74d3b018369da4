import { Text, View } from 'react-native';

import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { isTablet } from '../../device/kind';
import type { Group } from '../../graphql/records.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamHome } from './teamStyles.ts';

interface Props {
  /** Without an id there is no page about them. */
  person: { id?: string; fullName: string | null; profilePic: string | null };
  /** It is the person who looks. */
  own?: boolean;
  /** What they are in the team. */
  role?: string | undefined;
  /**
   * How many journals they write for the team, as far as one knows: null is for "perhaps some". Nothing for somebody who has only
   * been asked to join.
   */
  journals?: number | null;
  groups: readonly Pick<Group, 'id' | 'groupName'>[];
  /** What somebody has to do for them. */
  wants?: string | undefined;
  /** Without it there is nothing to do about them. */
  onMenu?: (() => unknown) | undefined;
}

/** So many sub-groups are named; the others are counted. */
const mostNamed = 2;

/** Somebody in a team: a face, their journals and their sub-groups. */
export function ProfileCard({ person, own = false, role, journals, groups, wants, onMenu }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamHome);
  const { id, fullName, profilePic } = person;
  const name = own ? texts.you : fullName;
  const more = groups.length - mostNamed;
  return (
    <View role="group" aria-label={name ?? undefined} style={styles.person}>
      <AvatarComponent
        name={fullName}
        signed={profilePic}
        size={isTablet() ? 50 : 60}
        {...(id && { onPress: () => goTo('ProfileView', { userId: id }) })}
      />
      <Text numberOfLines={2} style={styles.personName}>
        {name}
      </Text>
      {role && <Text style={styles.role}>{role}</Text>}
      {journals !== null && (
        <Text style={styles.note}>
          {journals === undefined ? texts.importInvited : `${texts.Journals}: ${journals}`}
        </Text>
      )}
      {wants && <Text style={styles.wants}>{wants}</Text>}
      <View style={styles.groups}>
        {groups.slice(0, mostNamed).map(({ id, groupName }) => (
          <Text key={id} numberOfLines={1} style={styles.group}>
            {groupName}
          </Text>
        ))}
      </View>
      {more > 0 && <Text style={styles.note}>{fillText(texts.moreSubgroups, { _: more })}</Text>}
      {onMenu && (
        <IconButton
          icon={IMAGES.chat_more_dark}
          label={`${texts.moreOptions}: ${name}`}
          onPress={onMenu}
          style={styles.menu}
        />
      )}
    </View>
  );
}
