/*
 * Stacks the Kakao button above the phone button and leaves the sign-in itself to the two
 * callbacks; the fragment lets the parent's layout space them.
 */
import { ColorPalette } from '../ui/ColorPalette';
import { KakaoLoginButton } from './KakaoLoginButton';
import { LoginButton } from './LoginButton';
import { LOGIN_TYPES } from './loginConstants';

interface Props {
  onPressKakaoLogin: () => void;
  onPressPhoneLogin: () => void;
}

export const SignInButtons = ({ onPressKakaoLogin, onPressPhoneLogin }: Props) => (
  <>
    <KakaoLoginButton onPress={onPressKakaoLogin} text="카카오로 3초만에 시작하기" />
    <LoginButton
      backgroundColor={ColorPalette.line}
      fontWeight="bold"
      onPress={onPressPhoneLogin}
      source={LOGIN_TYPES.PHONE}
      text="휴대폰 번호로 계속하기"
    />
  </>
);
