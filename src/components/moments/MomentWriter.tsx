import type { ShownMoment } from '../../graphql/records.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { AvatarComponent } from '../avatar/AvatarComponent.tsx';
import type { CardProps } from './MomentContent.tsx';

interface Props {
  moment: ShownMoment;
  shows?: CardProps['shows'];
  size: number;
}

/** Who wrote a moment. */
export function MomentWriter({ moment, shows = 'everything', size }: Props) {
  const me = useMain(({ awsUser }) => awsUser);
  // What the server hasn't answered yet was written here.
  const writer = shows === 'content' ? undefined : (moment.narevoUser ?? me);
  return (
    <AvatarComponent
      size={size}
      {...(writer
        ? {
            name: writer.fullName,
            signed: writer.profilePic,
            ...(me && shows === 'everything' && { onPress: () => goTo('ProfileView', { userId: writer.id }) }),
          }
        : { source: IMAGES[shows === 'everything' ? 'user_placeholder' : 'guest_template'] })}
    />
  );
}
