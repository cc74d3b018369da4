import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { deleteMoment } from '../../api/journals.ts';
import type { ShownMoment } from '../../sync/pending.ts';
import { askToDelete } from '../../components/alerts/askToDelete.ts';
import { chooseAction } from '../../components/alerts/questions.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { WaitingNote } from '../../components/notices/WaitingNote.tsx';
import { RichTextView } from '../../components/text/RichTextView.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Journal } from '../../theme/sheets/Journal.ts';
import { useMediaSource } from './useMediaSource.ts';

function Photo({ media, label }: { media: ShownMoment['media'][number]; label: string }) {
  const styles = useStyle(Journal);
  const source = useMediaSource(media);
  return source ? (
    <Image source={source} accessibilityLabel={label} contentFit="cover" style={styles.photo} transition={150} />
  ) : null;
}

/** One moment of a journal. Its author can change and delete it. */
export function MomentCard({ moment }: { moment: ShownMoment }) {
  const texts = useStrings();
  const styles = useStyle(Journal);
  const mine = useMain(({ awsUser }) => awsUser?.id) === moment.userId;

  const offer = async () => {
    const action = await chooseAction({
      actions: [
        { text: texts.edit, value: 'edit' },
        { text: texts.deleteMoment, value: 'delete', style: 'destructive' },
      ],
    });
    if (action === 'edit') goTo('ManageMoment', { storyId: moment.storybookId!, moment });
    if (action === 'delete' && (await askToDelete(texts.deleteMoment, texts.doYouWantToDeleteMoment)))
      await deleteMoment(moment);
  };

  const text = moment.description ? <RichTextView value={moment.description} /> : null;
  return (
    <View role="article" aria-label={moment.title || undefined} style={styles.moment}>
      {moment.media
        .filter(({ mediatype }) => mediatype === 'image')
        .map((media) => (
          <Photo key={media.id} media={media} label={moment.title || texts.photo} />
        ))}
      <View style={styles.momentText}>
        <View
          style={[
            styles.row,
            { flexWrap: 'nowrap', justifyContent: 'space-between' },
            !moment.title && { alignItems: 'flex-start' },
          ]}
        >
          {moment.title ? (
            <Text role="heading" aria-level={2} style={[styles.momentTitle, { flexShrink: 1 }]}>
              {moment.title}
            </Text>
          ) : (
            <View style={{ flex: 1 }}>{text}</View>
          )}
          {mine && <IconButton icon={IMAGES.chat_more_dark} label={texts.moreOptions} onPress={offer} />}
        </View>
        {moment.title ? text : null}
        <WaitingNote id={moment.id} />
      </View>
    </View>
  );
}
