/*
 * Edits the name, picture and sub-groups of an existing child; the user name is shown but can't be
 * changed. Input is held in local state until save, which uploads a new picture if there is one,
 * then sends the changed fields together with the sub-groups. Failures of either step are shown
 * and keep the form open with its input.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { storeFileInS3 } from '../../api/media.ts';
import { __updateChildUser } from '../../api/teamChanges.ts';
import { groupsOfChild, type Child } from '../../api/teamParts.ts';
import { OwnPicture } from '../../components/avatar/OwnPicture.tsx';
import MainButton from '../../components/buttons/MainButton.tsx';
import { choosePicture } from '../../components/capture/choosePicture.ts';
import type { PickedMedia } from '../../components/capture/pick.ts';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import type { Group } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useStyle } from '../../theme/index.ts';
import { ChildForm } from './childFormStyles.ts';
import { GroupChoice } from './GroupChoice.tsx';

interface Props {
  child: Child;
  /** The sub-groups that the person sees. */
  groups: readonly Group[];
  onDone: () => void;
}

/** Changes how others see a child, and where it belongs. */
export function EditMember({ child, groups, onDone }: Props) {
  const texts = useStrings();
  const styles = useStyle(ChildForm);
  const [fullName, setFullName] = useState(child.fullName ?? '');
  // Undefined as long as no new picture is picked; the avatar then shows the stored one, and save
  // uploads nothing.
  const [picture, setPicture] = useState<PickedMedia>();
  // Read from the child on the first render only, like the name above. A later change of the child
  // doesn't overwrite what was chosen here.
  const [chosen, setChosen] = useState<readonly string[]>(() => groupsOfChild(child).map(({ groupId }) => groupId));
  const [saving, setSaving] = useState(false);

  const save = async () => {
    setSaving(true);
    try {
      // The upload comes before the record, so that profilePic doesn't name a file that isn't
      // stored yet. If it throws, the child isn't updated at all.
      if (picture) await storeFileInS3(picture.path, picture.objectName);
      const name = fullName.trim();
      // Holds only what differs. With a stored name of 'Ann', typing 'Ann ' is trimmed to the same
      // name and leaves fullName out; without a new picture the object is then empty.
      const fields = {
        ...(name !== child.fullName && { fullName: name }),
        ...(picture && { profilePic: picture.objectName }),
      };
      // The sub-groups go along as the full list of chosen ids, even if they are unchanged.
      const saved = await __updateChildUser(child, fields, chosen);
      if (saved.success) onDone();
      else showFailure(saved.error);
    } catch (error) {
      // Reached when a call throws, such as the upload; a refused update comes back as a result
      // and is handled above.
      showFailure(error);
    } finally {
      setSaving(false);
    }
  };

  return (
    <View role="form" style={styles.form}>
      <View style={styles.picture}>
        <OwnPicture
          photo
          name={child.fullName}
          signed={picture ? undefined : child.profilePic}
          source={picture?.path}
          size={100}
          label={texts.changePicture}
          onPress={() => choosePicture(setPicture)}
        />
      </View>
      <NarevoTextField
        label={`${texts.fullName}*`}
        placeholder={texts.enterFullName}
        value={fullName}
        onChange={setFullName}
        maxLength={200}
      />
      <NarevoTextField label={`${texts.userName}*`} value={child.email ?? ''} editable={false} />
      <GroupChoice groups={groups} chosen={chosen} onChange={setChosen} />
      <MainButton
        title={texts.save}
        loading={saving}
        disabled={!fullName.trim()}
        onPress={save}
        style={styles.button}
      />
    </View>
  );
}
