import { Image } from 'expo-image';
import { useRef } from 'react';
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import type { ApiResult } from '../../lib/records.ts';
import { askToLeave } from '../../messages/askToLeave.ts';
import { MainContext } from '../../state/main.ts';
import { MomentContext, momentReducer } from '../../state/moment.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, useStyle } from '../../theme/index.ts';
import { IconButton } from '../buttons/IconButton.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { ProgressRing } from '../loaders/ProgressRing.tsx';
import type { SheetHandle } from '../sheets/Sheet.tsx';
import { BackButton, goBack } from './BackButton.tsx';
import { Header as HeaderSheet } from './headerStyles.ts';
import { HomeRow } from './HomeRow.tsx';
import { SearchRow } from './SearchRow.tsx';
import { TeamInfo } from './TeamInfo.tsx';
import { TextButton } from './TextButton.tsx';
import { TitleRow } from './TitleRow.tsx';

type Action = () => unknown;

/** A screen sets one of the flags that name a row, and what that row needs. */
export interface HeaderProps {
  title?: string;
  style?: StyleProp<ViewStyle>;

  /** The row of the home screen. */
  onlyLogo?: boolean;

  /** A field to search with. */
  onlySearch?: boolean;
  onSubmitSearchResult?: (text: string) => void;

  /** "Mark all read" at the end; with `backTitleLeft` a way back, too. */
  rightButton?: boolean;
  backTitleLeft?: boolean;
  markAllNotificationAsRead?: Action;

  onlyTitle?: boolean;

  /** The way back and a title. `onlyWhite` is for pages that are white in both themes. */
  backTitle?: boolean;
  onlyWhite?: boolean;
  /** Both together: a button that explains teams. */
  infoIcon?: boolean;
  enableTeam?: boolean;
  /** In place of going back, here and in `teamJournalHeader`. */
  onBackPress?: Action;

  teamJournalHeader?: boolean;
  createTeamJournal?: Action;

  /** Shows how much of an upload is done, from 0 to 1. */
  BackMomentLoader?: boolean;
  uploadMomentProgress?: number;

  cancelTitle?: boolean;

  /** "Save" at the end, and what it does. */
  closeTitleSave?: Action;
  disabled?: boolean;

  /** The row of the moment editor: asks before unsaved changes get lost. */
  cancelTitleRightDelete?: boolean;
  /** Saves. What it returns says whether that has worked: false, or a result without success, keeps the changes. */
  onPressRightIcon?: Action;
  /** Somebody without an account edits. */
  guestUser?: boolean;

  /** A button that adds something. */
  addBtn?: boolean;
  onPress?: Action;
  btnTitle?: string;
}

/** The bar at the top of a screen. */
export function Header(props: HeaderProps) {
  const { title, onBackPress, disabled } = props;
  const texts = useStrings();
  const back = <BackButton />;
  return (
    <View style={props.style}>
      {props.onlyLogo && <HomeRow />}
      {props.onlySearch && <SearchRow onSearch={props.onSubmitSearchResult} />}
      {props.rightButton ? (
        <TitleRow
          title={title}
          start={props.backTitleLeft && back}
          end={<TextButton small title={texts.markAsRead} onPress={props.markAllNotificationAsRead} />}
        />
      ) : (
        props.onlyTitle && <TitleRow title={title} />
      )}
      {props.backTitle && <BackTitle {...props} />}
      {props.teamJournalHeader && (
        <TitleRow
          title={title}
          start={<BackButton onPress={onBackPress} />}
          end={
            <IconButton
              icon={IMAGES.create_team_journal}
              size={26}
              label={texts.newJournal}
              onPress={props.createTeamJournal}
            />
          }
        />
      )}
      {props.BackMomentLoader && (
        <TitleRow title={title} start={back} end={<Progress done={props.uploadMomentProgress ?? 0} />} />
      )}
      {props.cancelTitle && <TitleRow title={title} start={back} />}
      {props.closeTitleSave && (
        <TitleRow title={title} start={back} end={<SaveButton disabled={disabled} onPress={props.closeTitleSave} />} />
      )}
      {props.cancelTitleRightDelete && <MomentRow {...props} />}
      {props.addBtn && (
        <TitleRow
          title={title}
          start={back}
          end={<AddButton title={props.btnTitle ?? texts.add} onPress={props.onPress} />}
        />
      )}
    </View>
  );
}

function BackTitle({ title, onBackPress, onlyWhite, infoIcon, enableTeam }: HeaderProps) {
  const { help } = useStrings();
  const info = useRef<SheetHandle>(null);
  const explains = infoIcon && enableTeam;
  return (
    <>
      <TitleRow
        title={title}
        start={<BackButton onPress={onBackPress} onWhite={onlyWhite} />}
        end={
          explains && (
            <IconButton icon={IMAGES.info_icon_blue} size={26} label={help} onPress={() => info.current?.show()} />
          )
        }
        titleStyle={onlyWhite && { color: COLORS.darkGreyTextColor }}
        style={onlyWhite && { backgroundColor: COLORS.white, borderBottomColor: COLORS.saperatorColor }}
      />
      {explains && <TeamInfo refInfo={info} />}
    </>
  );
}

const hasWorked = (result: unknown) => result !== false && (result as ApiResult | undefined)?.success !== false;

function MomentRow({ title, disabled, onPressRightIcon, guestUser }: HeaderProps) {
  const { save } = useStrings();
  const settled = () => momentReducer({ type: 'SET_MOMENT_EDITED', payload: false });
  const leave = async () => {
    const writes = guestUser || MainContext.get().awsUser;
    if (!MomentContext.get().momentEdited || !writes) return goBack();
    const answer = await askToLeave();
    if (answer === 'exit') {
      goBack();
      settled();
    }
    if (answer === 'save' && hasWorked(await onPressRightIcon?.())) settled();
  };
  return (
    <TitleRow
      title={title}
      start={<BackButton onPress={leave} />}
      end={<TextButton title={save} disabled={disabled} onPress={onPressRightIcon} />}
    />
  );
}

function Progress({ done }: { done: number }) {
  const styles = useStyle(HeaderSheet);
  return (
    <View style={styles.ring}>
      <ProgressRing progress={done} />
    </View>
  );
}

function SaveButton({ disabled = false, onPress }: { disabled?: boolean | undefined; onPress: Action }) {
  const styles = useStyle(HeaderSheet);
  const { save } = useStrings();
  return (
    <Touch disabled={disabled} onPress={onPress} style={styles.control}>
      <View style={disabled ? styles.saveButtonDisabled : styles.saveButton}>
        <Text style={styles.saveLabel}>{save}</Text>
      </View>
    </Touch>
  );
}

function AddButton({ title, onPress }: { title: string; onPress?: Action | undefined }) {
  const styles = useStyle(HeaderSheet);
  return (
    <Touch onPress={onPress} style={styles.control}>
      <View style={styles.addButton}>
        <Image source={IMAGES.white_add} accessibilityLabel="" style={styles.addIcon} />
        <Text style={styles.addLabel}>{title}</Text>
      </View>
    </Touch>
  );
}
