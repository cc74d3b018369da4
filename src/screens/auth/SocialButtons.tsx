/*
 * Shows a button for each provider that can be used, and a loader while a sign-in with one of them
 * is under way. A press goes through `enterWithProvider`, which answers with nothing on success or
 * with a refusal that is then explained.
 */
import { useState } from 'react';
import { View } from 'react-native';

import type { Provider } from '../../cloud/accountsProvider';
import { providers } from '../../cloud/providers.ts';
import { Loader } from '../../components/loaders/Loader.tsx';
import type { Picture } from '../../device/picture.ts';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { useConfig } from '../../state/config.ts';
import { IMAGES } from '../../theme/images.ts';
import { NarevoButton } from './buttons.tsx';
import { enterWithProvider } from './entering.ts';
import { explain } from './explain.ts';

/**
 * The Record type makes the compiler ask for an entry here when a provider is added. `tinted`
 * marks a logo that takes the colour of the button's text.
 */
const buttons: Record<Provider, { title: TextKey; logo: Picture; tinted?: true }> = {
  facebook: { title: 'continueWithFacebook', logo: IMAGES.fb_blue },
  google: { title: 'continueWithGoogle', logo: IMAGES.googleLogo },
  apple: { title: 'continueWithApple', logo: IMAGES.apple_dark, tinted: true },
};

/** The ways in with an account that people already have elsewhere. */
export function SocialButtons({ doing }: { doing: 'login' | 'signup' }) {
  const texts = useStrings();
  const [leaving, setLeaving] = useState(false);
  // Undefined until the configuration names its providers, and then all buttons show; an empty
  // list shows none.
  const known = useConfig(({ signIn }) => signIn?.providers);
  const enter = async (provider: Provider) => {
    setLeaving(true);
    const refused = await enterWithProvider(provider);
    // The loader goes before the explanation comes, so it doesn't turn on behind a message that
    // waits for an answer.
    setLeaving(false);
    if (refused) await explain(refused, { doing, provider });
  };
  return (
    <View style={{ gap: 12 }}>
      {providers
        .filter((provider) => known?.includes(provider) ?? true)
        .map((provider) => {
          const { title, logo, tinted } = buttons[provider];
          return (
            <NarevoButton
              key={provider}
              title={texts[title]}
              logo={logo}
              plain={tinted}
              onPress={() => enter(provider)}
            />
          );
        })}
      {leaving && <Loader />}
    </View>
  );
}
