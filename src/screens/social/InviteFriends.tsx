import { useState } from 'react';
import { Keyboard, Text, View } from 'react-native';

import { useJournal } from '../../api/journals.ts';
import { useNewsOfJournal } from '../../api/newsOfJournal.ts';
import { useHolders, useOpenLinks, type Invitee, type Permission } from '../../api/shares.ts';
import { useLeaving } from '../../components/alerts/useLeaving.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { offerToEndLinks } from '../../components/sharing/offerToEndLinks.ts';
import { askWhoReturns, isClosed, reopen } from '../../components/sharing/openAgain.ts';
import type { OpenJournal } from '../../graphql/records.ts';
import { Strings, useStrings } from '../../i18n/index.ts';
import { askToLeave } from '../../messages/askToLeave.ts';
import { alert } from '../../messages/questions.ts';
import { showToast } from '../../messages/toast.ts';
import { backTo, useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { Sharing } from '../../theme/sheets/Sharing.ts';
import { add, entriesOf, isListed, remove, untouched, type Draft, type ShareListEntry } from './draft.ts';
import { InviteField } from './InviteField.tsx';
import { inviteUsers } from './save.ts';
import { SharingListRow } from './SharingListRow.tsx';

/** With whom a journal is shared, and what they may do in it. */
export default function InviteFriends() {
  const texts = useStrings();
  const { storyId } = useParams('InviteFriends');
  const { record: journal, ...read } = useJournal(storyId);
  useNewsOfJournal(storyId, read.again);
  return (
    <Screen title={texts.manageFriends}>
      {journal?.may?.read ? (
        <PrivateSharingModal journal={journal} />
      ) : (
        <Instead read={read} empty={{ picture: 'restrictedLock', message: texts.notAllowed }} />
      )}
    </Screen>
  );
}

/** What becomes of changes that somebody leaves behind. People who were added are worth a word of their own. */
const askWhatBecomes = ({ added }: Draft, leaves: boolean): Promise<'exit' | 'save' | undefined> =>
  added.length
    ? alert({
        title: Strings.unsaveAlertTitle,
        message: Strings.unsaveAlertDesc,
        cancelable: true,
        buttons: [
          { text: Strings.stay, style: 'cancel' },
          { text: Strings.discard, value: 'exit', style: 'destructive' },
        ],
      })
    : askToLeave(leaves ? Strings.saveLeaves : undefined);

function PrivateSharingModal({ journal }: { journal: OpenJournal }) {
  const texts = useStrings();
  const styles = useStyle(Sharing);
  const me = useMain(({ awsUser }) => awsUser);
  const { items: holders, ...read } = useHolders(journal.id);
  // Others may let people in or take them out meanwhile.
  useNewsOfJournal(journal.id, read.again);
  const [draft, setDraft] = useState(untouched);
  const [saving, setSaving] = useState(false);

  // The parent account of its owner may delete a journal, too. A child doesn't say who sees its own.
  const edits = journal.may?.share === true;
  const viewer = { id: me?.id, owns: edits && journal.may?.delete === true, edits };
  const entries = entriesOf(holders, draft, viewer);
  const ofTeam = journal.astate === 'team';
  const open = useOpenLinks(journal.id, !viewer.edits || isClosed(journal));
  const changed = draft.removed.length > 0 || entries.some(({ unSaved }) => unSaved);

  const invite = (invitee: Invitee) => {
    const own = [me?.id, me?.email, me?.phoneNumber];
    if ([invitee.person, invitee.email, invitee.phone].some((mark) => mark && own.includes(mark)))
      return showToast({ type: 'success', text2: texts.inviteSelf });
    if (invitee.person === journal.userId || isListed(invitee, holders, draft))
      return showToast({ type: 'success', text2: texts.alreadyPresent });
    return setDraft((before) => add(before, invitee));
  };
  const change = (permission: Permission, person: string) =>
    setDraft((before) => ({ ...before, permissions: { ...before.permissions, [person]: permission } }));
  const drop = (entry: ShareListEntry) => setDraft((before) => remove(before, entry));

  const save = async (): Promise<boolean> => {
    if (draft.added.length && isClosed(journal)) {
      const known = read.loading || read.failed ? undefined : Promise.resolve(holders);
      const former = await askWhoReturns(journal, draft.removed, known);
      if (!former) return false;
      // Nobody waits for the answer: the device has the invitations, too, before somebody closes the page.
      void reopen(journal, former);
    }
    Keyboard.dismiss();
    setSaving(true);
    const { left, links } = await inviteUsers(draft, holders, { storybookId: journal.id, from: me?.id ?? '' });
    setSaving(false);
    setDraft(left);
    if (viewer.edits) await offerToEndLinks(links);
    if (draft.added.length && !left.added.length) showToast({ type: 'success', text2: texts.invitationSent });
    return !left.added.length && !left.removed.length && !Object.keys(left.permissions).length;
  };
  const leaves = me !== null && draft.removed.includes(me.id);
  const leave = useLeaving(changed, save, () => undefined, {
    ask: () => askWhatBecomes(draft, leaves),
    // Whoever has left finds nothing more in the journal.
    next: leaves ? () => backTo('DashBoard') : undefined,
  });

  return (
    <View style={styles.panel}>
      <View style={styles.column}>
        {viewer.edits && (
          <>
            <Text role="heading" aria-level={2} style={styles.heading}>
              {ofTeam ? texts.inviteSubFriends : texts.inviteFriends}
            </Text>
            <InviteField ofTeam={ofTeam} onAdd={invite} />
          </>
        )}
        <View style={styles.list}>
          <PagedList
            list={{ ...read, items: entries }}
            ghost="person"
            keyOf={({ person }) => person}
            renderItem={(entry) => <SharingListRow entry={entry} onRadioButtonPress={change} onHandleDelete={drop} />}
            empty={
              leaves
                ? { picture: 'restrictedLock', message: texts.saveLeaves }
                : { picture: 'restrictedLock', message: viewer.edits ? texts.inviteSubTitle : texts.notAllowed }
            }
            header={
              entries.length ? (
                <Text role="heading" aria-level={2} style={styles.heading}>
                  {viewer.edits ? texts.moreAccess : texts.yourAccess}
                </Text>
              ) : null
            }
            contentStyle={styles.people}
          />
        </View>
        {open.links.length > 0 && (
          <View style={styles.links}>
            <Text style={[styles.note, styles.linksNote]}>{texts.linksOpen}</Text>
            <TextButton
              small
              title={texts.endThem}
              onPress={() => offerToEndLinks(open.links).then(open.again)}
              textStyle={styles.endLinks}
            />
          </View>
        )}
        {leaves && entries.length > 0 && (
          <Text role="status" style={[styles.note, styles.leaves]}>
            {texts.saveLeaves}
          </Text>
        )}
        <MainButton
          title={texts.save}
          disabled={!changed || Boolean(read.more)}
          onPress={async () => (await save()) && leave()}
          style={styles.save}
        />
      </View>
      {/* Whom one adds meanwhile would not be among those who are invited. */}
      {saving && <Loader />}
    </View>
  );
}
