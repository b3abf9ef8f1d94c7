import { alert } from '../platform/dialogs';

export const showCancellationFailure = () =>
  alert(
    '주문 취소 실패',
    '주문을 정상적으로 취소하지 못했습니다.\n자세한 내용은 내 정보 > 고객문의로 문의 바랍니다.',
  );
