import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { useConversation, useConversations } from '../../api/chat.ts';
import {
  createChannelBan,
  deleteChannel,
  deleteChannelBan,
  leaveChannel,
  updateChannel,
} from '../../api/chatWrites.ts';
import { dayOf, writeTime } from '../../api/dates.ts';
import { storeFileInS3 } from '../../api/media.ts';
import { useTimeText } from '../../api/timeText.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useWorking } from '../../components/buttons/useWorking.ts';
import type { PickedMedia } from '../../components/capture/pick.ts';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { ChannelPerson } from '../../graphql/records.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import type { Conversation } from '../../lib/conversations.ts';
import type { ApiResult } from '../../lib/records.ts';
import { alert } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { fromHere, goTo, useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { GroupInfo as looks } from './groupInfoStyles.ts';
import { GroupPicture } from './GroupPicture.tsx';
import { useTitles } from './titles.ts';
import { useMembers } from './useMembers.ts';

/** A group: what it is called, who is in it, and what whoever made it can do about that. */
export default function GroupInfo() {
  const { groupArn } = useParams('GroupInfo');
  const texts = useStrings();
  const conversation = useConversation(groupArn);
  const read = useConversations();
  if (conversation) return <Info conversation={conversation} />;
  return (
    <Screen title={texts.chatInfo}>
      <Instead read={read} empty={{ picture: 'restrictedLock', message: texts.chatClosed }} />
    </Screen>
  );
}

function Info({ conversation }: { conversation: Conversation }) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const me = useMain(({ awsUser }) => awsUser?.id);
  const admin = conversation.createdByUserId;
  const ofTeam = Boolean(conversation.teamId);
  const moderates = admin === me && !ofTeam;
  const [editing, setEditing] = useState(false);
  const members = useMembers(conversation.id);
  // Only whoever can let them in again sees who is banned.
  const items = members.items.filter(({ state }) => state === 'in' || moderates);

  /** Leads away only once the server has agreed. */
  const end = async (title: string, message: string, work: () => Promise<ApiResult>, done?: string) => {
    const sure = await alert<boolean>({
      title,
      message,
      cancelable: true,
      buttons: [
        { text: texts.cancel, style: 'cancel' },
        { text: title, value: true, style: 'destructive' },
      ],
    });
    if (!sure) return;
    const lead = fromHere();
    const answer = await work();
    if (!answer.success) return showFailure(answer.error);
    if (done) showToast({ type: 'success', position: 'bottom', text1: done });
    lead(() => goTo('DashBoard', { screen: 'Chat' }));
  };
  const leave = () =>
    end(
      texts.exitGroup,
      texts.exitGroupConfirmation,
      () => leaveChannel(conversation),
      fillText(texts.leftGroup, { '{name}': conversation.name ?? '' }),
    );
  const remove = () => end(texts.groupDelete, texts.deleteGroupConfirmation, () => deleteChannel(conversation.id));

  return (
    <Screen title={texts.chatInfo}>
      <PagedList
        list={{ ...members, items }}
        ghost="person"
        header={
          <>
            {editing ? (
              <Edit conversation={conversation} onDone={() => setEditing(false)} />
            ) : (
              <Card conversation={conversation} onEdit={moderates ? () => setEditing(true) : undefined} />
            )}
            <Text role="heading" aria-level={2} style={styles.heading}>
              {texts.groupMembers}
            </Text>
          </>
        }
        renderItem={(person) => (
          <MemberItem
            person={person}
            isAdmin={person.userId === admin}
            moderates={moderates && person.userId !== admin}
            onChanged={members.again}
          />
        )}
        empty={{ picture: 'no_profiles', message: texts.noMemberSelected }}
        footer={
          // Who is in the conversation of a team follows from the team.
          editing || ofTeam ? null : (
            <View style={styles.ends}>
              <End icon="chatGroupExit" title={texts.exitGroup} onPress={leave} />
              {moderates && <End icon="chatGroupTrash" title={texts.groupDelete} onPress={remove} />}
            </View>
          )
        }
      />
    </Screen>
  );
}

