/*
 * Shows the comments of one moment under a heading with their count, and a field to write another.
 * Two reads run side by side, one for the moment and one for its comments, and what is already
 * known of the moment fills in until they answer. From both follow the states that steer the whole
 * view: waiting, gone, or listed. A new comment goes from the draft through `addComment`, and the
 * list and the count pick it up through `useComments`. News about the comments or the journal
 * starts the matching read again.
 */
import { Image } from 'expo-image';
import { useRef, type ComponentRef } from 'react';
import { Text, TextInput, View } from 'react-native';

import {
  addComment,
  commentCount,
  deleteComment,
  useComments,
  useSeenMoment,
  type ShownComment,
} from '../../api/comments.ts';
import { timeAgo } from '../../api/dates.ts';
import { useNews } from '../../api/live.ts';
import { useNewsOfJournal } from '../../api/newsOfJournal.ts';
import { useList, useRecord } from '../../api/read.ts';
import { useTimeText } from '../../api/timeText.ts';
import { growing } from '../../device/growing';
import { fillText, useFieldSide, useStartSide, useStrings } from '../../i18n/index.ts';
import { askToDelete } from '../../messages/askToDelete.ts';
import { commentDraft, useDraft } from '../../session/drafts.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { AvatarComponent } from '../avatar/AvatarComponent.tsx';
import { IconButton } from '../buttons/IconButton.tsx';
import { TextButton } from '../header/TextButton.tsx';
import { PagedList } from '../lists/PagedList.tsx';
import { useMomentName } from '../moments/useMomentName.ts';

interface Props {
  momentId: string;
  onClose: () => unknown;
}

/** What people say about a moment, newest first, and the field for more. It fills a page or a sheet. */
export function Comments({ momentId, onClose }: Props) {
  const texts = useStrings();
  const styles = useStyle(Moment);
  const { text } = useTheme();
  const { record: moment, loading, failed, again } = useRecord('getNarevoMoment', { id: momentId });
  const seen = useSeenMoment(momentId);
  const side = useStartSide();
  // The record wins over what was seen before, so rights and name follow it once it has arrived.
  const known = moment ?? seen;
  const { name } = useMomentName({ ...known, narevoUser: known?.narevoUser });
  // `page` is taken out because `useComments` turns it into the items; the rest of `list` goes on
  // to PagedList.
  const { page, ...list } = useList('narevoCommentByMoment', { momentId, sortDirection: 'DESC', limit: 100 });
  const items = useComments(momentId, page ?? seen?.comments);
  // Comments known from before stand in for the first page. While they do, neither loading nor a
  // failure of the list is shown in their place.
  const isListed = !page && seen?.comments !== undefined;
  const { may } = known ?? {};
  // The page brings the newest first, and the rest as somebody scrolls.
  const all = useComments(momentId, moment?.comments ?? seen?.comments).length;
  // While the list has more to fetch, its length is too low a count, so the larger of both lengths
  // is used together with the moment's own comments. With one comment on the page, two on the
  // moment and a further token there, the heading says "2+ comments". Once there is no more, the
  // items are simply counted.
  const count = list.more ? commentCount(Math.max(all, items.length), moment?.comments) : items.length;
  // Comments and field come together, and stay while the comments are read again, also where there were none.
  const waits = (list.loading && !page && !isListed) || (loading && !may);
  // Reads the list again, while news of the journal below reads the moment again, which is where
  // `may` comes from.
  useNews('comments', list.again, momentId);
  // The right to read it ends with that for the journal.
  useNewsOfJournal(moment?.storybookId, again, momentId);
  // A missing record means gone only after a read that has ended without failing, and not for a
  // moment that is still unsent. Being offline therefore doesn't pass for a deletion. A deleted
  // moment loses its name, list and field, even if its comments were loaded.
  const gone = (!moment || moment._deleted) && !loading && !failed && !seen?.unsent;
  return (
    <>
      <View style={styles.commentsHead}>
        <Image source={IMAGES.commentIcon} tintColor={text} accessibilityLabel="" style={styles.icon} />
        <View style={styles.commentsTitles}>
          <Text role="heading" aria-level={1} style={styles.commentsTitle}>
            {waits || gone ? texts.comments : fillText(texts.commentCount, { _: count })}
          </Text>
          <Text numberOfLines={1} style={[styles.time, side]}>
            {gone ? '' : name}
          </Text>
        </View>
        <IconButton icon={IMAGES.close} tintColor={text} label={texts.close} onPress={onClose} />
      </View>
      <PagedList
        list={{ ...list, items: waits || gone ? [] : items, loading: waits, failed: list.failed && !isListed }}
        renderItem={(comment) => <CommentRender comment={comment} />}
        empty={
          gone
            ? { picture: 'image_404', message: texts.notFound }
            : { picture: 'add_moments_ios', message: texts.noComments }
        }
        style={styles.whole}
      />
      {!waits && !gone && may?.comment && <WriteComment momentId={momentId} />}
    </>
  );
}

