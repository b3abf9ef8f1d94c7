import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ProductCardReviewNode } from '../../catalog/cards/ProductCardReviewNode';
import { ProductCardThumbnail } from '../../catalog/cards/ProductCardThumbnail';
import { ProductCardThumbnailSkeleton } from '../../catalog/cards/ProductCardThumbnailSkeleton';
import { useMoveToProductCallback } from '../../catalog/cards/useMoveToProductCallback';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { priceLabel } from '../../catalog/price/priceLabel';
import { savingOf } from '../../catalog/price/savingOf';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { withCommas } from '../../text/withCommas';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { Skeleton } from '../../ui/lists/Skeleton';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { WhiteText } from '../../ui/text/WhiteText';
import { LazyRenderInView } from '../../ui/visibility/LazyRenderInView';
import { DealPrice } from '../DealPrice';
import { Guage } from '../Guage';
import { OrdersGauge } from '../OrdersGauge';
import type { TimeDealHorizontalProductCard_Product$key } from './__generated__/TimeDealHorizontalProductCard_Product.graphql';

interface LayoutProps {
  imageNode: ReactNode;
  titleNode: ReactNode;
  ordersNode: ReactNode;
  priceNode: ReactNode;
  onPress?: () => void;
}

const TimeDealHorizontalProductCardLayout = ({
  imageNode,
  titleNode,
  ordersNode,
  priceNode,
  onPress,
}: LayoutProps) => (
  <Touchable activeOpacity={1} onPress={onPress} style={styles.card} testID="product-card">
    <View style={styles.picture}>{imageNode}</View>
    <View style={styles.words}>
      {titleNode}
      {ordersNode}
      <View style={styles.price}>{priceNode}</View>
    </View>
  </Touchable>
);

interface Props {
  productRef: TimeDealHorizontalProductCard_Product$key;
  isOpenedDeal: boolean;
  /** True at night, when there are no hourly deals. */
  invalidTimeDealHour: boolean;
  isFrom: string;
  enteringComponent: string;
}

export const TimeDealHorizontalProductCard = observer(function TimeDealHorizontalProductCard({
  productRef,
  isOpenedDeal,
  invalidTimeDealHour,
  isFrom,
  enteringComponent,
}: Props) {
  const navigation = useAppNavigation();
  const product = useFragment(
    graphql`
      fragment TimeDealHorizontalProductCard_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        title
        totalOrderQuantity
        totalRatingCount
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          dealVariantGroup {
            minTeamPurchasePrice
          }
          originalVariantGroup {
            minTeamPurchasePrice
            minIndividualPurchasePrice
          }
        }
        ...ProductCardThumbnail_Product
        ...ProductCardReviewNode_Product
        ...useMoveToProductCallback_Product
      }
    `,
    productRef,
  );
  const { dealVariantGroup, originalVariantGroup } = product.variantGroups;
  const regularPrice = originalVariantGroup.minTeamPurchasePrice ?? 0;
  const price = dealVariantGroup?.minTeamPurchasePrice ?? regularPrice;
  const saving = savingOf(
    price,
    dealVariantGroup ? regularPrice : (originalVariantGroup.minIndividualPurchasePrice ?? 0),
  );
  const orders = product.totalOrderQuantity ?? 0;
  const open = useMoveToProductCallback(product, () => {
    if (!isOpenedDeal) return;
    openLegacyItem(navigation, {
      itemId: product._id,
      type: 'timeDeal',
      isFrom,
      enteringComponent,
    });
  });

  const closing = () => {
    if (isOpenedDeal)
      return (
        dealVariantGroup &&
        saving > 0 && <GrayText dark fontSize={13} text={`곧 ${won(regularPrice)}으로 돌아가요`} />
      );
    if (product.totalRatingCount) return <ProductCardReviewNode productRef={product} />;
    return orders > 0 && <GrayText dark fontSize={12} text={`${withCommas(orders)}명 구매 완료`} />;
  };

  return (
    <TimeDealHorizontalProductCardLayout
      imageNode={
        <ProductCardThumbnail productRef={product} width={140}>
          {!isOpenedDeal && (
            <View style={styles.cover}>
              {invalidTimeDealHour && <WhiteText fontSize={16} fontWeight="bold" text="오전 7시" />}
              <WhiteText fontSize={16} fontWeight="bold" text="오픈 예정" />
            </View>
          )}
        </ProductCardThumbnail>
      }
      onPress={open}
      ordersNode={
        <LazyRenderInView
          forceRender
          intersectRatio={0.5}
          once
          render={({ inView }) => (
            <OrdersGauge isViewable={inView} lightFrom={50} orders={orders} unit="개" />
          )}
        />
      }
      priceNode={
        <>
          <DealPrice
            label={priceLabel({ dealLabel: saving > 0 ? '할인가' : undefined })}
            price={price}
            saving={saving}
          />
          {closing()}
        </>
      }
      titleNode={
        <BlackText fontSize={16} lineHeight={21} numberOfLines={2} text={product.title ?? ''} />
      }
    />
  );
});

export const TimeDealHorizontalProductCardSkeleton = () => (
  <TimeDealHorizontalProductCardLayout
    imageNode={<ProductCardThumbnailSkeleton />}
    ordersNode={
      <View style={styles.orders}>
        <View style={styles.gauge}>
          <Guage isViewable={false} />
        </View>
        <Skeleton height={14} width={60} />
      </View>
    }
    priceNode={
      <>
        <View style={styles.line}>
          <Skeleton height={16} width={36} />
          <Skeleton height={20} width={68} />
        </View>
        <Skeleton height={14} width={124} />
      </>
    }
    titleNode={
      <>
        <Skeleton height={18} marginVertical={1} width="100%" />
        <Skeleton height={18} marginVertical={1} width="62%" />
      </>
    }
  />
);

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 8, paddingVertical: 12, paddingHorizontal: 16 },
  picture: { width: 140 },
  words: { flex: 1, gap: 8 },
  price: { flex: 1, justifyContent: 'flex-end', gap: 4 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 4 },
  orders: { flexDirection: 'row', gap: 6 },
  gauge: { width: '60%' },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: '#00000080',
  },
});
