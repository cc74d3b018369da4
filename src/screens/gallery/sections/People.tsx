import { View } from 'react-native';

import { AvatarComponent } from '../../../components/avatar/AvatarComponent.tsx';
import { OwnPicture } from '../../../components/avatar/OwnPicture.tsx';
import { IMAGES } from '../../../theme/images.ts';
import { State } from '../State.tsx';

const row = { flexDirection: 'row', alignItems: 'center', gap: 12 } as const;

export function People() {
  return (
    <View style={{ gap: 20 }}>
      <State name="Without a picture, in sizes; the last one can be pressed">
        <View style={row}>
          <AvatarComponent size={25} name="Anna Berg" />
          <AvatarComponent size="small" name="Clara" />
          <AvatarComponent size={50} />
          <AvatarComponent size={75} name="Élise de la Cour" fontSize={28} onPress={() => undefined} />
        </View>
      </State>
      <State name="With a picture of the app's own, with an address, with one that leads nowhere">
        <View style={row}>
          <AvatarComponent size={50} name="Guest" source={IMAGES.user_placeholder} />
          <AvatarComponent size={50} name="Guest" source={IMAGES.guest_template} />
          <AvatarComponent size={50} name="Ben Noor" source="data:image/png;base64,none" />
        </View>
      </State>
      <State name="A picture that can be changed: one's own, and that of somebody whom one looks after">
        <View style={row}>
          <OwnPicture name="Anna Berg" label="Change" onPress={() => undefined} />
          <OwnPicture photo name="Kim" size={100} label="Change" onPress={() => undefined} />
          <OwnPicture name="Kim" size={100} label="Change" />
        </View>
      </State>
    </View>
  );
}
