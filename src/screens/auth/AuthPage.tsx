import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { Header } from '../../components/header/Header.tsx';
import { SafeArea } from '../../components/screen/SafeArea.tsx';
import { useInsets, useSideInset } from '../../components/sheets/insets';
import { scrollsToFields } from '../../device/keyboard';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { BesideScene, Greeting, type Scene } from './Scene.tsx';

interface Props {
  title: string;
  /** Welcomes whoever comes in by this page. */
  scene?: Scene;
  children: ReactNode;
  /** What stands at the bottom of the page. */
  footer?: ReactNode;
}

/** A page with one form. */
export function AuthPage({ title, scene, children, footer }: Props) {
  const styles = useStyle(LoginScreen);
  const { top, bottom } = useInsets();
  const sides = useSideInset();
  return (
    <SafeArea top={top} bottom={bottom} sides={sides} avoidsKeyboard={!scrollsToFields} style={styles.mainContainer}>
      <BesideScene scene={scene}>
        <Header backTitle title={title} />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets={scrollsToFields}
          contentContainerStyle={styles.scrollViewContentContainer}
        >
          <View role="form" aria-label={title} style={[styles.contentContainer, styles.pageContent]}>
            {scene && <Greeting scene={scene} />}
            {children}
          </View>
          {footer && <View style={styles.footer}>{footer}</View>}
        </ScrollView>
      </BesideScene>
    </SafeArea>
  );
}
