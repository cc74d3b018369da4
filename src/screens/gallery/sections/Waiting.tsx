import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { ContainerView } from '../../../components/loaders/ContainerView.tsx';
import { ListSeparator } from '../../../components/loaders/ListSeparator.tsx';
import { Loader } from '../../../components/loaders/Loader.tsx';
import { ScreenLoader } from '../../../components/loaders/ScreenLoader.tsx';
import { Skeleton } from '../../../components/loaders/Skeleton.tsx';
import { useStrings } from '../../../i18n/index.ts';
import { State } from '../State.tsx';

const place = { width: 90, height: 90 };

/** Shows the ring as it fills; it stands still for whoever looks closely at a picture of the page. */
function Filling() {
  const [progress, setProgress] = useState(0.35);
  useEffect(() => {
    const later = setTimeout(() => setProgress(progress >= 1 ? 0 : progress + 0.05), 1500);
    return () => clearTimeout(later);
  }, [progress]);
  return <Loader progress={progress} />;
}

export function Waiting() {
  const { loadingPrompts, updatingMoment } = useStrings();
  return (
    <View style={{ gap: 20, maxWidth: 480 }}>
      <State name="Loaders: usual, small, and how far something has come">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
          <View style={place}>
            <Loader />
          </View>
          <View style={place}>
            <Loader size={15} />
          </View>
          <View style={place}>
            <Filling />
          </View>
          {[0.02, 0.5, 0.8].map((progress) => (
            <View key={progress} style={place}>
              <Loader progress={progress} />
            </View>
          ))}
        </View>
      </State>
      <State name="A row that is still to come, and the line under it">
        <View style={{ flexDirection: 'row', gap: 12, alignItems: 'center' }}>
          <Skeleton style={{ width: 56, height: 56, borderRadius: 28 }} />
          <View style={{ flex: 1, gap: 8 }}>
            <Skeleton style={{ width: '80%', height: 14, borderRadius: 7 }} />
            <Skeleton style={{ width: '40%', height: 14, borderRadius: 7 }} />
          </View>
        </View>
        <ListSeparator />
      </State>
      <View style={{ height: 220 }}>
        <ContainerView>
          <ScreenLoader loaderMsg={loadingPrompts} />
        </ContainerView>
      </View>
      <View style={{ height: 420 }}>
        <ScreenLoader picture="update_moment" loaderMsg={updatingMoment} />
      </View>
    </View>
  );
}
