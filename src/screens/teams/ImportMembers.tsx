import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';

import { mostInList, type ImportState } from '../../../schema/teamImport.ts';
import { importMembers, importState } from '../../api/teamPeople.ts';
import type { MyTeam } from '../../api/teams.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { filePicker, type PickedMedia } from '../../components/capture/pick.ts';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { fillText, useStartSide, useStrings } from '../../i18n/index.ts';
import { saidOf } from '../../lib/imports.ts';
import { isTeamForAdults } from '../../lib/teamRoles.ts';
import { failureOf } from '../../messages/failures.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamPeople } from './teamPeopleStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

/** Milliseconds between two looks at how far the list is. */
const pause = 1000;

interface Props {
  team: MyTeam;
  onClose: () => void;
  onDone: () => void;
}

/** How a list has to look. */
function Sample({ adults }: { adults: boolean }) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const side = useStartSide();
  const rows = adults
    ? [
        [texts.userName, texts.groupsOptional],
        ['anna@example.com', 'Class A'],
        ['+351912345678', 'Class A, Class B'],
      ]
    : [
        [texts.fullName, texts.userName, texts.groupsOptional],
        ['Kim Berg', 'kim.b', 'Class A'],
        ['Lea Sun', '', 'Class A, Class B'],
      ];
  return (
    <View role="table" style={styles.table}>
      {[['', ...rows[0]!.map((_, at) => 'ABC'[at]!)], ...rows.map((row, at) => [String(at + 1), ...row])].map(
        ([number, ...cells]) => (
          <View key={number} role="row" style={styles.tableRow}>
            <Text style={styles.number}>{number}</Text>
            {cells.map((cell, at) => (
              <Text key={at} role="cell" style={[styles.cell, side]}>
                {cell}
              </Text>
            ))}
          </View>
        ),
      )}
    </View>
  );
}

/** People who show of a list while it is taken in, and at first when it is over. */
const newest = 5;
const few = 50;
const isIn = ({ outcome }: ImportState['log'][number]) => outcome === 'Added' || outcome === 'Invited';

/** What has become of the people in the list: in the end, first of those who need another look. */
function Log({ state: { all, over, log, headings } }: { state: ImportState }) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const side = useStartSide();
  const [count, setCount] = useState(few);
  const shown = over ? [...log].sort((a, b) => Number(isIn(a)) - Number(isIn(b))).slice(0, count) : log.slice(-newest);
  return (
    <View>
      <Text role="status" style={styles.caption}>
        {fillText(texts.importProgress, { '{done}': log.length, '{all}': all })}
      </Text>
      {headings.length > 0 && (
        <Text style={styles.note}>{fillText(texts.importHeadings, { '{_}': headings.join('; ') })}</Text>
      )}
      {shown.map((entry, at) => (
        <View key={at} style={styles.entry}>
          <Text numberOfLines={1} style={[styles.entryName, side]}>
            {entry.name || entry.login}
          </Text>
          <Text style={[styles.note, styles.outcome]}>
            {[saidOf(entry, texts), entry.login].filter(Boolean).join('; ')}
          </Text>
        </View>
      ))}
      {over && log.length > count && <TextButton title={texts.showMore} onPress={() => setCount(count * 4)} />}
    </View>
  );
}

/** Takes in many members at once, by a list from a spreadsheet program. */
export function ImportMembers({ team, onClose, onDone }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const account = useMain(({ auth }) => auth?.attributes);
  const email = account?.email_verified ? (account.email ?? null) : null;
  const adults = isTeamForAdults(team);
  // The logins of children go there, and nowhere else.
  const nowhere = !email && !adults;
  const { leave, sheet } = useLeavingSheet(onClose);
  const [file, setFile] = useState<PickedMedia>();
  const [running, setRunning] = useState<string>();
  const [state, setState] = useState<ImportState>();
  const [sending, setSending] = useState(false);

  const finish = useEffectEvent(({ all, log }: ImportState) => {
    setRunning(undefined);
    onDone();
    if (log.length < all) return showFailure('notAllowed');
    // Where nobody is new, the list itself says what has become of it.
    if (log.some(isIn)) showToast({ type: 'success', text2: adults ? texts.askedToJoin : texts.importDone });
  });
  useEffect(() => {
    if (!running) return undefined;
    let wanted = true;
    let timer: ReturnType<typeof setTimeout>;
    const look = async () => {
      const answer = await importState(running);
      if (!wanted) return;
      if (answer.success) setState(answer.data);
      if (!answer.success || !answer.data.over) timer = setTimeout(() => void look(), pause);
      else finish(answer.data);
    };
    void look();
    return () => {
      wanted = false;
      clearTimeout(timer);
    };
  }, [running]);

  const toContact = () => {
    leave();
    goTo('ChangeContact');
  };
  const submit = async () => {
    if (!file) return;
    setSending(true);
    const begun = await importMembers(file, team.id, email);
    setSending(false);
    if (begun.success) {
      setFile(undefined);
      return setRunning(begun.data.id);
    }
    const failure = failureOf(begun.error);
    if (failure === 'badInput') showToast({ type: 'error', text2: texts.importNoTable });
    else if (failure === 'tooLarge')
      showToast({ type: 'error', text2: fillText(texts.importTooLarge, { '{_}': mostInList }) });
    else showFailure(begun.error);
  };

  return (
    <Sheet scrolls {...sheet} label={texts.importMember} onDismiss={leave}>
      <SheetTop title={texts.importMember} onClose={leave} />
      <View style={styles.form}>
        {state && <Log state={state} />}
        {nowhere && (
          <>
            <Text style={styles.caption}>{texts.importNeedsEmail}</Text>
            <MainButton title={texts.changeContact} onPress={toContact} style={styles.button} />
          </>
        )}
        {!running && !nowhere && (
          <>
            <Touch onPress={() => filePicker(setFile)} style={styles.upload}>
              <Image source={IMAGES.upload_cloud_icon} accessibilityLabel="" style={styles.cloud} />
              <Text style={styles.link}>{texts.uploadFile}</Text>
              <Text style={styles.note}>{texts.supportXlsxCsv}</Text>
              {file && <Text style={styles.fileName}>{file.filename}</Text>}
            </Touch>
            <Sample adults={adults} />
            <MainButton
              title={texts.submit}
              loading={sending}
              disabled={!file}
              onPress={submit}
              style={styles.button}
            />
          </>
        )}
      </View>
    </Sheet>
  );
}
