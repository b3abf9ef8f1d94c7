import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { Order } from '../net/records/Order';
import type { UserCoupon } from '../net/records/UserCoupon';
import { alert } from '../platform/dialogs';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { couponOf } from '../stores/order/prices';
import { BasicButton } from '../ui/BasicButton';
import { checkCoupon, checkCouponCondition, hasFixedPrice } from './couponRules';
import { SelectCouponModal } from './SelectCouponModal';

/** Its coupons are good for its own products alone. */
const campaign = 'summerBlackFriday25';

const takesCoupons = ({ itemInfo: { characteristicItem, enteringComponent } }: Order) =>
  !characteristicItem?.isTreasureHuntItem && !hasFixedPrice(enteringComponent);

interface Props {
  /** The place of the entry in the cart. */
  index: number;
  itemPrice: number;
  /** What the buyer may choose from. */
  couponsInfo: readonly UserCoupon[];
}

/** Offers the buyer's coupons for an entry of the cart. */
export const CouponChoice = observer(function CouponChoice({
  index,
  itemPrice,
  couponsInfo,
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const entry = OrderStore.currentUserOrdersList[index];
  const chosen = couponOf(entry);

  // A coupon that takes nothing off any more would be given up for nothing.
  const lostCondition =
    entry && chosen && checkCoupon(entry, chosen, ItemStore.themeDealInfos).message;
  useEffect(() => {
    if (!lostCondition) return;
    OrderStore.setSelectedCouponInfo({});
    alert('', lostCondition, [{ text: '확인' }]);
  }, [lostCondition]);

  if (!entry || itemPrice === 0) return null;
  const isOfCampaign = entry.itemInfo.characteristicItem?.dealType === campaign;
  const offered = couponsInfo.filter(
    ({ couponInfo }) => isOfCampaign || couponInfo?.origin !== campaign,
  );
  const isOffered =
    chosen !== undefined ||
    (offered.length > 0 &&
      takesCoupons(entry) &&
      couponsInfo.some((coupon) => checkCouponCondition(entry, coupon)));
  return (
    <>
      {isOffered && (
        <BasicButton
          fontSize={15}
          fontWeight="bold"
          height={40}
          onPress={() => setIsOpen(true)}
          red={!chosen}
          text={chosen ? '쿠폰 수정하기' : '쿠폰 선택하기'}
        />
      )}
      <SelectCouponModal
        couponsInfo={offered}
        index={index}
        setShowModal={setIsOpen}
        showModal={isOpen}
      />
    </>
  );
});
