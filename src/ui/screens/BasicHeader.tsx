/*
 * Draws the top bar of a screen: a back button, a title, an optional component on the right and
 * the cart button. `handlePress` decides where the back button leads: to the caller's
 * `onPressBack`, to the home tab or to the previous screen. If both confirmation texts are given,
 * `useUnsavedForm` supplies the state and the two answers for the `ConfirmModal` at the end of the
 * bar.
 */
import { Fragment, isValidElement, type ReactNode } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useUnsavedForm } from '../../navigation/useUnsavedForm';
import { BundledPicture } from '../../platform/BundledPicture';
import { UserStore } from '../../stores/UserStore';
import { CartButton } from '../buttons/CartButton';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { useAnnounceTitle } from '../hooks/useAnnounceTitle';
import { ConfirmModal } from '../modals/ConfirmModal';
import { startPictures } from '../pictures/startPictures';
import { BlackText } from '../text/BlackText';
import { goBackOnce } from './goBackOnce';
import { UnthrottledSuspense } from './UnthrottledSuspense';

interface Props {
  title?: string;
  /**
   * Ignored when `onPressBack` is set. Otherwise `styles.bar` and `backgroundColor` come later in
   * the style array, so they win over the same keys in here.
   */
  style?: StyleProp<ViewStyle>;
  border?: boolean;
  /** Called instead of going back. */
  onPressBack?: (() => void) | false;
  /**
   * `false` hides the back button, unless `onPressBack` is set, which shows it anyway.
   */
  back?: boolean;
  /** A `HeaderButton`, or another component with an absolute position at the right edge. */
  rightComponent?: ReactNode;
  backgroundColor?: string;
  /**
   * Not called when `onPressBack` is set. The bar then has a fixed height of 48.
   */
  onLayout?: (event: LayoutChangeEvent) => void;
  /** If `true`, the back button opens the home screen and closes `ReviewNudgeModal`. */
  isFromReviewModal?: boolean;
  /**
   * `ColorPalette.white` also selects the white arrow; other values get the standard one. With
   * `onPressBack`, the title ignores this color.
   */
  fontColor?: string;
  /** With `confirmTitle` and `confirmMessage`, the user has to confirm before closing the screen. */
  confirmTitle?: string;
  confirmMessage?: string;
}

export const unsavedChangesText = '작성한 내용이 사라져요. 나가시겠어요?';

/** In characters. Longer titles get a smaller font. */
const longTitleLength = 18;

/**
 * Tells whether the space at the right edge is taken, in which case the cart button sits at 50
 * instead of 10. `false`, `null` and plain strings count as empty, as does a fragment without
 * children. A component that returns `null` still counts as rendered, because only its element is
 * inspected here.
 */
function isRendered(component: ReactNode) {
  if (!isValidElement<{ children?: ReactNode }>(component)) return false;
  return component.type !== Fragment || Boolean(component.props.children);
}

export function BasicHeader({
  title,
  style,
  border = false,
  onPressBack,
  back = true,
  rightComponent,
  backgroundColor = ColorPalette.white,
  onLayout,
  isFromReviewModal = false,
  fontColor = ColorPalette.black,
  confirmTitle = '',
  confirmMessage = '',
}: Props) {
  const navigation = useAppNavigation();
  useAnnounceTitle(title);

  // One text alone is not enough: a title with an empty message gives `false`.
  const shouldConfirm = Boolean(confirmTitle && confirmMessage);
  const { isAsking, stay, leave } = useUnsavedForm(shouldConfirm);
  const goBack = () => {
    if (isFromReviewModal) {
      UserStore.setCloseEvaluationModal(true);
      navigation.navigate('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' });
    } else navigation.goBack();
  };
  // `onPressBack` comes first, so `isFromReviewModal` has no effect beside it. The confirmation
  // and review cases call `goBack` directly, without `goBackOnce`.
  const handlePress = () => {
    if (onPressBack) goBackOnce(onPressBack);
    else if (shouldConfirm || isFromReviewModal) goBack();
    else goBackOnce(goBack);
  };

  // A title of 18 characters keeps font size 18, and one of 19 gets 16.
  return (
    <View
      onLayout={onPressBack ? undefined : onLayout}
      style={[
        onPressBack ? styles.fixedHeight : [styles.standardHeight, style],
        styles.bar,
        border && styles.border,
        { backgroundColor },
      ]}
    >
      {(back || onPressBack) && (
        <Touchable
          accessibilityLabel="뒤로 가기"
          onPress={handlePress}
          style={[styles.edge, styles.back]}
        >
          <BundledPicture
            source={startPictures[fontColor === ColorPalette.white ? 'BackWhite' : 'Back']}
            style={styles.arrow}
          />
        </Touchable>
      )}
      <BlackText
        accessibilityRole={title ? 'header' : undefined}
        color={onPressBack ? undefined : fontColor}
        fontSize={title && title.length > longTitleLength ? 16 : 18}
        fontWeight="bold"
        numberOfLines={1}
        style={styles.title}
        text={title}
      />
      {rightComponent}
      <UnthrottledSuspense fallback={null}>
        <CartButton style={[styles.edge, { right: isRendered(rightComponent) ? 50 : 10 }]} />
      </UnthrottledSuspense>
      <ConfirmModal
        isAboveAllScreens
        isVisible={isAsking}
        message={confirmMessage}
        onCancel={stay}
        onConfirm={leave}
        title={confirmTitle}
      />
    </View>
  );
}

/**
 * The arrow starts at 10 and is 24 wide, so it ends at 34, within the 44 that `bar` keeps free on
 * each side.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    // Space for a button on either side of a long title.
    paddingHorizontal: 44,
  },
  standardHeight: { paddingVertical: 16 },
  fixedHeight: { height: 48 },
  border: { borderBottomWidth: 0.5, borderBottomColor: ColorPalette.line },
  arrow: { width: 24, height: 24 },
  title: { flexShrink: 1 },
  edge: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  back: { left: 0, width: 44, paddingLeft: 10 },
});
