import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { commentCount, useComments } from '../../api/comments.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { countformattor } from '../../lib/records.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { IconButton } from '../buttons/IconButton.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { ReactionRow } from '../reactions/ReactionRow.tsx';
import type { CardColours } from './colour.ts';

interface Props {
  moment: ShownMoment;
  colours: CardColours;
  onEdit?: (() => unknown) | undefined;
  /** Shows the comments in place of their page. */
  onTalk?: (() => unknown) | undefined;
}

/** What can be done with a moment: react, change it, talk about it. */
export function MomentBottomBar({ moment, colours, onEdit, onTalk }: Props) {
  const styles = useStyle(Moment);
  const texts = useStrings();
  const signedIn = useMain(({ awsUser }) => awsUser !== null);
  const count = useComments(moment.id, moment.comments).length;
  const talk = () => {
    if (!signedIn) return goTo('PreAuthScreen');
    return onTalk ? onTalk() : goTo('Comment', { momentId: moment.id });
  };
  return (
    <View style={styles.foot}>
      <ReactionRow
        of={{ momentId: moment.id }}
        likes={moment.likes}
        disabled={moment.may?.like === false}
        colours={colours}
      />
      <View style={styles.actions}>
        {onEdit && (
          <IconButton
            icon={IMAGES.edit_pencil}
            tintColor={colours.text}
            size={20}
            label={texts.edit}
            onPress={onEdit}
          />
        )}
        <Touch
          role="link"
          aria-label={fillText(texts.commentCount, { _: commentCount(count, moment.comments) })}
          onPress={talk}
          style={styles.comments}
        >
          <Image source={IMAGES.commentIcon} tintColor={colours.text} accessibilityLabel="" style={styles.icon} />
          <Text style={[styles.count, { color: colours.text }]}>
            {commentCount(countformattor(count), moment.comments)}
          </Text>
        </Touch>
      </View>
    </View>
  );
}
