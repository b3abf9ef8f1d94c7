import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CouponType } from '../net/records/CouponType';
import { alert } from '../platform/dialogs';
import type { ItemCoupon } from '../stores/item/itemState';
import { UserStore } from '../stores/UserStore';
import { isSameId } from '../text/isSameId';
import { Sheet } from '../ui/modals/Sheet';
import { Heading } from '../ui/text/Heading';
import { claimSellerCoupon } from './claimSellerCoupon';
import { FollowAlarmModal } from './FollowAlarmModal';
import { SellerCouponCard } from './SellerCouponCard';

interface Props {
  open: boolean;
  onClose: () => void;
  productId: string;
  sellerId: string | null;
  couponList: readonly ItemCoupon[];
}

export const ProductDetailCouponSheet = observer(function ProductDetailCouponSheet({
  open,
  onClose,
  productId,
  sellerId,
  couponList,
}: Props) {
  const [followOffer, setFollowOffer] = useState<ItemCoupon>();
  const isBusy = useRef(false);

  /** A used `MultiPurchaseCoupon` doesn't count as claimed. */
  const isClaimed = ({ condition, isReceived }: ItemCoupon) =>
    isReceived === true &&
    (condition?.type !== CouponType.MultiPurchaseCoupon ||
      UserStore.couponsInfo.some(
        (coupon) =>
          coupon.condition?.subType === CouponType.MultiPurchaseCoupon &&
          isSameId(coupon.condition.itemId, productId),
      ));

  const handlePressClaimCoupon = async (offer: ItemCoupon) => {
    if (offer.condition?.type === CouponType.FollowCoupon) return setFollowOffer(offer);
    if (isBusy.current) return;
    isBusy.current = true;
    const { message } = await claimSellerCoupon(productId, offer);
    isBusy.current = false;
    alert('', message);
  };

  return (
    <>
      <Sheet hasCloseButton name="쿠폰 모아보기" onClose={onClose} visible={open}>
        <View style={styles.content}>
          <Heading fontSize={20} style={styles.title} text="쿠폰 모아보기" />
          {couponList.map((offer) => (
            <SellerCouponCard
              isReceived={isClaimed(offer)}
              key={offer._id}
              offer={offer}
              onPress={() => handlePressClaimCoupon(offer)}
            />
          ))}
        </View>
      </Sheet>
      {followOffer && sellerId && (
        <FollowAlarmModal
          each={followOffer}
          itemId={productId}
          modalVisible
          sellerId={sellerId}
          setModalVisible={() => setFollowOffer(undefined)}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 16, paddingBottom: 24 },
  title: { marginBottom: 4 },
});
