import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import type { LoginType } from './loginConstants';

const notices: Record<LoginType, [title: string, message: string]> = {
  Kakao: [
    '카카오 로그인 실패',
    '카카오톡이 설치되어 있는지 확인해주세요. 계속 진행이 안될 시 내 정보 > 고객 문의로 문의 바랍니다.',
  ],
  Apple: ['Apple 로그인 실패', 'Apple 로그인에 실패했습니다. 잠시 후 다시 시도해주세요.'],
  Phone: ['전화번호 로그인 실패', '전화번호 로그인에 실패했습니다. 잠시 후 다시 시도해주세요.'],
};

export function handleLoginError(loginType: LoginType, error?: unknown, title?: string) {
  const [defaultTitle, message] = notices[loginType];
  alert(title ?? defaultTitle, message);
  if (error) reportFailure(error, { loginType });
}
