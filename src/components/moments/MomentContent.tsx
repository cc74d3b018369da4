import { Text, View, type StyleProp, type ViewStyle } from 'react-native';

import type { ShownMoment } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { IconButton } from '../buttons/IconButton.tsx';
import { useRichTextStyles } from '../richTextStyles.ts';
import { LinkPreviewer } from '../text/LinkPreviewer.tsx';
import { RichTextView } from '../text/RichTextView.tsx';
import { useCardColours } from './colour.ts';
import { MomentBottomBar } from './MomentBottomBar.tsx';
import { MomentMedia } from './MomentMedia.tsx';
import { useMomentName } from './useMomentName.ts';

/** A place that is short enough stands beside the date. */
const shortPlace = 12;

export interface CardProps {
  moment: ShownMoment;
  /** Changes it; without this nobody is offered to. */
  onEdit?: ((moment: ShownMoment) => unknown) | undefined;
  /** Has its words written anew. */
  onSuggest?: ((moment: ShownMoment) => unknown) | undefined;
  /** Everything, or only what the moment tells, for templates. */
  shows?: 'everything' | 'content';
}

export interface ContentProps extends CardProps {
  /** The pencil stands beside the title, not below. */
  pencilAbove?: boolean;
  /** Shows the comments in a way of its own. */
  onTalk?: (() => unknown) | undefined;
  style?: StyleProp<ViewStyle>;
}

/** The card of a moment: what it is called, when and where it was, what it shows, and what others say. */
export function MomentContent({
  moment,
  onEdit,
  onSuggest,
  shows = 'everything',
  pencilAbove = false,
  onTalk,
  style,
}: ContentProps) {
  const styles = useStyle(Moment);
  const texts = useStrings();
  const colours = useCardColours(moment.colorTheme);
  const richText = useRichTextStyles(colours.dark);
  const { description, location } = moment;
  const { title, when, name } = useMomentName(moment);
  const near = location && location.length <= shortPlace;
  const note = [title && when, near && location].filter(Boolean).join(' - ');
  const edit = onEdit && (() => onEdit(moment));
  return (
    <View style={[styles.card, { backgroundColor: colours.ground, borderColor: colours.edge }, style]}>
      <View style={styles.head}>
        <View style={styles.heads}>
          <Text role="heading" aria-level={2} style={[styles.title, { color: colours.text }]}>
            {name}
          </Text>
          {note ? <Text style={[styles.note, { color: colours.note }]}>{note}</Text> : null}
          {location && !near ? (
            <Text numberOfLines={1} style={[styles.note, { color: colours.note }]}>
              {location}
            </Text>
          ) : null}
        </View>
        {onSuggest && (
          <IconButton
            icon={IMAGES.magic_pen}
            tintColor={colours.accent}
            size={20}
            label={texts.journlAssistant}
            onPress={() => onSuggest(moment)}
          />
        )}
        {pencilAbove && edit && (
          <IconButton icon={IMAGES.edit_pencil} tintColor={colours.text} size={20} label={texts.edit} onPress={edit} />
        )}
      </View>
      <MomentMedia media={moment.media} label={name} />
      {description ? (
        <View style={styles.text}>
          <RichTextView value={description} stylesheet={richText} />
          <LinkPreviewer text={description} />
        </View>
      ) : null}
      {shows === 'everything' && (
        <MomentBottomBar moment={moment} colours={colours} onEdit={pencilAbove ? undefined : edit} onTalk={onTalk} />
      )}
    </View>
  );
}
