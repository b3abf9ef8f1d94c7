/*
 * Shows a dialog when a cancellation still depends on the seller, and returns whether `messages`
 * has a text for the status, so `undefined` gives `false`.
 */
import type { OrderStatus } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';

const messages: Partial<Record<OrderStatus, string>> = {
  'canceling-pre-shipping':
    '취소하신 상품은 배송 준비중이었어요. 이제 내 정보 > 준비중 탭에서 취소 현황을 확인할 수 있습니다.',
  'canceling-shipping':
    '취소하신 상품은 이미 배송이 시작되었어요. 이제 내 정보 > 배송중 탭에서 취소 현황을 확인할 수 있습니다.',
};

export function notifyIfAwaitingSeller(status?: OrderStatus): boolean {
  const text = status && messages[status];
  if (text) alert('주문 취소 안내', text);
  return text !== undefined;
}
