import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/TextAtom';
import type { ProductDealBadge_ProductDealTagInfo$key } from './__generated__/ProductDealBadge_ProductDealTagInfo.graphql';

interface Props {
  dealTagInfoRef: ProductDealBadge_ProductDealTagInfo$key;
}

/** The name of the deal that a product takes part in, in the deal's colours. */
export function ProductDealBadge({ dealTagInfoRef }: Props) {
  const { backgroundColor, fontColor, label } = useFragment(
    graphql`
      fragment ProductDealBadge_ProductDealTagInfo on ProductDealTagInfo {
        backgroundColor
        fontColor
        label
      }
    `,
    dealTagInfoRef,
  );
  return (
    <View style={[styles.pill, { backgroundColor: backgroundColor ?? undefined }]}>
      <TextAtom
        color={fontColor || ColorPalette.white}
        fontSize={11}
        fontWeight="bold"
        lineHeight={14}
        text={label ?? ''}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    minHeight: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 5,
    borderRadius: 4,
  },
});
