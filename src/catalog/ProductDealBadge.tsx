/*
 * Draws a one-line pill from a deal tag that it reads through a Relay fragment. Text and colours
 * come from the data, with fallbacks for null fields.
 */
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { TextAtom } from '../ui/TextAtom';
import type { ProductDealBadge_ProductDealTagInfo$key } from './__generated__/ProductDealBadge_ProductDealTagInfo.graphql';

/** The deal that a product takes part in, in the colours that the server chose for it. */
export function ProductDealBadge({
  dealTagInfoRef,
}: {
  dealTagInfoRef: ProductDealBadge_ProductDealTagInfo$key;
}) {
  const { label, fontColor, backgroundColor } = useFragment(
    graphql`
      fragment ProductDealBadge_ProductDealTagInfo on ProductDealTagInfo {
        backgroundColor
        fontColor
        label
      }
    `,
    dealTagInfoRef,
  );
  // A null `backgroundColor` becomes undefined, which leaves the pill without a fill, and a null
  // `fontColor` becomes white. A null label still renders the pill, with no text in it.
  return (
    <View style={[styles.pill, { backgroundColor: backgroundColor ?? undefined }]}>
      <TextAtom
        color={fontColor ?? '#fff'}
        fontSize={11}
        fontWeight="bold"
        lineHeight={14}
        numberOfLines={1}
        text={label ?? ''}
      />
    </View>
  );
}

/**
 * `minHeight` rather than `height` lets the pill grow when the system font size is larger.
 */
const styles = StyleSheet.create({
  pill: {
    minHeight: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 5,
    borderRadius: 4,
  },
});
