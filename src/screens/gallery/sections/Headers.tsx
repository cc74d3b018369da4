/*
 * Draws Header once for each entry in a table of props, then NarevoHeader in two forms and
 * GrayTextButton by itself. The look of Header depends on which props are set, so showing a
 * further variant takes just one more entry in the table.
 */
import { View } from 'react-native';

import { Header, type HeaderProps } from '../../../components/header/Header.tsx';
import { NarevoHeader } from '../../../components/header/NarevoHeader.tsx';
import { GrayTextButton } from '../../../components/header/TextButton.tsx';
import { useStrings } from '../../../i18n/index.ts';
import { State } from '../State.tsx';

/**
 * closeTitleSave takes a function where the other modes take true, so this switches that mode on
 * without any effect when pressed.
 */
const nothing = () => undefined;

export function Headers() {
  const texts = useStrings();
  const title = texts.newJournal;
  // Built inside the component because the titles are translated. Each key is the React key as
  // well as the caption, so it must be unique; where a mode is shown with further props, the key
  // lists them after a comma. The progress is fixed at 0.4 so that the loader stands still
  // partway.
  const modes: Record<string, HeaderProps> = {
    onlyLogo: { onlyLogo: true },
    onlySearch: { onlySearch: true },
    rightButton: { rightButton: true, backTitleLeft: true, title: texts.Notification },
    onlyTitle: { onlyTitle: true, title },
    backTitle: { backTitle: true, title },
    'backTitle, infoIcon, enableTeam': { backTitle: true, infoIcon: true, enableTeam: true, title: texts.Teams },
    'backTitle, onlyWhite': { backTitle: true, onlyWhite: true, title: texts.AboutNarevo },
    teamJournalHeader: { teamJournalHeader: true, title: texts.Teams },
    BackMomentLoader: { BackMomentLoader: true, uploadMomentProgress: 0.4, title },
    cancelTitle: { cancelTitle: true, title },
    closeTitleSave: { closeTitleSave: nothing, title },
    'closeTitleSave, disabled': { closeTitleSave: nothing, disabled: true, title },
    cancelTitleRightDelete: { cancelTitleRightDelete: true, title: texts.addMoment },
    addBtn: { addBtn: true, btnTitle: texts.add, title: texts.ManageGroup },
  };
  // Object.entries keeps the order in which the table is written, so that is also the order on the
  // page.
  return (
    <View style={{ gap: 20 }}>
      {Object.entries(modes).map(([name, props]) => (
        <State key={name} name={`Header: ${name}`}>
          <Header {...props} />
        </State>
      ))}
      <State name="NarevoHeader: title, and a word that does something">
        <NarevoHeader headerTitle={texts.arrangeMoments} rightBtnTitle={texts.done} />
      </State>
      <State name="NarevoHeader: stars, disabled">
        <NarevoHeader headerTitle={texts.editProfile} rightBtnTitle={texts.save} btnDisable showBalance />
      </State>
      <State name="GrayTextButton">
        <GrayTextButton title={texts.cancel} />
      </State>
    </View>
  );
}
