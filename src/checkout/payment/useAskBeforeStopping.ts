import { alert } from '../../platform/dialogs';
import { useAndroidBack } from '../../ui/useAndroidBack';

/** The back key in the middle of a payment is often a slip. */
export const useAskBeforeStopping = (stop: () => void) =>
  useAndroidBack(() => {
    alert('알림', '결제를 중단하시겠습니까?!', [
      { text: '취소', style: 'cancel' },
      { text: '확인', onPress: stop },
    ]);
    return true;
  });
