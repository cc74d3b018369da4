import { useState } from 'react';
import { View } from 'react-native';

import { usePeopleNamed } from '../../api/people.ts';
import { useFollowed } from '../../api/teamPeople.ts';
import { checkCountryCode } from '../../api/phone.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { ChoiceField, type Choice } from '../../components/forms/ChoiceField.tsx';
import { useTrouble } from '../../components/lists/Instead.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { hideUsername } from '../../lib/text.ts';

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
  /** Only one person is wanted, who has an account. */
  single?: boolean;
  /** People who are not offered, since they are in the team. */
  except: ReadonlySet<string>;
}

const isAddress = (text: string) => /^[^\s@,;]+@[^\s@,;]+\.[^\s@,;.]+$|^\+[\d\s().-]{7,}$/.test(text);
/** Faces at a time. */
const most = 20;

const choiceOf = (person: Chosen) => ({
  ...person,
  title: person.fullName ?? '',
  start: (
    <View aria-hidden>
      <AvatarComponent name={person.fullName} signed={person.profilePic} size={24} fontSize={10} />
    </View>
  ),
});

/** Finds people by name or address, among them those whom one follows, and keeps those who are chosen. */
export function PeopleField({ chosen, onChange, single = false, except }: Props) {
  const texts = useStrings();
  const trouble = useTrouble();
  const [text, setText] = useState('');
  const typed = text.trim();
  const number = /^[\d\s+()./-]+$/.test(typed) ? checkCountryCode(typed.replace(/[^\d+]/g, '')) : undefined;
  const found = usePeopleNamed(number ?? text);
  const followed = useFollowed();
  const address = number ?? typed.toLowerCase();
  const people = (typed ? found.items : followed).filter(({ id }) => !except.has(id)).slice(0, most);
  const invited: (Chosen & Choice)[] =
    !single && isAddress(address) && !found.loading && !found.failed && !found.items.length
      ? [
          {
            id: address,
            fullName: hideUsername(address),
            isNew: true,
            title: fillText(texts.clickToAdd, { '{_}': number ?? typed }),
          },
        ]
      : [];

  const note = () => {
    if (!typed) return people.length ? texts.orSelectFriends : undefined;
    if (chosen.some(({ id }) => id === address)) return texts.alreadySelected;
    if (typed.length < 2 || found.loading || people.length || invited.length) return undefined;
    if (found.failed) return trouble;
    if (found.items.length) return texts.alreadyPresent;
    return single ? texts.helperNeedsAccount : texts.noUserFound;
  };

  return (
    <ChoiceField
      label={texts.searchUser}
      options={[...people.map(choiceOf), ...invited]}
      chosen={chosen.map(choiceOf)}
      onChange={(next) =>
        onChange(
          next.map(({ id, fullName, profilePic = null, isNew = false }) => ({ id, fullName, profilePic, isNew })),
        )
      }
      {...(single && { most: 1 })}
      search={{
        text,
        onChange: setText,
        placeholder: single ? texts.searchUser : texts.searchFriendsPlaceholder,
        note: note(),
      }}
    />
  );
}