function Card({ conversation, onEdit }: { conversation: Conversation; onEdit: (() => void) | undefined }) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { text } = useTheme();
  const { name, picture, source } = useTitles()(conversation);
  const begun = useTimeText(() => writeTime(conversation.created ?? '', { dateStyle: 'long', timeStyle: 'short' }));
  return (
    <View style={styles.card}>
      <View aria-hidden>
        <AvatarComponent name={name} signed={picture} source={source} size={50} />
      </View>
      <View style={styles.words}>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.note}>{`${texts.createdOn}: ${begun}`}</Text>
      </View>
      {onEdit && <IconButton icon={IMAGES.editGroupIcon} tintColor={text} label={texts.edit} onPress={onEdit} />}
    </View>
  );
}

function Edit({ conversation, onDone }: { conversation: Conversation; onDone: () => void }) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { id, profilePic } = conversation;
  // News of the group change nothing about what is being typed.
  const [name, setName] = useState(conversation.name ?? '');
  const [picked, setPicked] = useState<PickedMedia>();
  const [saving, save] = useWorking(async () => {
    try {
      const picture = picked && { profilePic: await storeFileInS3(picked.path, picked.objectName) };
      const answer = await updateChannel(id, { name: name.trim(), ...picture });
      if (answer.success) onDone();
      else showFailure(answer.error);
    } catch (error) {
      showFailure(error);
    }
  });
  return (
    <View style={styles.edit}>
      <GroupPicture name={name} signed={profilePic} picked={picked} onPick={setPicked} />
      <NarevoTextField
        label={texts.groupName}
        placeholder={texts.enterGroupName}
        value={name}
        maxLength={200}
        onChange={setName}
        error={name.trim() ? null : texts.requiredField}
      />
      <MainButton title={texts.update} loading={saving} disabled={!name.trim()} onPress={save} style={styles.save} />
    </View>
  );
}

interface MemberProps {
  person: ChannelPerson;
  isAdmin: boolean;
  /** May show them out, and let them in again. */
  moderates: boolean;
  onChanged: () => void;
}

function MemberItem({ person, isAdmin, moderates, onChanged }: MemberProps) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { narevoUser, state } = person;
  const banned = state === 'banned';
  const name = narevoUser?.fullName ?? '';
  const joined = useTimeText(() => dayOf(narevoUser?.dateJoined ?? ''));
  const change = async () => {
    const answer = await (banned ? deleteChannelBan(person) : createChannelBan(person));
    if (answer.success) onChanged();
    else showFailure(answer.error);
  };
  return (
    <View style={styles.member}>
      <View aria-hidden>
        <AvatarComponent name={name} signed={narevoUser?.profilePic} size={46} />
      </View>
      <View style={styles.words}>
        <View style={styles.who}>
          <Text numberOfLines={1} style={styles.memberName}>
            {name}
          </Text>
          {isAdmin && <Text style={styles.admin}>{`• ${texts.groupAdmin}`}</Text>}
        </View>
        <Text style={styles.note}>{`${texts.joinedOn} ${joined}`}</Text>
      </View>
      {moderates && (
        <Touch aria-label={`${banned ? texts.allow : texts.block}: ${name}`} onPress={change} style={styles.ban}>
          <Image source={banned ? IMAGES.chatAllow : IMAGES.chatBlock} accessibilityLabel="" style={styles.icon} />
          <Text style={[styles.banText, banned && styles.allowText]}>{banned ? texts.allow : texts.block}</Text>
        </Touch>
      )}
    </View>
  );
}

function End({ icon, title, onPress }: { icon: ImageName; title: string; onPress: () => unknown }) {
  const styles = useStyle(looks);
  return (
    <Touch onPress={onPress} style={styles.end}>
      <Image source={IMAGES[icon]} accessibilityLabel="" style={styles.icon} />
      <Text style={styles.endText}>{title}</Text>
    </Touch>
  );
}
