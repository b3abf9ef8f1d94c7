import { alert } from '../platform/dialogs';

/** Resolves when the user closes the dialog. */
export const showNetworkError = () =>
  new Promise<void>((tryAgain) =>
    alert('네트워크 연결 문제 발생', '연결이 원활하지 않습니다. 잠시 후 다시 시도해주세요.', [
      { text: '확인', style: 'cancel', onPress: () => tryAgain() },
    ]),
  );
