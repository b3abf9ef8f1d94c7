/*
 * Connects a product and the current user to a small heart button with a label. The outer
 * component builds the user's global id, hands it with the product to `useProductWishToggle`, and
 * passes the resulting flag and callback down. The inner component keeps no state and draws from
 * these two props alone, so it can be shown without Relay data.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { UserStore } from '../../stores/UserStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { TextAtom } from '../../ui/text/TextAtom';
import type { ProductDetailScreenBottomBarWishButton_Product$key } from './__generated__/ProductDetailScreenBottomBarWishButton_Product.graphql';
import { useProductWishToggle } from './useProductWishToggle';

/** Adds the product to the user's wish list, or removes it. Guests have a wish list, too. */
export const ProductDetailScreenBottomBarWishButton = observer(
  function ProductDetailScreenBottomBarWishButton({
    productRef,
  }: {
    productRef: ProductDetailScreenBottomBarWishButton_Product$key;
  }) {
    // Read during render, inside `observer`, so that MobX can track it. A `userId` of 42 gives
    // `User#42`.
    const userGlobalId = `User#${UserStore.userId}`;
    // Relay masks the spread fields: they can't be read here, only passed on to the hook.
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenBottomBarWishButton_Product on Product {
          ...useProductWishToggle_Product
        }
      `,
      productRef,
    );
    const [wished, toggle] = useProductWishToggle(product, { userGlobalId });
    return <ProductDetailScreenBottomBarWishButtonBase onPress={toggle} wished={wished} />;
  },
);

export const ProductDetailScreenBottomBarWishButtonBase = ({
  wished,
  onPress,
}: {
  /**
   * Decides the icon, the colour and the checked state together, so these three can't disagree.
   */
  wished: boolean;
  onPress: () => void;
}) => (
  <Touchable
    accessibilityRole="checkbox"
    aria-checked={wished}
    activeOpacity={0.8}
    hitSlop={4}
    onPress={onPress}
    style={styles.column}
  >
    <ImageManager size={24} source={wished ? 'HeartSelected' : 'Heart'} />
    <TextAtom color={wished ? ColorPalette.red : '#616161'} fontSize={10} text="찜하기" />
  </Touchable>
);

/**
 * With `hitSlop` 4 on both sides, the touch area is at least 44 + 4 + 4 = 52 wide.
 */
const styles = StyleSheet.create({
  column: { minWidth: 44, alignItems: 'center', gap: 2 },
});
