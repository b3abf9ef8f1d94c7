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
import { BasicButton } from '../ui/BasicButton';
import { BasicEmptyView } from '../ui/BasicEmptyView';
import { BlackText } from '../ui/BlackText';
import { CenterCard } from '../ui/CenterCard';
import { Heading } from '../ui/Heading';
import { RoundCheckbox } from '../ui/RoundCheckbox';
import { Touchable } from '../ui/Touchable';
import { CouponRows } from './CouponRows';
import { couponExpiredText, couponUnavailableText } from './couponInvalidReason';
import { checkCoupon } from './couponRules';
import { OrderCouponComponent } from './OrderCouponComponent';

/** Asks the backend about a coupon, which may have been spent or withdrawn since the list was loaded. */
async function refusalOf(coupon: UserCoupon, order: Order): Promise<string | undefined> {
  const needsThemes = coupon.condition?.type === 'ThemeDeal' && !ItemStore.themeDealInfos.length;
  const [answer, knowsThemes] = await Promise.all([
    BackendApis.getCouponInfo(coupon._id),
    !needsThemes || ItemStore.loadThemeDealInfos(),
  ]);
  const isUnknown = answer?.status === 404;
  const isOver = isUnknown || (answer?.data && !isCouponUsable(answer.data, serverNow()));
  if (isOver) {
    // Of one that has just come, or come back, the answer may not know yet. The list does.
    const held = await UserStore.loadUserCoupons();
    if (!held?.some(({ _id }) => _id === coupon._id))
      return isUnknown ? couponUnavailableText : couponExpiredText;
  }
  if ((answer?.status !== 200 && !isUnknown) || !knowsThemes)
    return '쿠폰을 확인하지 못했어요. 잠시 후 다시 시도해주세요.';
  return checkCoupon(order, coupon, ItemStore.themeDealInfos).message;
}

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
  couponsInfo: readonly UserCoupon[];
  /** The place of the entry in the cart. */
  index: number;
}

/** Lets the buyer choose the one coupon of the checkout, for this entry of the cart. */
export const SelectCouponModal = ({ showModal, setShowModal, ...choice }: Props) => (
  <CenterCard
    closeOnTapOutside={false}
    name="이용할 쿠폰 선택하기"
    onClose={() => setShowModal(false)}
    style={styles.card}
    visible={showModal}
    width={300}
  >
    {(close) => <Choice {...choice} close={close} />}
  </CenterCard>
);

const Choice = observer(function Choice({
  couponsInfo,
  index,
  close,
}: Pick<Props, 'couponsInfo' | 'index'> & { close: () => void }) {
  const [awaitedId, setAwaitedId] = useState('');
  // Whichever coupon was pressed last is the buyer's choice, however late the others are answered.
  const latestId = useRef('');
  const closesAfterwards = useRef(false);
  const awaitCoupon = (id: string) => {
    latestId.current = id;
    closesAfterwards.current = false;
    setAwaitedId(id);
  };
  useEffect(
    () => () => {
      latestId.current = '';
    },
    [],
  );

  const entry = OrderStore.currentUserOrdersList[index];
  const { _id: chosenId, orderId } = OrderStore.selectedCouponInfo;

  const onPressCouponSelect = async (coupon: UserCoupon) => {
    const order = OrderStore.currentUserOrdersList[index];
    const refusal = order && (await refusalOf(coupon, order));
    if (!order?._id || latestId.current !== coupon._id) return;
    if (refusal) {
      awaitCoupon('');
      return alert('', refusal);
    }
    const { _id, orderId } = OrderStore.selectedCouponInfo;
    if (_id !== coupon._id || orderId !== order._id)
      OrderStore.setSelectedCouponInfo({ ...coupon, orderId: order._id, orderIndex: index });
    if (closesAfterwards.current) close();
    awaitCoupon('');
  };
  const chooseNone = () => {
    awaitCoupon('');
    OrderStore.setSelectedCouponInfo({});
  };
  const confirm = () => {
    if (awaitedId) closesAfterwards.current = true;
    else close();
  };

  return (
    <>
      <Heading text="이용할 쿠폰 선택하기" />
      <Touchable
        accessibilityRole="radio"
        aria-checked={!chosenId}
        onPress={chooseNone}
        style={styles.none}
      >
        <RoundCheckbox checked={!chosenId} size={20} />
        <BlackText fontSize={15} text="선택 안함" />
      </Touchable>
      <CouponRows
        coupons={couponsInfo}
        draw={(coupon) => (
          <OrderCouponComponent
            couponItem={coupon}
            isAwaited={awaitedId === coupon._id}
            isChosen={
              coupon._id === 'pseudoCoupon' || (chosenId === coupon._id && orderId === entry?._id)
            }
            onPress={() => awaitCoupon(coupon._id)}
            onSelect={() => onPressCouponSelect(coupon)}
          />
        )}
        empty={<BasicEmptyView text="이용 가능한 쿠폰이 없습니다." />}
      />
      <View style={styles.confirm}>
        <BasicButton
          borderRadius={8}
          fontSize={16}
          fontWeight="bold"
          height={48}
          onPress={confirm}
          red
          text="확인"
        />
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  card: { padding: 16, paddingTop: 20 },
  none: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  confirm: { marginTop: 16 },
});
