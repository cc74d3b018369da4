/*
 * Shows visitors a grid of templates above a panel with login and sign-up. The templates come
 * first from the device and then from the server, and a press on one opens it as a guest's new
 * journal. On arrival the page also resumes a sign-up that waits for its code, or else offers the
 * draft a visitor has begun. The panel reports its measured height, which sets both its gradient
 * and the space left below the scrolling content.
 */
import { useIsFocused } from '@react-navigation/native';
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { categoryTitle } from '../../api/categoryTitle.ts';
import type { PublicTemplate } from '../../api/public.ts';
import { asGuest, fetchTemplates, keptTemplates } from '../../api/templates.ts';
import { pendingSignUp } from '../../cloud/accounts.ts';
import { trackFAEvent } from '../../cloud/analytics.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Bound } from '../../components/journals/Bound.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { useInsets } from '../../components/sheets/insets';
import { LanguageDrawer } from '../../components/sheets/LanguageDrawer.tsx';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { useLanguage, useStartSide, useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { chooseLanguage } from '../../session/choice.ts';
import { mainReducer, useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useSizes, useStyle, useTheme } from '../../theme/index.ts';
import { getFlagfromLangCode } from '../../theme/pickers.ts';
import { AwaitedJournal } from './AwaitedJournal.tsx';
import { GuestLandingPage } from './guestLandingPageStyles.ts';

/** The templates as the device remembers them, and then as the server has them; again whenever there is a network. */
function useTemplates() {
  // Only an explicit false counts as offline; while the state is still unknown, the page behaves
  // as if there were a network.
  const online = useMain(({ netState }) => netState !== false);
  const [templates, setTemplates] = useState<readonly PublicTemplate[]>([]);
  const [tries, setTries] = useState(0);
  // Remembers which try the last answer belongs to, so that loading can be worked out instead of
  // being kept as a state of its own.
  const [read, setRead] = useState<{ tries: number; success: boolean }>();
  useEffect(() => {
    // Turned off by the cleanup, so that answers to an earlier run cannot overwrite those of a
    // later one or reach a page that is gone.
    let current = true;
    let answered = false;
    // The kept list may arrive after the server's. It is then ignored if the server succeeded, but
    // still used if the server failed.
    void keptTemplates().then((kept) => current && !answered && kept.length && setTemplates(kept));
    void fetchTemplates().then((reply) => {
      if (!current) return;
      answered = reply.success;
      // An empty list from the server does not clear templates that are already shown.
      if (reply.success && reply.data.length) setTemplates(reply.data);
      setRead({ tries, success: reply.success });
    });
    // void makes the arrow function return undefined instead of the assigned false.
    return () => void (current = false);
  }, [online, tries]);
  // With tries at 0 and nothing read, this is true; the answer stores 0 and makes it false. again
  // raises tries to 1, so it is true until that answer comes. A change of network fetches anew
  // without raising tries, so the present state stays on view meanwhile.
  const loading = read?.tries !== tries;
  // When loading is false, read must exist, because tries is always a number and never equals
  // undefined. That is why read.success needs no check here.
  return { templates, online, loading, failed: !loading && !read.success, again: () => setTries(tries + 1) };
}

function openTemplate(template: PublicTemplate) {
  // asGuest turns the template into the parameters of the screen that starts a new journal.
  goTo('NewStoryDetailsContainer', asGuest(template));
  trackFAEvent('landing_page_template', { userId: 'guest', template: template.id });
}

function TemplateCard({ template }: { template: PublicTemplate }) {
  const styles = useStyle(GuestLandingPage);
  // A name in another script still begins where its cover does.
  const side = useStartSide();
  const texts = useStrings();
  // The links, their items and each category may be missing; whatever is missing adds no label,
  // and without any label the cover stays bare.
  const { id, name, publicUrl, narevoStorybookcategories: links } = template;
  const categories =
    links?.items?.flatMap((link) => (link?.narevoCategory ? categoryTitle(link.narevoCategory, texts) : [])) ?? [];
  return (
    <Touch role="link" onPress={() => openTemplate(template)}>
      <Bound journal={{ id, signedImage: { mediumImage: publicUrl } }} style={styles.cover}>
        {categories.length > 0 && (
          <Text aria-hidden numberOfLines={2} style={styles.catLabel}>
            {categories.join(' / ')}
          </Text>
        )}
      </Bound>
      <Text numberOfLines={2} style={[styles.name, side]}>
        {name}
      </Text>
    </Touch>
  );
}

/** Where visitors look around: journals to begin with, and the ways in. */
export default function LandingPage() {
  const texts = useStrings();
  const styles = useStyle(GuestLandingPage);
  const { darkMode } = useTheme();
  const insets = useInsets();
  const columns = useSizes().getColumnCount();
  // What remains in read is loading, failed and again, which are passed on to Instead when there
  // are no templates.
  const { templates, online, ...read } = useTemplates();
  const language = useLanguage();
  const languages = useRef<SheetHandle>(null);
  // Height of the buttons plus the bottom inset and 24 of padding; 0 until the first layout. If
  // the panel were 400 high and 160 covered, the gradient would turn solid at 1 - 160 / 400 = 0.6,
  // and the list would end with 170 of padding.
  const [covered, setCovered] = useState(0);

  // A sign-up that still waits for its code goes on here.
  useEffect(() => {
    // The data has to be in the store before the verification modal opens, as the modal belongs to
    // that sign-up.
    void pendingSignUp.get().then((signupUserData) => {
      if (!signupUserData) return;
      mainReducer({ type: 'SIGNUP_USER_DATA', signupUserData });
      mainReducer({ type: 'SET_USER_VERIFICATION_MODAL', userVerificationModal: true });
    });
  }, []);

  // So does what the visitor has begun; they are asked once.
  const focused = useIsFocused();
  // A ref and not a state, since changing it must not draw the page again.
  const offered = useRef(false);
  // The flag is set before anything is awaited, so that a second focus cannot start another offer
  // meanwhile. The result then decides: a false one lets the next focus ask again. If a sign-up is
  // pending or the offer fails, the flag stays set for as long as this page is mounted.
  useEffect(() => {
    if (!focused || offered.current) return;
    offered.current = true;
    const offer = async () => {
      if (await pendingSignUp.get()) return;
      // The module is loaded only when it is needed, which keeps it out of the page's first load.
      offered.current = await (await import('../../session/offerDraft.ts')).offerVisitorsJournal();
    };
    offer().catch((error: unknown) => console.warn('A draft has to wait.', error));
  }, [focused]);

  // Instead hears of a failure only while there is a network; offline, the no_internet picture
  // tells the reason in its place.
  return (
    <View style={styles.pageContainer}>
      {/* Before the templates, so that whoever uses the keyboard needn't pass all of them. */}
      <LinearGradient
        colors={darkMode ? ['#00000000', '#000000', '#000000'] : ['#ffffff00', '#ffffff', '#ffffff']}
        locations={[0, Math.max(0.1, 1 - covered / styles.panel.height), 1]}
        pointerEvents="box-none"
        style={[styles.panel, { paddingBottom: insets.bottom + 24 }]}
      >
        <View
          style={styles.ways}
          onLayout={({ nativeEvent }) => setCovered(nativeEvent.layout.height + insets.bottom + 24)}
        >
          <View aria-hidden style={styles.or}>
            <View style={styles.line} />
            <Text style={styles.orText}>{texts.or}</Text>
            <View style={styles.line} />
          </View>
          <View style={styles.headerButtonsBotton}>
            <MainButton
              title={texts.login}
              onPress={() => goTo('PreAuthScreen', { wants: 'login' })}
              style={[styles.button, styles.quietButton]}
              textStyle={[styles.buttonlabel, styles.quietLabel]}
            />
            <MainButton
              title={texts.signup}
              onPress={() => goTo('PreAuthScreen', { wants: 'signup' })}
              style={styles.button}
              textStyle={styles.buttonlabel}
            />
          </View>
        </View>
      </LinearGradient>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingTop: insets.top, paddingBottom: covered + 10 }]}
      >
        <View style={styles.header}>
          <Image source={IMAGES.logo} accessibilityLabel="Narevo" contentFit="contain" style={styles.logo} />
          <Touch aria-label={texts.selectLanguage} onPress={() => languages.current?.show()} style={styles.flagButton}>
            <Image
              source={getFlagfromLangCode(language)}
              accessibilityLabel=""
              contentFit="cover"
              style={styles.flagImg}
            />
          </Touch>
        </View>
        <AwaitedJournal />
        <Text role="heading" aria-level={1} style={styles.title}>
          {texts.selectTempStart}
        </Text>
        {templates.length ? (
          <View style={styles.grid}>
            {templates.map((template) => (
              <View key={template.id} style={[styles.cell, { width: `${100 / columns}%` }]}>
                <TemplateCard template={template} />
              </View>
            ))}
          </View>
        ) : (
          <Instead
            read={{ ...read, failed: read.failed && online }}
            empty={
              online
                ? { picture: 'create_story_ios', message: texts.everyoneHasStory }
                : { picture: 'no_internet', message: texts.conectInternet }
            }
          />
        )}
      </ScrollView>
      <LanguageDrawer refAct={languages} active={language} onSelect={(code) => void chooseLanguage(code)} />
    </View>
  );
}
