/*
 * Shows the notices for a missing connection, an earlier draft and a failed page. Three are drawn
 * in place with fixed props, while NoInternetModal takes none: the button above it calls
 * mainReducer, so that change goes to state outside this component.
 */
import { View } from 'react-native';

import MainButton from '../../../components/buttons/MainButton.tsx';
import { DraftNote } from '../../../components/notices/DraftNote.tsx';
import { ErrorView } from '../../../components/notices/ErrorView.tsx';
import { NoInternetModal } from '../../../components/notices/NoInternetModal.tsx';
import { OfflineNotice } from '../../../components/notices/OfflineNotice.tsx';
import { mainReducer } from '../../../state/main.ts';
import { State } from '../State.tsx';

/**
 * The fixed heights of 32 and 480 give the notice and the error page a box to fill, since a
 * scrolling page offers no height of its own.
 */
export function Notices() {
  return (
    <View style={{ gap: 20 }}>
      <State name="Without a connection">
        <View style={{ height: 32 }}>
          <OfflineNotice isConnected={false} />
        </View>
      </State>
      <State name="Above a form that was begun earlier">
        <DraftNote fields={{}} onDiscard={() => undefined} />
      </State>
      <State name="In place of something that needs the network">
        <MainButton
          title="NoInternetModal"
          onPress={() => mainReducer({ type: 'SET_MANUAL_NET_STATE', payload: false })}
          style={{ width: 220, marginTop: 0 }}
        />
        <NoInternetModal />
      </State>
      <State name="In place of a page that has failed">
        <View style={{ height: 480 }}>
          <ErrorView onHome={() => undefined} />
        </View>
      </State>
    </View>
  );
}
