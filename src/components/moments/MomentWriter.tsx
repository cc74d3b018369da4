import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import type { ShownMoment } from '../../sync/pending.ts';
import { IMAGES } from '../../theme/images.ts';
import { AvatarComponent } from '../avatar/AvatarComponent.tsx';
import type { CardProps } from './MomentContent.tsx';

interface Props {
  moment: ShownMoment;
  bare?: CardProps['bare'];
  size: number;
}

/** Who wrote a moment. */
export function MomentWriter({ moment, bare = false, size }: Props) {
  const me = useMain(({ awsUser }) => awsUser);
  // What the server hasn't answered yet was written here.
  const writer = bare === true ? undefined : (moment.narevoUser ?? me);
  return (
    <AvatarComponent
      size={size}
      {...(writer
        ? {
            name: writer.fullName,
            signed: writer.profilePic,
            ...(!bare && { onPress: () => goTo('ProfileView', { userId: writer.id }) }),
          }
        : { source: IMAGES[bare ? 'guest_template' : 'user_placeholder'], placeholderAsset: true })}
    />
  );
}
