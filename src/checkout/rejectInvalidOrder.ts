import type { Order } from '../net/records/Order';
import { alert } from '../platform/dialogs';
import { OrderStore } from '../stores/OrderStore';

function refusalOf(cartItem?: Order): [title: string, text: string] | undefined {
  if (!Object.keys(cartItem?.selectedOption ?? {}).length)
    return ['옵션이 전부 선택되지 않았어요', '옵션을 다시 선택해주세요'];

  // Two quests of the farming game reward a purchase only if it uses a coupon. One of them requires a seller's coupon.
  const { enteringComponent } = cartItem!.itemInfo;
  const coupon = OrderStore.selectedCouponInfo;
  if (enteringComponent === 'Grovio_couponUsageNudge' && !coupon.couponInfo)
    return ['[그로비오 안내]', '보상을 받으시려면 그로비오 쿠폰을 사용해야 해요'];
  if (enteringComponent === 'Grovio_sellerCouponPurchase' && coupon.condition?.type !== 'bySeller')
    return [
      '[그로비오 안내]',
      '보상을 받으시려면 해당 판매자의 특별 판매자 상품 쿠폰을 사용해야 해요',
    ];
  return undefined;
}

/** Returns `true` and shows an alert if the order can't be paid. */
export function rejectInvalidOrder(cartItem?: Order): boolean {
  const refusal = refusalOf(cartItem);
  if (refusal) alert(...refusal);
  return refusal !== undefined;
}
