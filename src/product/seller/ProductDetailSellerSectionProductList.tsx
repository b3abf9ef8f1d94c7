import { useMemo } from 'react';
import { graphql } from 'react-relay';
import { ProductImpression } from '../../catalog/ProductImpression';
import { useProductImpression } from '../../catalog/useProductImpression';
import { useTypedHorizontalItemListV3 } from '../../catalog/useTypedHorizontalItemListV3';
import { useScreenBrowsingRewardHandler } from '../../missions/ScreenBrowsingRewardProvider';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../../ui/screens/UnthrottledSuspense';
import { useServerDay } from '../../ui/timers/useServerTime';
import { useIntersectionObserverContext } from '../../ui/visibility/IntersectionObserverContext';
import type { ProductDetailSellerSectionProductListQuery } from './__generated__/ProductDetailSellerSectionProductListQuery.graphql';
import { ProductDetailSellerSectionProductListItem } from './ProductDetailSellerSectionProductListItem';
import { ProductDetailSellerSectionProductListLayout } from './ProductDetailSellerSectionProductListLayout';

interface Props {
  sellerId: string;
  currentProductId: string;
  isFrom?: string;
  initialComponent?: string;
  isViewable: boolean;
}

export function ProductDetailSellerSectionProductList({
  sellerId,
  currentProductId,
  isFrom,
  initialComponent,
  isViewable,
}: Props) {
  const { seller } = useLazyLoadQuery<ProductDetailSellerSectionProductListQuery>(
    graphql`
        query ProductDetailSellerSectionProductListQuery($sellerId: String!) {
          seller(_id: $sellerId) {
            products(first: 7, sort: RATING) {
              edges {
                node {
                  _id
                  title
                  ...ProductDetailSellerSectionProductListItem_Product
                  ...useProductImpression_Product
                }
              }
            }
          }
        }
      `,
    { sellerId },
    // The deals of the products change at midnight.
    { fetchKey: useFetchKey(), refetchKey: useServerDay() },
  );
  const edges = seller?.products?.edges;
  const rows = useMemo(
    () =>
      (edges ?? []).flatMap(({ node }) => (node && node._id !== currentProductId ? { node } : [])),
    [edges, currentProductId],
  );
  const { onProductImpression } = useProductImpression({ isFrom, initialComponent });
  const list = useTypedHorizontalItemListV3({
    data: rows,
    context: { isFrom: isFrom ?? '', isViewable },
  });
  const reward = useScreenBrowsingRewardHandler();
  const observer = useIntersectionObserverContext();
  if (!rows.length) return null;
  return (
    <ProductDetailSellerSectionProductListLayout
      {...list}
      onScroll={(event) => {
        reward.onScroll(event);
        observer?.broadcast();
      }}
      renderItem={({ item: { node }, index }) => (
        <ProductImpression
          data={{ index, product: node, type: 'sellerProduct_horizontal' }}
          onImpression={onProductImpression}
        >
          <ProductDetailSellerSectionProductListItem
            initialComponent={initialComponent || 'ItemScreen_SellerItem_Horizontal'}
            isFrom={isFrom}
            productRef={node}
          />
        </ProductImpression>
      )}
    />
  );
}
