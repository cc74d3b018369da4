import { useIsFocused, useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useEffect, useRef, useState, type ComponentRef } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';

import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { useInsets } from '../../components/sheets/insets';
import { isHidden } from '../../device/hidden.ts';
import { scrolled } from '../../device/scrolled';
import { useRightToLeft, useStrings, type TextKey } from '../../i18n/index.ts';
import { replaceWith, useParams } from '../../navigation/navigation.ts';
import { kept } from '../../state/kept.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { COLORS, sheet, useDeviceClass, useStyle } from '../../theme/index.ts';
import { WelcomeSwiper } from '../../theme/sheets/WelcomeSwiper.ts';
import { useFrame } from '../../theme/sizes.ts';

interface Slide {
  title: TextKey;
  text: TextKey;
  /** One drawing for upright windows, one for wide ones. */
  picture: ImageName;
  wide: ImageName;
}

const slides: readonly Slide[] = [
  { title: 'writeJournals', text: 'createStorySubTitle', picture: 'create_story_ios', wide: 'create_story_iPad' },
  { title: 'memoryLanes', text: 'addMomentsSubTitle', picture: 'add_moments_ios', wide: 'add_moments_iPad' },
  {
    title: 'inviteTitle',
    text: 'inviteSubTitle',
    picture: 'nvite_to_contribute_ios',
    wide: 'nvite_to_contribute_iPad',
  },
  {
    title: 'shareWorldTitle',
    text: 'shareWorldSubTitle',
    picture: 'share_to_the_world_ios',
    wide: 'share_to_the_world_iPad',
  },
];

/** Four slides that show a newcomer what the app is for. */
export default function Welcome() {
  const texts = useStrings();
  const rightToLeft = useRightToLeft();
  const navigation = useNavigation();
  const { fromInvite } = useParams('Welcome');
  const invited = useMain(({ inviteParams }) => inviteParams !== null);
  const focused = useIsFocused();
  const { width } = useFrame();
  const wide = useDeviceClass() !== 'mobile';
  const page = useStyle(WelcomeSwiper);
  const styles = useStyle(looks);
  const insets = useInsets();
  const pager = useRef<ComponentRef<typeof ScrollView>>(null);
  const [shown, setShown] = useState(0);
  const along = (x: number) => scrolled(x, rightToLeft, slides.length * width, width);

  // An invitation that is opened meanwhile greets in its own way.
  useEffect(() => {
    if (invited && !fromInvite && focused) replaceWith('InviteLandingPage');
  }, [invited, fromInvite, focused]);

  const leave = async () => {
    navigation.navigate('LandingPage');
    await kept.introViewed.set(true);
  };

  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <ScrollView
        ref={pager}
        tabIndex={0}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) =>
          isHidden(nativeEvent) || setShown(Math.round(along(nativeEvent.contentOffset.x) / width))
        }
      >
        {slides.map(({ title, text, picture, wide: widePicture }, at) => (
          <View key={title} aria-hidden={at !== shown} style={[page.slide, { width }]}>
            <Image
              source={IMAGES[wide ? widePicture : picture]}
              accessibilityLabel=""
              contentFit="contain"
              style={styles.picture}
            />
            <Text role="heading" aria-level={1} style={page.titleText}>
              {texts[title]}
            </Text>
            <Text style={page.subTitleText}>{texts[text]}</Text>
          </View>
        ))}
      </ScrollView>
      <View style={styles.bar}>
        <View style={styles.dots}>
          {slides.map(({ title }, at) => (
            <Pressable
              key={title}
              role="button"
              aria-label={texts[title]}
              aria-current={at === shown}
              hitSlop={8}
              onPress={() => pager.current?.scrollTo({ x: along(at * width), animated: true })}
              style={styles.spot}
            >
              <View style={[styles.dot, at === shown && styles.activeDot]} />
            </Pressable>
          ))}
        </View>
        <NarevoGradientButton
          label={texts.next}
          image={IMAGES.right_arrow_white}
          imageSize={[styles.arrow, rightToLeft && { transform: [{ scaleX: -1 }] }]}
          borderRadius={40}
          customStyle={styles.next}
          onPress={leave}
        />
      </View>
    </View>
  );
}

const looks = sheet(({ dark, tablet, theme, width }) => {
  const next = tablet ? 80 : 60;
  return {
    page: { flex: 1, backgroundColor: dark ? COLORS.black : COLORS.white },
    picture: { width: '92%', flexGrow: 1, flexShrink: 1, marginVertical: 24, alignSelf: 'center' },
    bar: { height: next + 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
    dots: { flexDirection: 'row' },
    spot: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
    dot: { width: 8, height: 8, borderRadius: 6, backgroundColor: dark ? COLORS.gray12 : COLORS.gray3 },
    activeDot: { width: 12, height: 12, backgroundColor: theme.accent },
    next: { position: 'absolute', end: Math.min(width * 0.06, 48), width: next, height: next },
    arrow: { width: next * 0.4, height: next * 0.4 },
  };
});
