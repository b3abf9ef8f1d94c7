import { useState } from 'react';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { announce } from '../../platform/announce';
import { alert } from '../../platform/dialogs';
import { isBaroArriveOn } from '../../stores/experiments/isBaroArriveOn';
import { calculateRefund, isReturnTooExpensive } from '../../stores/order/calculateRefund';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { ReasonRow } from '../../ui/inputs/ReasonRows';
import { showCancellationFailure } from '../showCancellationFailure';
import { getCancellationEffects } from './applyCancellationEffects';
import { ClaimForm, type ClaimProps, fixedRefundInfo } from './ClaimForm';
import { cancelFastArrival } from './cancelFastArrival';
import { getOrderIfRefundChanged, showRefundChanged } from './getOrderIfRefundChanged';
import { alreadyDeliveredText, getArrivedStatus, sendClaim } from './pendingClaims';

const reasons = ['다른 상품 재주문 예정', '판매자로부터 품절 안내', '배송 문제', '단순 변심'];

export function CancelRequestForm({ order, onRefundChanged }: ClaimProps) {
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  const [isBusy, run] = useOneAtATime();
  const [selectedReason, setReason] = useState('');
  const reason = isReturnTooExpensive(order, selectedReason) ? '' : selectedReason;
  const [detail, setDetail] = useState('');

  async function requestCancellation() {
    const cancelInfo = {
      subRefundReason: '',
      subSubRefundReason: '',
      ...fixedRefundInfo,
      cancelReason: reason,
      cancelDetailedReason: detail,
    };
    if (order.itemInfo.characteristicItem?.isBaroArrive === true && isBaroArriveOn())
      return (await cancelFastArrival(order, cancelInfo)) ?? closeScreen();

    const response = await sendClaim({
      orderId: order._id!,
      title: order.itemInfo.itemTitle,
      info: { ...cancelInfo, refundAmount: calculateRefund(order, reason).refund },
      status: order.status === 'shipping' ? 'canceling-shipping' : 'canceling-pre-shipping',
      ...getCancellationEffects(order),
    });
    if (!response) return closeScreen();
    const changedOrder = getOrderIfRefundChanged(response);
    if (changedOrder) {
      // Keeps the form open, so that the user can submit again.
      onRefundChanged(changedOrder);
      return showRefundChanged(changedOrder, reason);
    }
    if (response.status === 2000) return true;
    if (!getArrivedStatus(response)) return false;
    // Don't navigate if the user has left this screen.
    const isFocused = navigation.isFocused();
    const closeForm = () => {
      if (!isFocused) return;
      // Opens the list of delivered orders, where the user can request a return.
      closeScreen();
      navigation.navigate('MyOrderListScreen', { status: 'arrived' });
    };
    return alert('주문 취소 실패', alreadyDeliveredText, [{ text: '확인', onPress: closeForm }]);
  }

  function submit() {
    if (!reason)
      return alert(
        '상품 취소 및 반품 안내',
        '아직 선택하지 않은 항목이 있어요. 다시 확인해주세요.',
      );
    if (reason === '배송 문제' && !detail.trim())
      return alert('반품 및 교환 안내', '상세 내용을 작성해주세요.');
    run(async () => {
      const isAccepted = await requestCancellation();
      if (isAccepted === undefined) return;
      if (isAccepted) announce('주문 취소를 신청했어요.');
      else showCancellationFailure();
      closeScreen();
    });
  }

  return (
    <ClaimForm
      detail={detail}
      isBusy={isBusy}
      onChangeDetail={setDetail}
      onSubmit={submit}
      order={order}
      question="취소 사유 선택"
      reason={reason}
      solution="배송 상품 회수 후 환불"
      title="주문 취소 신청"
    >
      {reasons.map((name) => (
        <ReasonRow
          disabled={isReturnTooExpensive(order, name)}
          isSelected={name === reason}
          key={name}
          onPress={() => setReason(name)}
          text={name}
        />
      ))}
    </ClaimForm>
  );
}
