/*
 * Chooses which delivery promises a product page shows and puts the shipping cost with them. The
 * candidates are departure today, fast arrival and an estimated arrival day, and the estimate
 * gives way when one of the others applies. The data comes from the product fragment and from the
 * default address in `UserStore`; as an observer, the component renders again when that address
 * changes. The fee and the remote-area hint are worked out once per render and shared by the
 * blocks.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { useIsShowTodayDepartureItemBadge } from '../../catalog/cards/badges';
import {
  canRemoteAreaFeeApply,
  getUserRemoteAreaFee,
} from '../../stores/order/getUserRemoteAreaFee';
import { UserStore } from '../../stores/UserStore';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { GrayText } from '../../ui/text/GrayText';
import type { ProductDetailScreenHeroSectionShippingInfo_Product$key } from './__generated__/ProductDetailScreenHeroSectionShippingInfo_Product.graphql';
import { BaroArriveShippingText } from './BaroArriveShippingText';
import { DefaultArriveShippingDay } from './DefaultArriveShippingDay';
import { FirstLineShippingText } from './FirstLineShippingText';
import { ProductDetailScreenHeroSectionShippingInfoLayout } from './ProductDetailScreenHeroSectionShippingInfoLayout';
import { ShippingCost } from './ShippingCost';
import { TodayDepartureText } from './TodayDepartureText';

interface Props {
  productRef: ProductDetailScreenHeroSectionShippingInfo_Product$key;
  /**
   * An empty list still allows the departure block, whereas null or undefined suppresses it.
   */
  holidays: readonly string[] | null | undefined;
}

/**
 * If the product leaves today, the estimate is hidden, but a fast arrival can still appear below
 * the departure block. If fast arrival applies and no postcode is known, both it and the estimate
 * appear, with a margin of 8 between them. Once the postcode is known, the estimate disappears. If
 * neither applies, only the estimate is left.
 */
export const ProductDetailScreenHeroSectionShippingInfo = observer(
  function ProductDetailScreenHeroSectionShippingInfo({ productRef, holidays }: Props) {
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenHeroSectionShippingInfo_Product on Product {
          legacyShipping {
            freeShipping
            shippingFee
            ruralAreaShippingFeeInfo {
              startPostNumber
              endPostNumber
              shippingFee
            }
            todayDepartureInfo {
              isTodayDepartureItem
              ...TodayDepartureText_TodayDeparture
            }
            fastArrivalInfo {
              ...BaroArriveShippingText_LegacyProductShippingFastArrivalInfo
            }
            predict {
              showPredict
              ...FirstLineShippingText_LegacyProductShippingPredict
            }
            ...DefaultArriveShippingDay_LegacyProductShipping
          }
          characteristic {
            isBaroArrive
          }
        }
      `,
      productRef,
    );
    // The badge hook below has to stay on the left of `&&`. There it is called on every render,
    // whatever `holidays` is, which keeps the order of hooks stable.
    const { legacyShipping, characteristic } = product;
    // If the holidays are unknown, the page can't promise shipping today.
    const leavesToday = useIsShowTodayDepartureItemBadge(product) && holidays != null;
    // Null unless the product is marked for fast arrival, even if the shipping data contains the
    // info. The checks below therefore need only this variable.
    const fastArrivalInfo = characteristic?.isBaroArrive ? legacyShipping?.fastArrivalInfo : null;
    // Fast delivery depends on the address, so the regular arrival day is shown until the address is known.
    const hasEstimate =
      !leavesToday && !(fastArrivalInfo && UserStore.userDefaultOrderAddressInfo.postcode);
    const areas = legacyShipping?.ruralAreaShippingFeeInfo;
    // With `computed`, the component depends on the resulting fee and not on each observable that
    // the function reads. An address change that leaves the fee the same causes no render through
    // this value.
    const fee = computed(() => getUserRemoteAreaFee(areas)).get();
    const canFeeApply = computed(() => canRemoteAreaFeeApply(areas)).get();
    // The hint needs both free shipping and areas in which a fee can apply. Missing shipping data
    // counts as not free.
    const canCostMore = Boolean(legacyShipping?.freeShipping) && canFeeApply;
    // `leavesToday` includes the null check on `holidays`, and TypeScript uses it to narrow the
    // prop passed to `TodayDepartureText`. The note at the end gives the general remote-area fee
    // only if shipping isn't marked free and the user's own fee is 0; a missing `shippingFee` is
    // shown as an amount of 0.
    return (
      <ProductDetailScreenHeroSectionShippingInfoLayout>
        {leavesToday && legacyShipping?.todayDepartureInfo && (
          <>
            <View style={[styles.box, { borderRadius: 4 }]}>
              <TodayDepartureText
                holidays={holidays}
                todayDepartureRef={legacyShipping.todayDepartureInfo}
              />
            </View>
            <View style={styles.cost}>
              <ShippingCost fee={fee} canCostMore={canCostMore} />
            </View>
          </>
        )}
        {fastArrivalInfo && (
          <View style={hasEstimate && styles.fastArrival}>
            <BaroArriveShippingText
              cost={<ShippingCost fee={fee} canCostMore={canCostMore} isSmall />}
              legacyProductShippingFastArrivalInfoRef={fastArrivalInfo}
            />
          </View>
        )}
        {hasEstimate && (
          <>
            <View style={[styles.box, { borderRadius: 8 }]}>
              {legacyShipping?.predict?.showPredict ? (
                <FirstLineShippingText shippingPredictRef={legacyShipping.predict} />
              ) : (
                legacyShipping && (
                  <DefaultArriveShippingDay legacyProductShippingRef={legacyShipping} />
                )
              )}
            </View>
            <View style={styles.cost}>
              <ShippingCost fee={fee} canCostMore={canCostMore} />
            </View>
          </>
        )}
        {legacyShipping?.freeShipping !== true && !fee && (
          <View style={styles.remote}>
            <GrayText
              dark
              fontSize={11}
              lineHeight={12.8}
              text={` * 도서산간 배송비 ${won(legacyShipping?.shippingFee ?? 0)}`}
            />
          </View>
        )}
      </ProductDetailScreenHeroSectionShippingInfoLayout>
    );
  },
);

const styles = StyleSheet.create({
  fastArrival: { marginBottom: 8 },
  box: {
    minHeight: 40,
    justifyContent: 'center',
    padding: 10,
    backgroundColor: ColorPalette.paper,
  },
  cost: { marginTop: 6 },
  remote: { marginTop: 8 },
});
