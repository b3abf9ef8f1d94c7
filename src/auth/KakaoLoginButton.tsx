import { LoginButton } from './LoginButton';
import { LOGIN_TYPES } from './loginConstants';

interface Props {
  onPress: () => void;
  text?: string;
}

export const KakaoLoginButton = ({ onPress, text = '카카오톡으로 3초만에 계속하기' }: Props) => (
  <LoginButton
    backgroundColor="#FEE500"
    fontWeight="bold"
    onPress={onPress}
    size={20}
    source={LOGIN_TYPES.KAKAO}
    text={text}
  />
);