/**
 * The bin appears only where the comment's own `may` allows deleting, which is decided for each
 * comment apart from the right to write.
 */
function CommentRender({ comment }: { comment: ShownComment }) {
  const texts = useStrings();
  const styles = useStyle(Moment);
  const side = useStartSide();
  const { faint } = useTheme();
  const { narevoUser: author } = comment;
  const age = useTimeText(() => timeAgo(comment.submitDate ?? ''));
  const remove = async () => {
    // Nothing is deleted until the person has agreed. The deletion itself isn't awaited here.
    if (await askToDelete(texts.deleteComment, texts.doYouWantToDeleteComment)) void deleteComment(comment);
  };
  return (
    <View role="article" aria-label={author?.fullName ?? undefined} style={styles.comment}>
      <AvatarComponent name={author?.fullName} signed={author?.profilePic} size={40} />
      <View style={styles.said}>
        <View style={styles.who}>
          <Text style={styles.name}>{author?.fullName}</Text>
          <Text style={styles.time}>{age}</Text>
        </View>
        <Text style={[styles.saying, side]}>{comment.acomment}</Text>
      </View>
      {comment.may?.delete && (
        <IconButton icon={IMAGES.trash_new} tintColor={faint} size={18} label={texts.deleteComment} onPress={remove} />
      )}
    </View>
  );
}

/**
 * Keeps its words in a draft for this moment rather than in its own state, so `post` can empty the
 * field and fill it again through the same draft.
 */
function WriteComment({ momentId }: { momentId: string }) {
  const texts = useStrings();
  const styles = useStyle(Moment);
  const { faint } = useTheme();
  const me = useMain(({ awsUser }) => awsUser);
  const draft = useDraft(commentDraft(momentId), { description: '' });
  const words = draft.fields.description;
  const setWords = (description: string) => draft.change({ description });
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const side = useFieldSide();
  // Stands below the hooks, since React needs the same hooks in the same order at each render,
  // signed in or not.
  if (!me) return null;
  const post = async () => {
    // Not awaited yet, so the field empties at once instead of after the saving. The promise goes
    // to `discard` too. `words` still holds the text of this render, untrimmed, and that is what
    // returns to the field if adding fails.
    const added = addComment(momentId, me.id, words.trim());
    draft.discard(added);
    // The button takes no focus until there are words again.
    field.current?.focus();
    // What the device can't keep is there again, unless somebody has written on meanwhile.
    if (!(await added).success) draft.change((now) => (now.description ? now : { description: words }));
  };
  return (
    <View style={styles.write}>
      <View role="form" style={styles.writing}>
        <AvatarComponent name={me.fullName} signed={me.profilePic} size="small" />
        <TextInput
          ref={field}
          aria-label={texts.writeCommentHere}
          placeholder={texts.writeCommentHere}
          placeholderTextColor={faint}
          value={words}
          onChangeText={setWords}
          {...growing}
          maxLength={5000}
          style={[styles.field, side, { outlineWidth: 0 }]}
        />
        <TextButton title={texts.post} disabled={!words.trim()} onPress={post} />
      </View>
    </View>
  );
}
