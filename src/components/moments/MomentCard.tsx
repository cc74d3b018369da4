import { Text, View } from 'react-native';

import { momentDate } from '../../api/dates.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import type { ShownMoment } from '../../sync/pending.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { richTextStyles } from '../richTextStyles.ts';
import { AvatarComponent } from '../avatar/AvatarComponent.tsx';
import { LinkPreviewer } from '../text/LinkPreviewer.tsx';
import { RichTextView } from '../text/RichTextView.tsx';
import { useCardColours } from './colour.ts';
import { MomentBottomBar } from './MomentBottomBar.tsx';
import { MomentMedia } from './MomentMedia.tsx';

/** A place that is short enough stands beside the date. */
const shortPlace = 12;

interface Props {
  moment: ShownMoment;
  /** Changes it; without this nobody is offered to. */
  onEdit?: ((moment: ShownMoment) => unknown) | undefined;
  /** A template that is looked at has no reactions and comments, and no writers to visit. */
  bare?: boolean;
}

/** One moment on the journal's line: who wrote it, when and where, what it shows, and what others say. */
export function MomentCard({ moment, onEdit, bare = false }: Props) {
  const styles = useStyle(Moment);
  const { photo } = useStrings();
  const colours = useCardColours(moment.colorTheme);
  const { title, description, location, date } = moment;
  const me = useMain(({ awsUser }) => awsUser);
  // What the server hasn't answered yet was written here.
  const writer = bare ? undefined : (moment.narevoUser ?? me);
  const when = date ? momentDate(date) : '';
  const near = location && location.length <= shortPlace;
  return (
    <View role="article" aria-label={title || undefined} style={styles.line}>
      <View style={styles.writer}>
        <AvatarComponent
          size={35}
          {...(writer
            ? {
                name: writer.fullName,
                signed: writer.profilePic,
                onPress: () => goTo('ProfileView', { userId: writer.id }),
              }
            : { source: IMAGES[bare ? 'guest_template' : 'user_placeholder'], placeholderAsset: true })}
        />
      </View>
      <View style={[styles.card, { backgroundColor: colours.ground, borderColor: colours.edge }]}>
        <View style={styles.head}>
          <View style={styles.heads}>
            {title ? (
              <Text role="heading" aria-level={2} style={[styles.title, { color: colours.text }]}>
                {title}
              </Text>
            ) : null}
            <Text style={[styles.note, { color: colours.note }]}>{near ? `${when} - ${location}` : when}</Text>
            {location && !near ? (
              <Text numberOfLines={1} style={[styles.note, { color: colours.note }]}>
                {location}
              </Text>
            ) : null}
          </View>
        </View>
        <MomentMedia media={moment.media} label={title || photo} />
        {description ? (
          <View style={styles.text}>
            <RichTextView value={description} stylesheet={richTextStyles(colours.dark)} />
            <LinkPreviewer text={description} />
          </View>
        ) : null}
        {!bare && <MomentBottomBar moment={moment} colours={colours} onEdit={onEdit && (() => onEdit(moment))} />}
      </View>
    </View>
  );
}
