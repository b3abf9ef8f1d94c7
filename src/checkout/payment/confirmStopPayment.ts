import { alert } from '../../platform/dialogs';

/** Asks whether to stop the payment. Returns `true` to mark the back key as handled. */
export function confirmStopPayment(stop: () => void): true {
  alert('알림', '결제를 중단하시겠습니까?!', [
    { text: '확인', onPress: stop },
    { text: '취소', style: 'cancel' },
  ]);
  return true;
}
