import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import type { UserCoupon } from '../net/records/UserCoupon';
import { alert } from '../platform/dialogs';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import { isCouponUsable } from '../stores/user/isCouponUsable';
import { MainButton } from '../ui/buttons/MainButton';
import { Touchable } from '../ui/buttons/Touchable';
import { RoundCheckbox } from '../ui/inputs/RoundCheckbox';
import { BasicEmptyView } from '../ui/lists/BasicEmptyView';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { CouponRows } from './CouponRows';
import { checkCoupon } from './couponRules';
import { couponExpiredText, couponUnavailableText } from './getCouponInvalidReason';
import { OrderCouponComponent } from './OrderCouponComponent';

/** Checks the coupon with the backend. Returns a message if the coupon can't be used or the check fails. */
async function fetchInvalidReason(coupon: UserCoupon, order: Order): Promise<string | undefined> {
  const needsThemes = coupon.condition?.type === 'ThemeDeal' && !ItemStore.themeDealInfos.length;
  const [response, areThemesLoaded] = await Promise.all([
    BackendApis.getCouponInfo(coupon._id),
    !needsThemes || ItemStore.loadThemeDealInfos(),
  ]);
  const isNotFound = response?.status === 404;
  const isUnusable = isNotFound || (response?.data && !isCouponUsable(response.data, serverNow()));
  if (isUnusable) {
    // A lagging replica may report a usable coupon as missing or used. `loadUserCoupons` corrects this.
    const userCoupons = await UserStore.loadUserCoupons();
    if (!userCoupons?.some(({ _id }) => _id === coupon._id))
      return isNotFound ? couponUnavailableText : couponExpiredText;
  }
  if ((response?.status !== 200 && !isNotFound) || !areThemesLoaded)
    return '쿠폰을 확인하지 못했어요. 잠시 후 다시 시도해주세요.';
  return checkCoupon(order, coupon, ItemStore.themeDealInfos).message;
}

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
  couponsInfo: readonly UserCoupon[];
  /** Index in `currentUserOrdersList`. */
  index: number;
}

export const SelectCouponModal = ({ showModal, setShowModal, ...listProps }: Props) => (
  <CenteredModal
    closeOnTapOutside={false}
    name="이용할 쿠폰 선택하기"
    onClose={() => setShowModal(false)}
    style={styles.card}
    visible={showModal}
    width={300}
  >
    {(close) => <CouponList {...listProps} close={close} />}
  </CenteredModal>
);

const CouponList = observer(function CouponList({
  couponsInfo,
  index,
  close,
}: Pick<Props, 'couponsInfo' | 'index'> & { close: () => void }) {
  const [pendingId, setPendingId] = useState('');
  // Responses may arrive out of order. Only the coupon that was tapped last is selected.
  const latestPendingId = useRef('');
  const closesAfterwards = useRef(false);
  const setPendingCoupon = (id: string) => {
    latestPendingId.current = id;
    closesAfterwards.current = false;
    setPendingId(id);
  };
  useEffect(
    () => () => {
      latestPendingId.current = '';
    },
    [],
  );

  const cartItem = OrderStore.currentUserOrdersList[index];
  const { _id: selectedId, orderId } = OrderStore.selectedCouponInfo;

  const onPressCouponSelect = async (coupon: UserCoupon) => {
    const order = OrderStore.currentUserOrdersList[index];
    const invalidReason = order && (await fetchInvalidReason(coupon, order));
    if (!order?._id || latestPendingId.current !== coupon._id) return;
    if (invalidReason) {
      setPendingCoupon('');
      return alert('', invalidReason);
    }
    OrderStore.setSelectedCouponInfo({
      ...coupon,
      orderId: order._id,
      orderIndex: index,
      // `OrderItemRow` doesn't compute the discount again if the same coupon is chosen.
      finalDiscountAmount: OrderStore.couponDiscountOf(order, coupon),
    });
    if (closesAfterwards.current) close();
    setPendingCoupon('');
  };
  const selectNone = () => {
    setPendingCoupon('');
    OrderStore.setSelectedCouponInfo({});
  };
  const confirm = () => {
    if (pendingId) closesAfterwards.current = true;
    else close();
  };

  return (
    <>
      <Heading text="이용할 쿠폰 선택하기" />
      <Touchable
        accessibilityRole="radio"
        aria-checked={!selectedId}
        onPress={selectNone}
        style={styles.none}
      >
        <RoundCheckbox checked={!selectedId} size={20} />
        <BlackText fontSize={15} text="선택 안함" />
      </Touchable>
      <CouponRows
        coupons={couponsInfo}
        renderCoupon={(coupon) => (
          <OrderCouponComponent
            couponItem={coupon}
            isAwaited={pendingId === coupon._id}
            isSelected={
              coupon._id === 'pseudoCoupon' ||
              (selectedId === coupon._id && orderId === cartItem?._id)
            }
            onPress={() => setPendingCoupon(coupon._id)}
            onSelect={() => onPressCouponSelect(coupon)}
          />
        )}
        empty={<BasicEmptyView text="이용 가능한 쿠폰이 없습니다." />}
      />
      <View style={styles.confirm}>
        <MainButton onPress={confirm} text="확인" />
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  card: { padding: 16, paddingTop: 20 },
  none: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  confirm: { marginTop: 16 },
});
