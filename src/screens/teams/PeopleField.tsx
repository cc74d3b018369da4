import { useState } from 'react';
import { Text, View } from 'react-native';

import { usePeopleNamed } from '../../api/people.ts';
import { useFollowed } from '../../api/teamPeople.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamPeople } from './teamPeopleStyles.ts';

/** Somebody who was found, or an address behind which there may be nobody yet. */
export interface Chosen {
  id: string;
  fullName: string | null;
  profilePic?: string | null;
  isNew?: boolean;
}

interface Props {
  chosen: readonly Chosen[];
  onChange: (chosen: readonly Chosen[]) => void;
  /** Only one person is wanted. */
  single?: boolean;
  /** People who are not offered, since they are in the team. */
  except: ReadonlySet<string>;
}

const isAddress = (text: string) => /^[^\s@,;]+@[^\s@,;]+\.[^\s@,;.]+$|^\+[\d\s().-]{7,}$/.test(text);
/** "anna@example.com" is shown as "an**@example.com". */
const hideUsername = (address: string) =>
  address.replace(/^(..)([^@]*)(?=@)/, (_, start: string, rest: string) => start + '*'.repeat(rest.length));

/** Finds people by name or address, among them those whom one follows, and keeps those who are chosen. */
export function PeopleField({ chosen, onChange, single = false, except }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const [text, setText] = useState('');
  const found = usePeopleNamed(text);
  const followed = useFollowed();
  const typed = text.trim();
  const isOffered = ({ id }: Chosen) => !except.has(id) && !chosen.some((one) => one.id === id);
  const people: readonly Chosen[] = (typed ? found.items : followed).filter(isOffered);
  const invites = !single && isAddress(typed) && !found.loading && !people.length;

  const add = (person: Chosen) => {
    setText('');
    onChange(single ? [person] : [...chosen, person]);
  };
  const addAddress = () => {
    const id = typed.toLowerCase();
    if (chosen.some((one) => one.id === id)) return showToast({ type: 'success', text1: texts.alreadySelected });
    add({ id, fullName: hideUsername(id), isNew: true });
  };

  return (
    <View style={styles.field}>
      {chosen.map((person) => (
        <Touch
          key={person.id}
          role="checkbox"
          aria-checked
          aria-label={person.fullName ?? ''}
          onPress={() => onChange(chosen.filter(({ id }) => id !== person.id))}
          style={[styles.person, styles.chosen]}
        >
          <Face {...person} />
          <Text style={styles.remove}>×</Text>
        </Touch>
      ))}
      {!(single && chosen.length) && (
        <>
          <NarevoTextField
            label={texts.searchUser}
            value={text}
            onChange={setText}
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="off"
          />
          {!typed && people.length > 0 && <Text style={styles.caption}>{texts.orSelectFriends}</Text>}
          {people.slice(0, 20).map((person) => (
            <Touch key={person.id} aria-label={person.fullName ?? ''} onPress={() => add(person)} style={styles.person}>
              <Face {...person} />
            </Touch>
          ))}
          {invites && (
            <Touch onPress={addAddress} style={styles.person}>
              <Text style={styles.link}>{fillText(texts.clickToAdd, { '{_}': typed })}</Text>
            </Touch>
          )}
          {typed.length > 2 && !found.loading && !people.length && !invites && (
            <Text role="status" style={styles.caption}>
              {texts.noUserFound}
            </Text>
          )}
        </>
      )}
    </View>
  );
}

function Face({ fullName, profilePic }: Chosen) {
  const styles = useStyle(TeamPeople);
  return (
    <>
      <View aria-hidden>
        <AvatarComponent name={fullName} signed={profilePic} size={36} />
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {fullName}
      </Text>
    </>
  );
}
