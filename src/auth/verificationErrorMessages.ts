/*
 * Maps the statuses of a rejected verification code to texts for the user, and opens the dialogs
 * for rejected and expired codes.
 */
import { alert } from '../platform/dialogs';

export const verificationErrorMessages: Record<number, string> = {
  400: '인증번호가 일치하지 않습니다. 다시 확인해주세요.',
  410: '인증번호를 더 이상 사용할 수 없습니다.\n새 인증번호를 받아주세요.',
  429: '인증번호를 너무 많이 틀렸습니다.\n한 시간 뒤에 다시 시도해주세요.',
};

export const showVerificationError = (message: string) =>
  alert('인증 실패', message, [{ text: '확인', style: 'cancel' }]);

export const showCodeExpired = () =>
  showVerificationError('인증시간이 만료되었습니다.\n"재전송" 버튼을 눌러 다시 시도해주세요.');
