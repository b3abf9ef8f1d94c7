import { StyleSheet, View } from 'react-native';
import { MainButton } from '../ui/buttons/MainButton';
import { BlackText } from '../ui/text/BlackText';
import { LoginTextInput } from './LoginTextInput';
import type { PhoneVerification } from './usePhoneVerification';

interface Props {
  verification: PhoneVerification;
  onVerify: () => void;
}

export function CodeSection({ verification: { code, changeCode, secondsLeft }, onVerify }: Props) {
  const minutes = Math.floor(secondsLeft / 60);
  const seconds = String(secondsLeft % 60).padStart(2, '0');
  return (
    <View style={styles.section}>
      <BlackText fontSize={15} fontWeight="bold" text="인증 번호" />
      <LoginTextInput
        accessibilityLabel="인증 번호"
        autoComplete="one-time-code"
        keyboardType="number-pad"
        needsFocus
        onChangeText={changeCode}
        onSubmitEditing={onVerify}
        placeholder="숫자 4자리 입력"
        value={code}
      />
      <MainButton
        disabled={code.length < 4}
        onPress={onVerify}
        text={
          secondsLeft > 0 ? `인증하기 (${minutes}:${seconds} 남음)` : '인증시간이 만료되었습니다.'
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 8 } });
