import { alert } from '../../platform/dialogs';

/** Leaving in the middle of a payment is often a slip. Answers true, as a listener of the back key does. */
export function confirmStopPayment(stop: () => void): true {
  alert('알림', '결제를 중단하시겠습니까?!', [
    { text: '확인', onPress: stop },
    { text: '취소', style: 'cancel' },
  ]);
  return true;
}
