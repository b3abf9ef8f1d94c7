/*
 * Floats the back button, and a share button if one is given, over the top of the product page.
 * The bar covers the full width, but `box-none` lets touches between the buttons reach the content
 * below it.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { IconButton } from '../ui/buttons/IconButton';
import { ColorPalette } from '../ui/ColorPalette';
import { goBackOnce } from '../ui/screens/goBackOnce';
import { UnloadableView } from '../ui/visibility/UnloadWhenBuried';

export function ProductDetailScreenNavbar({ shareButtonNode }: { shareButtonNode?: ReactNode }) {
  const { goBack } = useAppNavigation();
  return (
    <UnloadableView pointerEvents="box-none" style={styles.bar}>
      <IconButton
        accessibilityLabel="뒤로"
        onPress={() => goBackOnce(goBack)}
        size={40}
        source="Back"
        style={[productDetailShareButtonStyle, styles.back]}
      />
      {shareButtonNode}
    </UnloadableView>
  );
}

/**
 * `ProductDetailShareButton` uses this style too, so both buttons look alike. The component above
 * can refer to it because it reads the constant only when it renders, after the module has loaded.
 */
export const productDetailShareButtonStyle = {
  backgroundColor: ColorPalette.white,
  boxShadow: '0 1px 2.22px rgba(0, 0, 0, 0.22)',
};

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    zIndex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: 8,
    paddingHorizontal: 12,
  },
  // The arrow looks centered only with this padding.
  back: { paddingRight: 3 },
});
