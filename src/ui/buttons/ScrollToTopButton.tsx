import type { ReactNode, RefObject } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BundledPicture } from '../../platform/BundledPicture';
import { ColorPalette } from '../ColorPalette';
import { startPictures } from '../pictures/startPictures';
import { Touchable } from './Touchable';

// `ScrolltoTopButton` (small "to") has no file of its own, because Windows and macOS ignore case in file names.

interface Props {
  onPress?: () => void;
  /** Hides the button. */
  disabled?: boolean;
  appendTop?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
}

/** `onPress` has to scroll to the top. `appendTop` is shown above the button. */
export function ScrollToTopButton({ onPress, disabled, appendTop, containerStyle }: Props) {
  return (
    <View pointerEvents="box-none" style={[styles.column, containerStyle]}>
      {appendTop}
      {!disabled && <UpButton onPress={onPress} style={styles.belowOthers} />}
    </View>
  );
}

interface Scrollable {
  scrollTo?: (target: { y: number; animated: boolean }) => void;
  scrollToOffset?: (target: { offset: number; animated: boolean }) => void;
  scrollToLocation?: (target: {
    sectionIndex: number;
    itemIndex: number;
    animated: boolean;
  }) => void;
}

interface ListProps {
  flatListRef?: RefObject<Scrollable | null>;
  /** For a `ScrollView`, set `scrollView`. For a `SectionList`, set `isSectionList`. */
  scrollView?: boolean;
  isSectionList?: boolean;
  bottom?: number;
}

/** Scrolls a list to the top. Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function ScrolltoTopButton({
  flatListRef,
  scrollView = false,
  isSectionList = false,
  bottom = 24,
}: ListProps) {
  if (!flatListRef?.current) return null;
  const scrollToTop = () => {
    const list = flatListRef.current;
    if (scrollView) list?.scrollTo?.({ y: 0, animated: true });
    else if (isSectionList) {
      list?.scrollToLocation?.({ sectionIndex: 0, itemIndex: 0, animated: true });
    } else list?.scrollToOffset?.({ offset: 0, animated: true });
  };
  return <UpButton onPress={scrollToTop} style={[styles.floating, { bottom }]} />;
}

function UpButton({ onPress, style }: { onPress?: () => void; style: StyleProp<ViewStyle> }) {
  return (
    <Touchable
      accessibilityLabel="맨 위로"
      activeOpacity={1}
      onPress={onPress}
      style={[styles.circle, style]}
    >
      <BundledPicture source={startPictures.Up} style={styles.arrow} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  column: { position: 'absolute', right: 14, bottom: 24 },
  belowOthers: { marginTop: 8, alignSelf: 'center' },
  floating: { position: 'absolute', right: 16 },
  arrow: { width: 20, height: 20 },
  circle: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ColorPalette.white,
    opacity: 0.7,
    boxShadow: '1px 1px 2.5px rgba(0, 0, 0, 0.3)',
  },
});
