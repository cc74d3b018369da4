/*
 * Lets a person choose what stands behind the app: a colour or picture from the server's
 * configuration, or a picture of their own. The configuration is flattened into one numbered list,
 * then split into two grids of radio tiles. A tap goes through choose, which lays the new fields
 * over the stored user record at once and queues the save. One's own picture is checked and
 * uploaded first, then chosen the same way. A loader stands in until the configuration has
 * answered.
 */
import { Image } from 'expo-image';
import imagePlus from 'lucide-static/dist/esm/icons/image-plus.mjs';
import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { storeFileInS3, usePictureUrl } from '../../api/media.ts';
import { getAppConfig } from '../../api/public.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { forWindows, singleImagepicker, type PickedMedia } from '../../components/capture/pick.ts';
import { CustomSlider } from '../../components/forms/CustomSlider';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { isTablet } from '../../device/kind';
import { Strings, useStrings } from '../../i18n/index.ts';
import {
  APP_BG_TYPE,
  entryIn,
  isSameEntry,
  problemOfPicture,
  type AppBackgroundEntry,
  type BackgroundChoice,
} from '../../lib/background.ts';
import { namesOf } from '../../lib/hue.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { changeMyself } from '../../session/myself.ts';
import type { AppConfigReply } from '../../state/config.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { AppBackgroundColor as looks } from './appBackgroundColorStyles.ts';

/**
 * Colours come first and the numbering runs on through the pictures: three colours and two
 * pictures get appIndex 0 to 2 and 3 to 4. Number 0 is the one the page marks when nothing has
 * been chosen, so the order matters. A missing colour map or picture list counts as empty.
 */
const entriesIn = ({ appBgColors = {}, appBgImages = [] }: AppConfigReply): AppBackgroundEntry[] =>
  [
    ...Object.values(appBgColors).map((entry) => ({ ...entry, type: 'bgcolor' as const })),
    ...appBgImages.map((entry) => ({ ...entry, type: 'image' as const })),
  ].map((entry, appIndex) => ({ ...entry, appIndex }));

/** What the server offers; undefined until it has answered. */
function useCatalogue(): AppBackgroundEntry[] | undefined {
  const [entries, setEntries] = useState<AppBackgroundEntry[]>();
  useEffect(() => {
    // A refusal gives an empty list, not undefined, so the page leaves its loader and still offers
    // the person's own picture.
    void getAppConfig().then((reply) => setEntries(reply.success ? entriesIn(reply.data) : []));
  }, []);
  return entries;
}

/** The choice as it stands, and how to change it. What was chosen shows at once, and goes back if it can't be saved. */
function useChoice() {
  const saved = useMain(({ awsUser }) => awsUser);
  const [wanted, setWanted] = useState<BackgroundChoice>({});
  // One after the other, so that the last choice is the one that stays.
  const line = useRef<Promise<unknown>>(Promise.resolve());
  const choose = (fields: BackgroundChoice): Promise<void> => {
    // Merged, not replaced, since several saves can be waiting: moving the slider while a picture
    // is still being saved must not take that picture's mark away.
    setWanted((before) => ({ ...before, ...fields }));
    const saving = line.current.then(async () => {
      const reply = await changeMyself(fields);
      if (!reply.success) showFailure(reply.error);
    });
    // The catch keeps the queue going: a save that throws is reported, and the next one still
    // runs. So the promise handed back is fulfilled after a failure too; awaiting it tells when
    // the save has ended, not whether it worked.
    const done = saving.catch(showFailure).finally(() => {
      // With choices A and B queued, line.current is B's promise when A ends, so the overlay
      // stays; it is emptied when B ends. Emptying it after A would drop B's fields while B is
      // still being saved.
      if (line.current === done) setWanted({});
    });
    line.current = done;
    return done;
  };
  return { choice: { ...saved, ...wanted } as BackgroundChoice, choose };
}

interface TileProps {
  label: string;
  chosen: boolean;
  onPress: () => unknown;
  color: string;
  picture?: string | undefined;
}

/** A colour or a picture to choose. */
function Tile({ label, chosen, onPress, color, picture }: TileProps) {
  const styles = useStyle(looks);
  return (
    <Touch
      role="radio"
      aria-label={label}
      aria-checked={chosen}
      onPress={onPress}
      style={[picture ? styles.image : styles.colorItem, { backgroundColor: color }, chosen && styles.activeImage]}
    >
      {picture && <Image source={picture} contentFit="cover" accessibilityLabel="" style={styles.picture} />}
      {chosen && <Tick />}
    </Touch>
  );
}

const Tick = () => <Image source={IMAGES.team_tick} accessibilityLabel="" style={useStyle(looks).tickIcon} />;

