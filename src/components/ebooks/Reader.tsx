import { Image } from 'expo-image';
import { lazy, Suspense, useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { serverUrl } from '../../device/config.ts';
import { lazyImport } from '../../device/lazyImport.ts';
import { useStrings } from '../../i18n/index.ts';
import { COLORS, useStyle } from '../../theme/index.ts';
import { Instead } from '../lists/Instead.tsx';
import { Loader } from '../loaders/Loader.tsx';
import { useWebViewLife } from '../text/useWebViewLife.ts';
import { Reader as looks } from './readerStyles.ts';

// It weighs more than all else that a journal needs, and few journals are opened as a book.
const PdfPages = lazy(() => lazyImport(() => import('./PdfPages.tsx')));

interface Props {
  /** Where the document lies; undefined while that is being found out. */
  url: string | undefined;
  /** What lies behind the pages. */
  ground?: string | undefined;
  children?: ReactNode;
}

/** The web view of phones is as large as the place it stands in, and turns the pages itself. */
const webView = { scrollEnabled: false, style: { flex: 1, backgroundColor: 'transparent' } };

/** Shows a book page by page, over the picture of its design. */
export function Reader({ url, ground, children }: Props) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const [state, setState] = useState<{ url?: string; tries: number; is: 'open' | 'failed' }>();
  const shown = state?.url === url ? state : undefined;
  const tries = state?.tries ?? 0;
  const { life, onLost } = useWebViewLife();
  const tell = (is: 'open' | 'failed') => setState({ ...(url && { url }), tries, is });
  const read = { loading: false, failed: true, again: () => setState({ tries: tries + 1, is: 'open' }) };
  return (
    <View style={styles.room}>
      {ground && (
        <Image source={`${serverUrl()}${ground}`} accessibilityLabel="" contentFit="cover" style={styles.ground} />
      )}
      {shown?.is === 'failed' ? (
        <Instead read={read} empty={{ picture: 'no_internet', message: texts.tryLater }} />
      ) : (
        url && (
          <View style={[styles.pages, Boolean(children) && styles.above]}>
            <Suspense fallback={null}>
              <PdfPages
                key={`${tries} ${life}`}
                url={url}
                pageName={texts.ebookPage}
                onOpen={() => tell('open')}
                onFail={() => tell('failed')}
                dom={{ ...webView, onRenderProcessGone: onLost }}
              />
            </Suspense>
          </View>
        )
      )}
      {!shown && (
        <View pointerEvents="none" style={styles.waiting}>
          <Loader color={COLORS.white} />
        </View>
      )}
      {children}
    </View>
  );
}
