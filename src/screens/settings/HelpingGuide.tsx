import { ScrollView, View } from 'react-native';

import { goBack } from '../../components/header/BackButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { HelpingGuide as Tips } from '../../components/tips/HelpingGuide.tsx';

/** The editing tips as a page of their own. */
export default function HelpingGuide() {
  return (
    <Screen header={<View />}>
      <ScrollView>
        <Tips onClickLater={goBack} />
      </ScrollView>
    </Screen>
  );
}
