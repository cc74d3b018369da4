/*
 * Edits a list of pages, kept in a draft, and turns them into moments. Params say what is written:
 * a given moment opens as a single page, otherwise there is a new page or those picked on the way
 * here. Each change, whether typed, suggested or picked, goes through `change` into the draft and
 * comes back as `pages`. `save` checks the length, settles differences with others' words, stores,
 * and only then settles the draft. Leaving comes after that, so that the draft no longer counts as
 * unsaved.
 */
import { CommonActions, useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { View } from 'react-native';

import {
  addPages,
  hasMedia,
  isWorthKeeping,
  newPage,
  pageOfMoment,
  redraw,
  removeMedia,
  replaceMedia,
  type MomentDraft,
} from '../../api/momentPages.ts';
import { changeMoment, createMoments, deleteMoment, withOwnWrites } from '../../api/moments.ts';
import { useLeaving } from '../../components/alerts/useLeaving.ts';
import type { Wish } from '../../components/assistant/useSuggestion.ts';
import { useSuggestions } from '../../components/assistant/useSuggestions.tsx';
import { useReading } from '../../components/capture/pick.ts';
import { NarevoHeader } from '../../components/header/NarevoHeader.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { useMediaAddress } from '../../components/moments/mediaAddress.ts';
import { DraftNote } from '../../components/notices/DraftNote.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { EditorToolbar } from '../../components/text/EditorToolbar.tsx';
import { orderedId } from '../../device/ids.ts';
import { useStrings } from '../../i18n/index.ts';
import { askToDelete } from '../../messages/askToDelete.ts';
import { showToast } from '../../messages/toast.ts';
import { useParams } from '../../navigation/navigation.ts';
import type { Editor } from '../../richtext/editor.ts';
import { wordsOf } from '../../richtext/parse.ts';
import { momentsDraft, refusedDraft, useDraft } from '../../session/drafts.ts';
import { MainContext } from '../../state/main.ts';
import { momentReducer } from '../../state/moment.ts';
import { useStyle } from '../../theme/index.ts';
import { MediaBar } from './MediaBar.tsx';
import { MomentEditor } from './momentEditorStyles.ts';
import { PageForm } from './PageForm.tsx';
import { MediaPlace, PageMedia } from './PageMedia.tsx';
import { Pages } from './Pages.tsx';
import { lettersTooMany, wordTooLong } from './tooLong.ts';
import { askAboutWords, useOthersWords } from './useOthersWords.ts';
import { usePlaceNames } from './usePlaceNames.ts';

/** Where moments are written, a page for each, and where a saved one is changed. */
export default function ManageMoment() {
  const { storyId, refused, momentsArray = [], guestTemplate = false, ...given } = useParams('ManageMoment');
  // Taken once, when the screen opens: new params later, such as those set below, don't exchange
  // the moment under the writer's hands.
  const [moment] = useState(() => given.moment && withOwnWrites(given.moment));
  const texts = useStrings();
  const styles = useStyle(MomentEditor);
  const navigation = useNavigation();
  // Kept in state because `newPage()` would otherwise make another page on every render.
  const [before] = useState(() => ({ pages: [moment ? pageOfMoment(moment) : newPage()] }));
  // An empty page begins a moment, but is none beside others that are still to be saved.
  const picked = momentsArray.filter(isWorthKeeping);
  const isNew = picked.length > 0;
  // What was picked on the way here is in the draft from now on, and must not come a second time.
  useLayoutEffect(() => {
    // Afterwards `momentsArray` falls back to its empty default and `isNew` turns false, so this
    // doesn't repeat itself.
    if (isNew) navigation.dispatch(CommonActions.setParams({ momentsArray: undefined }));
  }, [navigation, isNew]);
  // Each thing being written has a draft of its own. A saved moment goes by its id, a refused one
  // by the id in the params, and whatever is new shares one draft per story.
  const name = moment ? `moment ${moment.id}` : refused ? refusedDraft(refused) : momentsDraft(storyId);
  // Gives the draft a name of its own. The id also goes into the params, so that the next render
  // arrives at the same name through `refused`.
  const apart = () => {
    const id = orderedId();
    navigation.dispatch(CommonActions.setParams({ refused: id }));
    return refusedDraft(id);
  };
  const draft = useDraft(name, before, ({ pages }) => ({ pages: addPages(pages, picked) }), apart);
  const { pages } = draft.fields;
  // The first page as the draft began with it. `save` compares against it and hands it to
  // `changeMoment`, so it must not follow the typing.
  const [seen] = draft.before.pages;
  const others = useOthersWords(guestTemplate ? undefined : moment, seen?.description);
  const [turnTo, setTurnTo] = useState<string>();
  const [writing, setWriting] = useState<Editor>();
  const reading = useReading();
  const savedMedia = useMediaAddress(moment?.media[0] ?? {});

  const { suggest, modals } = useSuggestions(storyId);
  // Builds the request for a suggestion. Pages are found by id when the answer is taken, since
  // their number may have changed meanwhile. A description without any words is sent as no text,
  // even if it holds markup.
  const improve = ({ id, title, description }: MomentDraft, field: 'title' | 'description') => {
    const asked = { from: 'addMoment', storyId } as const;
    const text: Wish = {
      ...asked,
      field: 'description',
      text: wordsOf(description).trim() && description,
      title,
      take: (written) => changePage(id, { description: written }),
    };
    // Whoever has a new title goes on with the text.
    const turn = (written: string): Wish => {
      // The new title is passed on explicitly, because `title` in `text` is still the one from
      // before the suggestion.
      changePage(id, { title: written });
      return { ...text, title: written, action: true };
    };
    return suggest(field === 'title' ? { ...asked, field, text: title, action: true, take: turn } : text);
  };

  // `next` gets the fields that `draft.change` hands in, not the `pages` of this render, which may
  // be out of date when an answer arrives late.
  const change = (next: (pages: readonly MomentDraft[]) => MomentDraft[]) =>
    draft.change((fields) => ({ pages: next(fields.pages) }));
  const changePage = (id: string, changes: Partial<MomentDraft>) =>
    change((all) => all.map((page) => (page.id === id ? { ...page, ...changes } : page)));
  usePlaceNames(pages, changePage);
  // Nothing picked changes nothing. A saved moment stays a single page: its media are replaced by
  // the first one picked. Otherwise the pages are added, and the view turns to the first of them.
  const take = (added: MomentDraft[]) => {
    const [first] = added;
    if (!first) return;
    if (moment && hasMedia(first)) return change((all) => replaceMedia(all, moment.id, first));
    change((all) => addPages(all, added));
    setTurnTo(first.id);
  };

  const [saving, setSaving] = useState(false);
  // True means that everything is stored and the screen may be left; each false keeps the writer
  // here with the draft intact.
  const save = async (): Promise<boolean> => {
    // The browser's own Back asks, too, and would have everything saved twice.
    if (saving) return false;
    // Checked for all pages before anything is stored, so a page that is too long doesn't leave
    // the others half saved. The view turns to the first such page.
    const tooLong = pages.find(lettersTooMany);
    if (tooLong) {
      setTurnTo(tooLong.id);
      showToast({ type: 'error', text2: wordTooLong(lettersTooMany(tooLong)) });
      return false;
    }
    let [only] = pages;
    let known = seen;
    // Asks only if somebody else's words are known and the description was changed here too. With
    // either one missing there is nothing to reconcile.
    if (only && known && others !== undefined && only.description !== known.description) {
      const description = await askAboutWords(only.description, others, known.description);
      if (description === undefined) return false;
      only = { ...only, description };
      // The question was answered with the others' words in view, so these become the starting
      // point that `changeMoment` is given. No answer ends the save above, before the loader
      // shows.
      known = { ...known, description: others };
    }
    setSaving(true);
    // A saved moment is changed through its one page, while new pages are all created in a single
    // call.
    const kept = moment && only ? await changeMoment(moment, only, known) : await createMoments(storyId, pages);
    setSaving(false);
    // What the device can't keep stays here, where it can be tried again.
    if (!kept.success) return false;
    // `only` is the first page, so after several new ones the first is put into the moment state.
    if (moment) tellLater(texts.momentSaved, texts.syncedWhenInternetAvailable);
    else if (only) momentReducer({ type: 'SET_NEW_MOMENT', newMoment: only.id });
    draft.settle();
    return true;
  };
  // A new moment counts only once a page is worth keeping, so an empty one can be left without a
  // question. In a saved moment any change counts, even emptying it.
  const unsaved = draft.changed && (Boolean(moment) || pages.some(isWorthKeeping));
  const leave = useLeaving(unsaved, save, draft.settle);
  // The deletion isn't waited for. The draft is settled before leaving, as after saving, since
  // changes to a deleted moment needn't be kept.
  const remove = async () => {
    if (!moment || !(await askToDelete(texts.deleteMoment, texts.doYouWantToDeleteMoment))) return;
    void deleteMoment(moment);
    tellLater(texts.momentDeleted, texts.syncedWhenInternetAvailable);
    draft.settle();
    leave();
  };

  return (
    <Screen
      header={
        <NarevoHeader
          showBalance={!guestTemplate}
          rightBtnTitle={texts.save}
          btnDisable={!draft.recalled || reading}
          rightBtnOnpress={async () => (await save()) && leave()}
        />
      }
    >
      <MediaBar pages={pages} one={Boolean(moment)} take={take} />
      {draft.restored && (
        <View style={styles.form}>
          <DraftNote fields={draft.fields} onDiscard={draft.discard} />
        </View>
      )}
      <Pages ids={pages.map(({ id }) => id)} turnTo={turnTo}>
        {(id, dots) => {
          // The `!` relies on the ids given to `Pages` coming from this same list.
          const page = pages.find((one) => one.id === id)!;
          // Exchanges the media of this page alone, whereas `take` may add further pages.
          const replace = (added: MomentDraft) => change((all) => replaceMedia(all, id, added));
          // `begin` holds only for a single new page without media. A page with an `objectName`
          // shows its own file, any other the address of the saved moment's media. `MediaPlace`
          // appears only beside other pages.
          return (
            <PageForm
              page={page}
              begin={!moment && !hasMedia(page) && pages.length === 1}
              onChange={(changes) => changePage(id, changes)}
              onWriting={setWriting}
              onDelete={moment && remove}
              onSuggest={guestTemplate ? undefined : (field) => improve(page, field)}
            >
              {hasMedia(page) ? (
                <PageMedia
                  page={page}
                  address={page.objectName ? (page.path ?? undefined) : savedMedia}
                  onRedraw={(file) => change((all) => redraw(all, id, file))}
                  onRemove={() => change((all) => removeMedia(all, id))}
                />
              ) : (
                pages.length > 1 && <MediaPlace onReplace={replace} />
              )}
              {dots}
            </PageForm>
          );
        }}
      </Pages>
      {modals}
      {saving && <Loader />}
      {writing && <EditorToolbar editor={writing} />}
    </Screen>
  );
}

/** Without a network, says that the server will hear of it later. */
function tellLater(text1: string, text2: string): void {
  // Read once at the time of the call, as hooks can't be used outside a component. Only a plain
  // `false` counts as offline; while the state of the network is unknown, nothing is said.
  const { awsUser, netState } = MainContext.get();
  if (awsUser && netState === false) showToast({ type: 'success', position: 'bottom', text1, text2 });
}
