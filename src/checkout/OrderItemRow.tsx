/*
 * Shows one cart item with its coupon choice, quantity and amounts, and keeps its stored prices up
 * to date. `useAmounts` watches what the price depends on and, while the screen has focus, writes
 * the option, shipping fee and total back to `OrderStore`. The row observes the store, so it then
 * renders again with the new amounts. All writes go by `index`, which must match the item's place
 * in the cart.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CouponChoice } from '../coupons/CouponChoice';
import type { Order } from '../net/records/Order';
import type { UserCoupon } from '../net/records/UserCoupon';
import { OrderStore } from '../stores/OrderStore';
import { findOptionPrice } from '../stores/order/findOptionPrice';
import { optionText } from '../stores/order/optionText';
import { checkInPointCostOf } from '../stores/order/prices';
import { hasEverPurchased } from '../stores/order/purchaseEligibility';
import { withCommas } from '../text/withCommas';
import { ItemSummaryComponent } from '../ui/ItemSummaryComponent';
import { BlackText } from '../ui/text/BlackText';
import { QuantityStepper } from './QuantityStepper';

interface Props {
  item: Order;
  /** Index in `currentUserOrdersList`. */
  index: number;
  /** Coupons that may be valid for this product. */
  couponsInfo: UserCoupon[];
  KakaoSupportPriceOpenStatus: boolean;
}

/**
 * Stores the shipping fee before it asks for the total, so the total is computed from a store that
 * already has the new fee.
 */
const reprice = (index: number) => {
  OrderStore.setItemShippingFeeByIndex(OrderStore.itemShippingFeeByIndex(index), index);
  OrderStore.setItemTotalPriceByIndex(OrderStore.itemTotalPriceByIndex(index), index);
};

/** A checkout screen in the background must not change the prices of a newer checkout. */
function useAmounts({ quantity, itemInfo, selectedOption }: Order, index: number) {
  // Gaining focus also runs the effects again, so a checkout that the user returns to is repriced.
  const isFocused = useIsFocused();
  // Both ids serve only as effect dependencies: choosing another coupon, or using it for another
  // order, reprices the item.
  const { orderId, _id: couponId } = OrderStore.selectedCouponInfo;
  const shippingFee = OrderStore.itemShippingFeeByIndex(index);
  // Whether the user has paid orders. If so, the discount for invited users no longer applies.
  const isKnownBuyer = OrderStore.finishedLoadingUserOrders && hasEverPurchased();

  const isFreeStore = itemInfo.enteringComponent === 'FreeStore_success';
  // Index 0 and a missing option both give `false`. The effect below sets the index to 0, which
  // turns this off and keeps the effect from repeating.
  const isOtherOption = Boolean(selectedOption?.[0]);
  useEffect(() => {
    if (!isFocused || !isFreeStore || !isOtherOption) return;
    const { optionsInfo } = itemInfo;
    // Resets only the first option: `{ 0: 2, 1: 1 }` becomes `{ 0: 0, 1: 1 }`.
    const optionIndices = { ...selectedOption, 0: 0 };
    // The fields found for the new option override the old ones. Without `optionsInfo`, the spread
    // adds nothing and only the indices change.
    OrderStore.setItemSelectedOptionByIndex(
      { ...optionIndices, ...(optionsInfo && findOptionPrice(optionsInfo, optionIndices)) },
      index,
    );
  }, [isFocused, isFreeStore, isOtherOption, itemInfo, selectedOption, index]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `reprice` reads these values from the stores
  useEffect(() => {
    if (!isFocused) return;
    // Must come before `reprice`, so that the new total no longer counts the invitation. Until the
    // orders have loaded, `isKnownBuyer` is `false` and the flag stays as it is.
    if (isKnownBuyer) OrderStore.setItemIsInitialTeamDealLinkInvited(false, index);
    reprice(index);
  }, [isFocused, index, quantity, isOtherOption, orderId, couponId, shippingFee, isKnownBuyer]);
}

export const OrderItemRow = observer(
  ({ item, index, couponsInfo, KakaoSupportPriceOpenStatus }: Props) => {
    useAmounts(item, index);
    const { itemInfo, quantity = 0, originalPrice = 0, totalPrice = 0 } = item;
    const { shippingFee = 0, initialLinkShareDiscountAmount = 0 } = item;
    const coupon = OrderStore.selectedCouponOf(item);
    const points = checkInPointCostOf(item);
    // Falls back to the stored total if the unit price or the quantity is 0 or missing.
    const price = originalPrice * quantity || totalPrice;
    // Adds the coupon's discount back, since `price` is the amount after it. With 12000 × 2 and a
    // coupon of 3000, `price` is 24000 and this is 27000. A shipping fee of 2500 and a link
    // discount of 1000 then give a total of 25500.
    const priceBeforeCoupon = price + (coupon?.finalDiscountAmount ?? 0);
    return (
      <View>
        <ItemSummaryComponent
          border={false}
          couponChoice={
            <CouponChoice couponsInfo={couponsInfo} index={index} itemPrice={priceBeforeCoupon} />
          }
          disabled
          discountPrice={coupon?.finalDiscountAmount}
          imageUri={itemInfo.itemImageUri}
          index={index}
          isCouponSelected={coupon !== undefined}
          itemPrice={priceBeforeCoupon}
          KakaoSupportPriceOpenStatus={KakaoSupportPriceOpenStatus}
          linkShareDiscountAmount={initialLinkShareDiscountAmount}
          mainText={itemInfo.itemTitle}
          shippingFee={shippingFee}
          text1={optionText(item)}
          text2={points > 0 ? `${withCommas(points)}포인트 사용` : undefined}
          totalPrice={price + shippingFee - initialLinkShareDiscountAmount}
        />
        <View style={styles.quantity}>
          <BlackText text="주문 수량" />
          <QuantityStepper index={index} item={item} />
        </View>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  quantity: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingBottom: 16,
  },
});
