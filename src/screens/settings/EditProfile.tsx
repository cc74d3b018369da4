/*
 * Edits the person's own profile. Typed fields are kept apart from the stored record and laid over
 * it for display, and a new picture waits in a state of its own. Saving hands record, typed fields
 * and picture to saveProfile together; the same save serves the button and useLeaving. Email and
 * phone are shown but can't be typed in here, and their button leads to the page that changes
 * them.
 */
import { Image } from 'expo-image';
import calendar from 'lucide-static/dist/esm/icons/calendar.mjs';
import { useState } from 'react';
import { View } from 'react-native';

import { useLeaving } from '../../components/alerts/useLeaving.ts';
import { OwnPicture } from '../../components/avatar/OwnPicture.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { choosePicture } from '../../components/capture/choosePicture.ts';
import type { PickedMedia } from '../../components/capture/pick.ts';
import { DateTimeButton } from '../../components/dates/DateTimeButton';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { changesIn, dayIn, dayText, profileOf, saveProfile, shownDay, type Profile } from './profile.ts';
import { EditProfile as looks } from './settingsStyles.ts';

/** One's own name, picture, birthday and a few words. What they sign in with has a page of its own. */
export default function EditProfile() {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { faint } = useTheme();
  const person = useMain(({ awsUser }) => awsUser);
  const account = useMain(({ auth }) => auth?.attributes);
  // What was typed lies over the record, which may change meanwhile.
  const [typed, setTyped] = useState<Partial<Profile>>({});
  const [picture, setPicture] = useState<PickedMedia>();
  const [saving, setSaving] = useState(false);
  // The later spread wins: with Ann in the record and Anna typed, Anna is shown. A field that was
  // cleared is an empty string, not missing, so it stays empty and doesn't fall back to the
  // record.
  const { fullName, aboutMe, dateBirth } = { ...profileOf(person), ...typed };
  // Takes the field first and gives back its change handler, as in type('aboutMe'). Building on
  // the former state keeps what was typed in the other fields.
  const type = (field: keyof Profile) => (text: string) => setTyped((before) => ({ ...before, [field]: text }));
  const contacts = [
    { label: texts.email, value: account?.email },
    { label: texts.phone, value: account?.phone_number },
  ];

  // Answers false when saveProfile throws, after showing the failure, so the caller can stay on
  // the page. What was typed is kept, as nothing here clears it.
  const save = async (): Promise<boolean> => {
    setSaving(true);
    try {
      await saveProfile(person, typed, picture);
      return true;
    } catch (error) {
      showFailure(error);
      return false;
    } finally {
      setSaving(false);
    }
  };
  // A picked picture counts as a change by itself. For text, what changesIn reports decides, not
  // whether something was typed.
  const changed = picture !== undefined || Object.keys(changesIn(person, typed)).length > 0;
  const leave = useLeaving(changed, save, () => undefined);

  // The button leaves the page after save has answered true, and is disabled while the name is
  // empty or a save is under way. A child's account gets no onPress on its picture, so no new one
  // can be picked there.
  return (
    <Screen
      scrolls
      title={texts.editProfile}
      end={
        <TextButton title={texts.save} disabled={!fullName || saving} onPress={async () => (await save()) && leave()} />
      }
    >
      <View style={styles.picture}>
        <OwnPicture
          name={person?.fullName}
          signed={picture ? undefined : person?.profilePic}
          source={picture?.path}
          label={texts.changePicture}
          {...(person?.acccountType !== 'child' && { onPress: () => choosePicture(setPicture) })}
        />
      </View>
      <View role="form" style={styles.fields}>
        <NarevoTextField
          label={texts.fullName}
          value={fullName}
          onChange={type('fullName')}
          autoComplete="name"
          maxLength={200}
        />
        {contacts.map(
          ({ label, value }) =>
            value && (
              <NarevoTextField
                key={label}
                label={label}
                value={value}
                editable={false}
                end={
                  <IconButton
                    icon={IMAGES.edit_blue}
                    label={texts.changeContact}
                    onPress={() => goTo('ChangeContact')}
                  />
                }
              />
            ),
        )}
        <NarevoTextField
          multiline
          numberOfLines={3}
          label={texts.aboutMe}
          value={aboutMe}
          onChange={type('aboutMe')}
          maxLength={1000}
        />
        <DateTimeButton
          dayOnly
          label={texts.dob}
          value={dayIn(dateBirth)}
          empty={!dateBirth}
          onChange={(date) => type('dateBirth')(dayText(date))}
        >
          <View aria-hidden style={styles.shown}>
            <NarevoTextField
              label={texts.dob}
              value={dateBirth && shownDay(dayIn(dateBirth))}
              placeholder={texts.add}
              tabIndex={-1}
              end={<Image source={icon(calendar, faint)} accessibilityLabel="" style={styles.mark} />}
            />
          </View>
        </DateTimeButton>
      </View>
      {saving && <Loader />}
    </Screen>
  );
}
