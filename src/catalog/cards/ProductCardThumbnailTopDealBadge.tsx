import { View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import type { ProductCardThumbnailTopDealBadge_ProductDealTagInfo$key } from './__generated__/ProductCardThumbnailTopDealBadge_ProductDealTagInfo.graphql';
import { ProductDealBadge } from './ProductDealBadge';

interface Props {
  dealTagInfoRef: ProductCardThumbnailTopDealBadge_ProductDealTagInfo$key;
}

export function ProductCardThumbnailTopDealBadge({ dealTagInfoRef }: Props) {
  const tagInfo = useFragment(
    graphql`
      fragment ProductCardThumbnailTopDealBadge_ProductDealTagInfo on ProductDealTagInfo {
        ...ProductDealBadge_ProductDealTagInfo
      }
    `,
    dealTagInfoRef,
  );
  return (
    <View style={{ position: 'absolute', top: 6, right: 6, left: 6, alignItems: 'flex-end' }}>
      <ProductDealBadge dealTagInfoRef={tagInfo} />
    </View>
  );
}
