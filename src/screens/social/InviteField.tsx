import { useEffect, useRef, useState } from 'react';
import { Keyboard, ScrollView, Text, TextInput, View } from 'react-native';

import { lengthOf } from '../../api/lookUp.ts';
import { searchUser, type FoundPerson } from '../../api/people.ts';
import type { Invitee } from '../../api/shares.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useAsyncPress } from '../../components/buttons/useAsyncPress.ts';
import { pickContact } from '../../device/contacts';
import { fillText, useFieldSide, useStrings } from '../../i18n/index.ts';
import { alert, chooseAction } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { tellDenied } from '../../messages/tellDenied.ts';
import { showToast } from '../../messages/toast.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Sharing } from '../../theme/sheets/Sharing.ts';
import { addressIn, personFound, stranger } from './invitee.ts';

interface Props {
  /** Sub-accounts of a team have no addresses that one could type. */
  ofTeam: boolean;
  onAdd: (invitee: Invitee) => void;
}

/** Letters from which on a search is worth it, and milliseconds for which the text has to rest. */
const fewest = 3;
const rest = 500;

/** An address or number that isn't finished finds nobody. */
const isWorthSearching = (text: string) =>
  lengthOf(text) >= fewest && (Boolean(addressIn(text)) || !/@|\d{5}/.test(text));

/** Finds people by name, address, number or in the device's contacts. */
export function InviteField({ ofTeam, onAdd }: Props) {
  const texts = useStrings();
  const styles = useStyle(Sharing);
  const { faint } = useTheme();
  const side = useFieldSide();
  const [text, setText] = useState('');
  const [found, setFound] = useState<{ text: string; people: FoundPerson[] }>();
  const [focused, setFocused] = useState(false);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  const typed = text.trim();

  useEffect(() => {
    if (!isWorthSearching(typed)) return undefined;
    let wanted = true;
    const show = (people: FoundPerson[]) => wanted && setFound({ text: typed, people });
    const timer = setTimeout(() => void searchUser(typed).then(show, () => undefined), rest);
    return () => {
      wanted = false;
      clearTimeout(timer);
    };
  }, [typed]);

  const add = (invitee: Invitee) => {
    // What was typed since stays.
    setText((now) => (now === text ? '' : now));
    Keyboard.dismiss();
    onAdd(invitee);
  };

  /** Without its country's code, a number may be another one than the one that was meant. */
  const isMeant = async (phone: string | null | undefined): Promise<boolean> =>
    !phone ||
    typed.startsWith('+') ||
    (await alert({
      title: fillText(texts.numberMeant, { _number: phone }),
      message: texts.numberMeantNote,
      buttons: [
        { text: texts.cancel, style: 'cancel' },
        { text: texts.invite, value: true },
      ],
    })) === true;

  /** What stands in the field now counts, not what an older search has found. */
  const invite = async () => {
    if (!typed || ofTeam) return;
    const address = addressIn(typed);
    if (!(await isMeant(address?.phone))) return;
    let people = found?.text === typed ? found.people : undefined;
    try {
      people ??= await searchUser(typed);
    } catch (error) {
      // Without an answer the server will know who has the address; a name is nobody's yet.
      if (!address) return showFailure(error);
      people = [];
    }
    const [first, second] = people;
    if (address) add(first ? personFound(first, address) : stranger(address));
    else if (first && !second) add(personFound(first));
    else if (first) setFound({ text: typed, people });
    else showToast({ type: 'error', text1: texts.noUserFound, text2: texts.addressWanted });
  };

  /** By the button as well as by the Enter key. */
  const submit = useAsyncPress(invite);

  const fromContacts = async () => {
    const contact = await pickContact?.();
    if (!contact) return;
    if (contact === 'denied')
      return tellDenied(texts.permissionDeninedAlert, texts.contactsDenied, [texts.cancel, texts.goToSettings]);
    const ways = [...contact.phones, ...contact.emails].flatMap((way) => addressIn(way) ?? []);
    const way =
      ways.length > 1
        ? await chooseAction({
            title: contact.name,
            actions: ways.map((value) => ({ text: (value.phone ?? value.email)!, value })),
          })
        : ways[0];
    if (way) {
      const [person] = await searchUser((way.phone ?? way.email)!).catch(() => []);
      add(person ? personFound(person, way) : stranger(way, contact.name));
    } else if (!ways.length) showToast({ type: 'error', text1: texts.noUserFound, text2: texts.addressWanted });
  };

  const people = found?.text === typed ? found.people : undefined;
  // Somebody without an account can be invited all the same.
  const shows = focused && people && (people.length > 0 || !addressIn(typed));
  return (
    <View
      style={styles.inviting}
      onFocus={() => {
        clearTimeout(leaving.current);
        setFocused(true);
      }}
      // The focus may only go on to somebody who was found.
      onBlur={() => {
        leaving.current = setTimeout(() => setFocused(false), 150);
      }}
    >
      <View style={[styles.field, focused && styles.focused]}>
        <TextInput
          value={text}
          onChangeText={setText}
          aria-label={ofTeam ? texts.searchSubAccounts : texts.searchFriendsPlaceholder}
          placeholder={ofTeam ? texts.searchSubAccounts : texts.searchFriendsPlaceholder}
          placeholderTextColor={faint}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
          returnKeyType="go"
          submitBehavior="submit"
          blurOnSubmit={false}
          onSubmitEditing={submit}
          style={[styles.input, side, { outlineWidth: 0 }]}
        />
        {typed !== '' && !ofTeam && (
          <Touch onPress={submit} style={styles.invite}>
            <Text style={styles.inviteText}>{texts.invite}</Text>
          </Touch>
        )}
      </View>
      {pickContact && (
        <IconButton icon={IMAGES.contact_book} label={texts.contacts} onPress={fromContacts} style={styles.contacts} />
      )}
      {shows && (
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.found}>
          {people.map((person) => (
            <RenderUserData
              key={person.id}
              person={person}
              onPress={() => add(personFound(person, addressIn(typed)))}
            />
          ))}
          {!people.length && (
            <View role="status" style={styles.nobody}>
              <Text style={styles.foundText}>{texts.noUserFound}</Text>
            </View>
          )}
        </ScrollView>
      )}
    </View>
  );
}

function RenderUserData({ person, onPress }: { person: FoundPerson; onPress: () => void }) {
  const styles = useStyle(Sharing);
  return (
    <Touch onPress={onPress} style={styles.person}>
      <View aria-hidden>
        <AvatarComponent name={person.fullName} signed={person.profilePic} size={25} fontSize={10} />
      </View>
      <Text numberOfLines={1} style={styles.foundText}>
        {person.fullName}
      </Text>
    </Touch>
  );
}
