/*
 * Reads the product's title from a Relay fragment, shows it in at most two lines and passes it to
 * `useAnnounceTitle`. Screen readers get the title as the value of a fixed label, with an empty
 * text in place of a missing title.
 */
import { StyleSheet } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ColorPalette } from '../../ui/ColorPalette';
import { useAnnounceTitle } from '../../ui/hooks/useAnnounceTitle';
import { Text } from '../../ui/text/Text';
import type { ProductDetailScreenHeroTitle_Product$key } from './__generated__/ProductDetailScreenHeroTitle_Product.graphql';

export function ProductDetailScreenHeroTitle({
  productRef,
}: {
  productRef: ProductDetailScreenHeroTitle_Product$key;
}) {
  const { title } = useFragment(
    graphql`
      fragment ProductDetailScreenHeroTitle_Product on Product {
        title
      }
    `,
    productRef,
  );
  useAnnounceTitle(title);
  return (
    <Text
      accessibilityLabel="상품 이름"
      accessibilityValue={{ text: title ?? '' }}
      numberOfLines={2}
      style={styles.title}
    >
      {title}
    </Text>
  );
}

/**
 * The line height of 25.2 is 1.4 times the font size of 18, so change the two together.
 */
const styles = StyleSheet.create({
  title: {
    flexShrink: 1,
    fontSize: 18,
    lineHeight: 25.2,
    fontWeight: '500',
    letterSpacing: -0.2,
    includeFontPadding: false,
    color: ColorPalette.black,
  },
});
