/*
 * Draws one person of a sharing list from a ShareListEntry and reports taps through two callbacks,
 * holding no state of its own. The entry decides what is offered: mayRemove brings the bin,
 * mayChange the radio group, and without mayChange the present role stands there as plain text.
 * Neither callback alters the row by itself; it changes once the parent passes a new entry.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';

import type { Permission } from '../../api/shares.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { RadioGroup } from '../../components/forms/RadioButton.tsx';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Sharing } from '../../theme/sheets/Sharing.ts';
import type { ShareListEntry } from './draft.ts';

/**
 * memo compares these props by reference. entriesOf builds new entries on each call, so a row is
 * spared a redraw only while the parent keeps both the entry and the two callbacks the same.
 */
interface Props {
  entry: ShareListEntry;
  onRadioButtonPress: (permission: Permission, person: string) => void;
  /**
   * Takes the whole entry and not just the person, because remove in draft.ts looks at its holder
   * to tell somebody saved from somebody merely added.
   */
  onHandleDelete: (entry: ShareListEntry) => void;
}

/** Who it is, and below what they may do. */
export const SharingListRow = memo(function SharingListRow({ entry, onRadioButtonPress, onHandleDelete }: Props) {
  const texts = useStrings();
  const styles = useStyle(Sharing);
  const { danger } = useTheme();
  // Each roleId is a Permission value, so one list serves as the radio options, as the value
  // handed back on a press and as the lookup for the read-only title. A permission that is not
  // among them shows no title.
  const roles = [
    { roleId: 'read_storybook', title: texts.read },
    { roleId: 'write_book', title: texts.contribute },
    { roleId: 'edit_storybook', title: texts.edit },
  ];
  // mayRemove can be true without mayChange: a reader can leave, and then sees the bin beside a
  // role that is only text.
  const { name, profilePic, invited, invitedBy, permission, unSaved, mayChange, mayRemove, person } = entry;
  return (
    <View role="group" aria-label={name} style={styles.entry}>
      <View aria-hidden>
        <AvatarComponent name={name} signed={profilePic} size="small" />
      </View>
      <View style={styles.words}>
        <View style={styles.who}>
          <View style={styles.named}>
            <View style={styles.names}>
              <Text numberOfLines={1} style={[styles.name, unSaved && styles.unsavedName]}>
                {name}
              </Text>
              {unSaved && (
                <View style={styles.unsaved}>
                  <Text style={styles.unsavedText}>{texts.unsaved}</Text>
                </View>
              )}
            </View>
            {invited && <Text style={styles.note}>{texts.importInvited}</Text>}
            {invitedBy && (
              <Text numberOfLines={1} style={styles.note}>
                {`(${texts.invitedBy} ${invitedBy})`}
              </Text>
            )}
          </View>
          {mayRemove && (
            <IconButton
              icon={IMAGES.delete_orange}
              tintColor={danger}
              label={`${texts.delete}: ${name}`}
              size={20}
              onPress={() => onHandleDelete(entry)}
              style={styles.bin}
            />
          )}
        </View>
        {mayChange ? (
          <RadioGroup
            label={name}
            options={roles}
            active={permission}
            onPress={(_, roleId) => onRadioButtonPress(roleId as Permission, person)}
            style={styles.choices}
          />
        ) : (
          <Text style={styles.note}>{roles.find(({ roleId }) => roleId === permission)?.title}</Text>
        )}
      </View>
    </View>
  );
});