/** Where the person's own picture stands, or will. */
function OwnTile({ choice, choose }: ReturnType<typeof useChoice>) {
  const styles = useStyle(looks);
  const texts = useStrings();
  const { faint } = useTheme();
  const [picked, setPicked] = useState<PickedMedia>();
  const [sending, setSending] = useState(false);
  const name = choice.customAppBackgroundImage;
  const stored = usePictureUrl(name, 'large');
  const chosen = choice.currentAppBackgroundSelection === APP_BG_TYPE.custom;

  const take = async (photo: PickedMedia) => {
    setSending(true);
    try {
      const file = await forWindows(photo);
      // Of what this device can't read, nobody knows the size before the server does.
      const problem = photo.width ? problemOfPicture(file) : undefined;
      if (problem)
        return showToast({ type: 'error', text2: Strings[problem], position: 'bottom', visibilityTime: 2500 });
      setPicked(file);
      // Stored first, chosen second: if the upload throws, the record doesn't get the name of a
      // file that was not stored.
      await storeFileInS3(file.path, file.objectName);
      await choose({ customAppBackgroundImage: file.objectName, currentAppBackgroundSelection: APP_BG_TYPE.custom });
    } catch (error) {
      // Falls back to the stored picture, or to the upload card if there is none. A failed save
      // doesn't come here, as choose reports it itself.
      setPicked(undefined);
      showFailure(error);
    } finally {
      setSending(false);
    }
  };
  const pick = () => singleImagepicker((file) => void take(file));

  let content: ReactNode;
  // A picked file without a width is not drawn from the device; the stored address is used for it
  // instead.
  if (picked || name)
    content = (
      <>
        <Touch
          role="radio"
          aria-label={texts.chooseImage}
          aria-checked={chosen}
          onPress={() => !chosen && name && choose({ currentAppBackgroundSelection: APP_BG_TYPE.custom })}
          style={styles.picture}
        >
          <Image
            source={picked?.width ? picked.path : stored}
            contentFit="cover"
            accessibilityLabel=""
            style={styles.picture}
          />
        </Touch>
        {chosen && <Tick />}
        <Touch onPress={pick} style={styles.changeImageLabelContainer}>
          <Text style={styles.chooseImageLabel}>{texts.changeImage}</Text>
        </Touch>
      </>
    );
  else
    content = (
      <Touch onPress={pick} style={styles.uploadImageCard}>
        <Image source={icon(imagePlus, faint)} accessibilityLabel="" style={{ width: 30, height: 30 }} />
        <Text style={styles.chooseImageText}>{texts.chooseImage}</Text>
      </Touch>
    );
  return (
    <View style={[styles.image, chosen && styles.activeImage]}>
      {content}
      {sending && <Loader />}
    </View>
  );
}

/** What lies behind one's journals: a colour, a picture, or a photo of one's own, which a slider softens. */
export default function AppBackgroundColor() {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { darkMode } = useTheme();
  const entries = useCatalogue();
  const { choice, choose } = useChoice();
  const colours = entries?.filter(({ type }) => type === 'bgcolor') ?? [];
  const pictures = entries?.filter(({ type }) => type === 'image') ?? [];
  const names = namesOf(
    colours.map(({ light }) => light),
    texts,
  );
  const own = choice.currentAppBackgroundSelection === APP_BG_TYPE.custom;
  // One's own picture wins over selectedAppBackground, which keeps its earlier value when a
  // picture is uploaded; without this, two tiles could be checked at once.
  const chosen = own ? undefined : entryIn(choice.selectedAppBackground);

  // Here place counts within one grid, appIndex across both. With three colours, the second
  // picture has place 1 and appIndex 4: its label ends in 2, while its key and the comparison use
  // the entry itself.
  const tile = (entry: AppBackgroundEntry, place: number) => {
    const isPicture = entry.type === 'image';
    return (
      <Tile
        key={`${entry.type} ${entry.appIndex}`}
        label={isPicture ? `${texts.photo} ${place + 1}` : names[place]!}
        chosen={chosen ? isSameEntry(chosen, entry) : !own && entry.appIndex === 0}
        color={darkMode ? entry.dark : entry.light}
        picture={isPicture ? (isTablet() ? entry.url : entry.mobileUrl) : undefined}
        onPress={() =>
          choose({
            selectedAppBackground: JSON.stringify(entry),
            currentAppBackgroundSelection: isPicture ? APP_BG_TYPE.image : APP_BG_TYPE.color,
          })
        }
      />
    );
  };

  // The slider is offered where there is a picture to soften, one's own or the server's, and not
  // for a plain colour. It stands at 0 when no value has been saved.
  return (
    <Screen title={texts.appBackgrounds}>
      {entries ? (
        <ScrollView contentContainerStyle={styles.page}>
          <View role="radiogroup" aria-label={texts.appBackgrounds} style={styles.grids}>
            <View style={styles.grid}>{colours.map(tile)}</View>
            <View style={styles.grid}>
              {pictures.map(tile)}
              <OwnTile choice={choice} choose={choose} />
            </View>
          </View>
          {(own || chosen?.type === 'image') && (
            <CustomSlider
              title={texts.slideToadjustTransparency}
              currentSliderValue={choice.appBackgroundBlurOpacity ?? 0}
              setSliderValue={(appBackgroundBlurOpacity) => void choose({ appBackgroundBlurOpacity })}
            />
          )}
        </ScrollView>
      ) : (
        <Loader />
      )}
    </Screen>
  );
}
