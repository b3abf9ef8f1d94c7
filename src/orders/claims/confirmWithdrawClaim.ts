import type { Order, OrderStatus } from '../../net/records/Order';
import { announce } from '../../platform/announce';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { isCancelOrRefundStatus } from '../../stores/order/orderStage';
import { refetchOrderStatus } from '../../stores/order/orderUpdates';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { getTrialType, rejoinTrial } from './trials';

const backText = '돌아가기';

type DialogTexts = [title: string, message: string, buttons: string[]];

const dialogTexts: Partial<Record<OrderStatus, DialogTexts>> = {
  'canceling-pre-shipping': [
    '주문 취소 철회',
    '주문 취소를 철회하시겠어요?\n확인을 누르면 철회가 진행됩니다.',
    ['확인', backText],
  ],
  'canceling-shipping': [
    '주문 취소 철회',
    '정말 이 상품의 취소를 철회하시겠어요?\n확인을 누르시면 취소가 철회됩니다.',
    ['확인', backText],
  ],
  refunding: [
    '알림',
    '반품 신청을 철회하시겠어요?\n철회하기 버튼을 누르면 철회가 진행됩니다.',
    [backText, '철회하기'],
  ],
};

export function confirmWithdrawClaim(order: Order, setIsBusy: (isBusy: boolean) => void) {
  const [title, message, buttons] = dialogTexts[order.status!]!;
  const requestedAt =
    order.status === 'refunding'
      ? order.refundInfo?.refundRequestedAt
      : order.cancelInfo?.cancelRequestedAt;
  const withdraw = async () => {
    setIsBusy(true);
    const response = await OrderStore.withdrawCancelingOrder(order._id!, requestedAt);
    const status =
      (response?.status === 200 && response.data) ||
      (await refetchOrderStatus(order._id!, response));
    setIsBusy(false);
    const isUnknown = !response?.status;
    if (isUnknown && (!status || isCancelOrRefundStatus(status)))
      return showOutcomeUnknown('철회되었는지');
    if (isCancelOrRefundStatus(status) || (!status && response?.status !== 200))
      return alert(
        '',
        '이미 취소를 위한 절차가 진행중이어서 해당 주문 취소를 철회하지 못했습니다. 자세한 상황은 주미보 고객센터로 문의해주세요.',
      );
    // The backend refused, because the claim has already ended, for example on another device.
    if (!isUnknown && response.status !== 200) return;
    const trial = getTrialType(order);
    if (trial && order.status === 'canceling-pre-shipping') rejoinTrial(trial, order._id!);
    OrderStore.updateOrderStatus({
      ...order,
      status,
      cancelInfo: undefined,
      refundInfo: undefined,
    });
    announce(order.status === 'refunding' ? '반품 신청을 철회했어요.' : '주문 취소를 철회했어요.');
  };
  alert(
    title,
    message,
    buttons.map((text) =>
      text === backText ? { text, style: 'cancel' } : { text, onPress: withdraw },
    ),
  );
}
