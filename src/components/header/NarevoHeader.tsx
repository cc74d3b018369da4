/*
 * Fills the common title row with a back button, a title or a component in its place, and an end
 * that may hold the star balance and a word to press. Everything but the balance comes from props;
 * the balance is read from the main state by its own component, so that state is only followed
 * while it is shown.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { isTablet } from '../../device/kind';
import { fillText, useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useSizes, useStyle } from '../../theme/index.ts';
import { NarevoGradientButton } from '../buttons/NarevoGradientButton.tsx';
import { BackButton } from './BackButton.tsx';
import { Header } from './headerStyles.ts';
import { TextButton } from './TextButton.tsx';
import { TitleRow } from './TitleRow.tsx';

export interface NarevoHeaderProps {
  headerTitle?: string;
  /** Stands in place of the title. */
  dateTimePickerComponent?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  /** In place of going back. */
  backBtnPress?: () => unknown;
  /**
   * Without a text, or with an empty one, there is no button at all, and the other `rightBtn`
   * props have no effect.
   */
  rightBtnTitle?: string;
  rightBtnOnpress?: () => unknown;
  /** Anything that counts as true, such as the text that says what is missing. */
  btnDisable?: unknown;
  /**
   * This one styles the words; `rightBtnContainerStyle` is for the button around them.
   */
  rightBtnStyle?: StyleProp<TextStyle>;
  rightBtnContainerStyle?: StyleProp<ViewStyle>;
  /** Shows how many stars the person has. */
  showBalance?: boolean;
  /**
   * Colours the bottom edge only. It is applied after the usual ground and before `customStyle`,
   * which can therefore override it.
   */
  borderColor?: string;
  customStyle?: StyleProp<ViewStyle>;
}

/** The bar of pages that are filled in and left by a word at its end. */
export function NarevoHeader(props: NarevoHeaderProps) {
  const { rightBtnTitle, borderColor } = props;
  const styles = useStyle(Header);
  return (
    <TitleRow
      title={props.dateTimePickerComponent ?? props.headerTitle}
      titleStyle={[styles.groundTitle, props.titleStyle]}
      start={<BackButton onPress={props.backBtnPress} />}
      end={
        <>
          {props.showBalance && <Balance />}
          {rightBtnTitle ? (
            <TextButton
              title={rightBtnTitle}
              disabled={Boolean(props.btnDisable)}
              onPress={props.rightBtnOnpress}
              style={props.rightBtnContainerStyle}
              textStyle={props.rightBtnStyle}
            />
          ) : null}
        </>
      }
      style={[styles.ground, borderColor != null && { borderBottomColor: borderColor }, props.customStyle]}
    />
  );
}

/**
 * A button used purely for show: it is always disabled and gets no `onPress`.
 */
function Balance() {
  const balance = useMain(({ rewardBalance }) => rewardBalance);
  const { getFontSize } = useSizes();
  const { starCount } = useStrings();
  const tablet = isTablet();
  // Star, button and text grow together on tablets: a star of 25 goes with a button of 130 by 40,
  // a star of 20 with one of 84 by 35.
  const star = tablet ? 25 : 20;
  return (
    <NarevoGradientButton
      disabled
      suggestionAI
      title={String(balance)}
      label={fillText(starCount, { _: balance })}
      image={IMAGES.invite_star}
      imageSize={{ width: star, height: star, marginEnd: 5 }}
      borderRadius={100}
      customStyle={tablet ? { width: 130, height: 40 } : { width: 84, height: 35 }}
      textStyle={{ fontSize: getFontSize(tablet ? 20 : 16) }}
    />
  );
}
