import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useGetLegacyProductSeller } from '../../purchase/entry/useGetLegacyProductSeller';
import { RenderRating } from '../../reviews/RenderRating';
import { ItemStore } from '../../stores/ItemStore';
import { withCommas } from '../../text/withCommas';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { Avatar } from '../../ui/pictures/Avatar';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';
import { SectionBoundary } from '../../ui/screens/SectionBoundary';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { LazyRenderInView } from '../../ui/visibility/LazyRenderInView';
import { UnloadableView } from '../../ui/visibility/UnloadWhenBuried';
import type {
  ProductDetailSellerSection_Seller$data,
  ProductDetailSellerSection_Seller$key,
} from './__generated__/ProductDetailSellerSection_Seller.graphql';
import { GoodServiceComponent } from './GoodServiceComponent';
import { ProductDetailSellerSectionProductList } from './ProductDetailSellerSectionProductList';
import { ProductDetailSellerSectionProductListSkeleton } from './ProductDetailSellerSectionProductListSkeleton';
import { sellerRankBadges } from './sellerRankBadges';

interface Props {
  sellerRef: ProductDetailSellerSection_Seller$key;
  isFrom?: string;
  initialComponent?: string;
  productId: string;
}

export function ProductDetailSellerSection({
  sellerRef,
  isFrom,
  initialComponent,
  productId,
}: Props) {
  const seller = useFragment(
    graphql`
      fragment ProductDetailSellerSection_Seller on Seller {
        _id
        displayName
        sellerImageUri
        sellerRank
        goodService
        legacySellerSellingItemStats {
          totalRatingCount
          sellingItemCount
          totalOrderQuantity
          totalRatingScore
          displayRatingScore
        }
        ...useGetLegacyProductSeller_Seller
      }
    `,
    sellerRef,
  );
  const sellerInfo = useGetLegacyProductSeller(seller);
  const navigation = useAppNavigation();
  const handleClickMoreProducts = () => {
    // Keeps `previousIsFrom` unchanged when the seller's screen opens.
    ItemStore.setPreviousIsFromSettingBlockFlag(true);
    ItemStore.setPreviousIsFrom(isFrom ?? null);
    ItemStore.setVisitLeftType('click_ViewMoreSellerItems');
    navigation.navigate('SellerItemsScreen', { sellerInfo, initialComponent, isFrom });
  };
  const RankBadge = sellerRankBadges.get(seller.sellerRank);
  const stats = seller.legacySellerSellingItemStats;
  return (
    <View style={styles.section}>
      <UnloadableView>
        <View style={styles.header}>
          <Avatar
            borderRadius={4}
            size={40}
            source={resize(seller.sellerImageUri || pictureUrls.emptyProfile, 120)}
          />
          <View style={styles.names}>
            <BlackText numberOfLines={1} text={seller.displayName ?? ''} />
            {(RankBadge || seller.goodService) && (
              <View style={styles.marks}>
                {RankBadge && <RankBadge />}
                {seller.goodService && <GoodServiceComponent />}
              </View>
            )}
          </View>
          <View style={styles.more}>
            <BasicButton
              fontSize={14}
              height={40}
              onPress={handleClickMoreProducts}
              redText
              text="상품 더보기"
            />
          </View>
        </View>
        {stats && <Figures {...stats} />}
      </UnloadableView>
      <LazyRenderInView
        forceRender
        intersectRatio={0.1}
        render={({ inView }) => (
          <SectionBoundary placeholder={<ProductDetailSellerSectionProductListSkeleton />}>
            <ProductDetailSellerSectionProductList
              currentProductId={productId}
              initialComponent={initialComponent}
              isFrom={isFrom}
              isViewable={inView}
              sellerId={seller._id}
            />
          </SectionBoundary>
        )}
      />
    </View>
  );
}

type Stats = NonNullable<ProductDetailSellerSection_Seller$data['legacySellerSellingItemStats']>;

const Figures = ({
  displayRatingScore,
  totalRatingCount,
  sellingItemCount,
  totalOrderQuantity,
}: Stats) => (
  <View style={styles.figures}>
    <View style={styles.rating}>
      <RenderRating rate={displayRatingScore ?? 0} size={22} />
      <GrayText dark text={`(${withCommas(totalRatingCount ?? 0)})`} />
    </View>
    <View style={styles.sales}>
      {sellingItemCount ? (
        <Figure label="판매 상품" value={`${withCommas(sellingItemCount)}개`} />
      ) : null}
      <Figure label="총 주문량" value={`${withCommas(totalOrderQuantity ?? 0)}건`} />
    </View>
  </View>
);

const Figure = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.figure}>
    <GrayText dark numberOfLines={1} text={label} />
    <GrayText dark numberOfLines={1} text={value} />
  </View>
);

const styles = StyleSheet.create({
  section: { paddingVertical: 16 },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  names: { flex: 1, gap: 2, marginLeft: 8 },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  more: { maxWidth: '37%', marginLeft: 6 },
  figures: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 12,
    paddingHorizontal: 16,
  },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  sales: { gap: 4 },
  figure: { flexDirection: 'row', justifyContent: 'space-between', gap: 6 },
});
