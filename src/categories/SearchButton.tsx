/*
 * Draws the search bar in one of several variants: with logo and magnifier, without the logo, or
 * as a lone icon. The placeholder is loaded from the backend once per mount, and a default text
 * stands in for it where needed. Opening the search is left to the caller's `onPress`, while the
 * logo navigates home by itself.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scrollToTop } from '../navigation/tabScrollRefs';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { BundledPicture } from '../platform/BundledPicture';
import { CartButton } from '../ui/buttons/CartButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { startPictures } from '../ui/pictures/startPictures';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import { TextAtom } from '../ui/text/TextAtom';
import { SearchGlassIcon } from './SearchGlassIcon';

interface Props {
  onPress?: () => void;
  /** Hides the logo. Despite the name, other screens also use this prop. */
  isCategoryGatheredScreen?: boolean;
  /** Shows only a magnifier icon. */
  isStyleFashionScreen?: boolean;
  /** The backend chooses the placeholder by this type. */
  placeholderType?: string | null;
  /**
   * Hides the whole bar if true, except in the variants without a logo.
   */
  shortsFocused?: boolean | null;
  hideCartButton?: boolean;
}

export function SearchButton({
  onPress,
  isCategoryGatheredScreen = false,
  isStyleFashionScreen = false,
  placeholderType = null,
  shortsFocused = null,
  hideCartButton = false,
}: Props) {
  // Runs before the early returns below, because hooks must be called in the same order on every
  // render. The icon-only variant therefore requests a placeholder too.
  const placeholder = useSearchPlaceholder(placeholderType);

  if (isStyleFashionScreen) {
    return (
      <Touchable accessibilityLabel="검색" hitSlop={8} onPress={onPress} style={styles.iconOnly}>
        <BundledPicture source={startPictures.SearchDark} style={styles.darkGlass} />
      </Touchable>
    );
  }
  if (shortsFocused && !isCategoryGatheredScreen) return null;

  // The two operators differ for the empty text that stands for "not loaded yet". With `??` the
  // field stays blank until the answer arrives and shows the default only if the backend has none;
  // with `||` the default is visible from the start.
  const text = isCategoryGatheredScreen
    ? (placeholder ?? '상품을 검색해보세요')
    : placeholder || '주미보에서 검색하기';
  return (
    <View style={styles.bar}>
      {!isCategoryGatheredScreen && <HomeLogo />}
      <Touchable
        accessibilityLabel={`검색 ${text}`}
        hitSlop={4}
        onPress={onPress}
        style={styles.field}
      >
        {!isCategoryGatheredScreen && (
          <BundledPicture source={startPictures.SearchVer2} style={styles.glass} />
        )}
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={14}
          numberOfLines={1}
          style={styles.text}
          text={text}
        />
        {isCategoryGatheredScreen && <SearchGlassIcon height={20} width={20} />}
      </Touchable>
      {!hideCartButton && (
        <UnthrottledSuspense fallback={null}>
          <CartButton style={styles.cart} />
        </UnthrottledSuspense>
      )}
    </View>
  );
}

/**
 * The slop of 11 on each side extends the logo's height of 22 to a touch target of 44.
 */
function HomeLogo() {
  const navigation = useAppNavigation();
  const goHome = () => {
    scrollToTop('main');
    // Naming the nested screen selects that tab even if the bottom navigator is already mounted
    // with another tab open.
    navigation.navigate('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' });
  };
  return (
    <Touchable accessibilityLabel="주미보 홈" activeOpacity={1} hitSlop={11} onPress={goHome}>
      <BundledPicture source={startPictures.ZumivoFullLogoRedVer2} style={styles.logo} />
    </Touchable>
  );
}

/**
 * Loads the placeholder of the search field. Returns an empty text until it has loaded, and `undefined` if the backend
 * has none.
 */
function useSearchPlaceholder(placeholderType: string | null) {
  // Starts as an empty string and not as `undefined`, because `SearchButton` treats the two
  // differently.
  const [placeholder, setPlaceholder] = useState<string | null | undefined>('');
  // biome-ignore lint/correctness/useExhaustiveDependencies: loaded once per mount
  useEffect(() => {
    BackendApis.getSearchPlaceHolder(placeholderType).then((response) => {
      // Any other status leaves the initial empty text in place.
      if (response?.status !== 200) return;
      setPlaceholder(typeof response.data === 'string' ? response.data : undefined);
    });
  }, []);
  return placeholder;
}

/**
 * The field's radius is half its height of 36, which makes its ends round. The cart's negative
 * margin cancels its own padding of 8, so the icon lines up with the bar's 16 side padding while
 * its touch area reaches further out.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 52,
    paddingHorizontal: 16,
    backgroundColor: ColorPalette.white,
  },
  logo: { width: 76.2, height: 22 },
  darkGlass: { width: 29, height: 29 },
  glass: { width: 24, height: 24 },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 36,
    paddingHorizontal: 10,
    borderRadius: 18,
    backgroundColor: ColorPalette.gray10,
  },
  text: { flex: 1 },
  cart: { padding: 8, marginRight: -8 },
  iconOnly: { position: 'absolute', right: 55 },
});
