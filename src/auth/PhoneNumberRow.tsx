import { StyleSheet, View } from 'react-native';
import { BasicButton } from '../ui/BasicButton';
import { BlackText } from '../ui/BlackText';
import { FormButton } from './FormButton';
import { LoginTextInput } from './LoginTextInput';
import type { PhoneVerification } from './usePhoneVerification';

/** The field for the phone number, with the button that has the code sent there. */
export function PhoneNumberRow({ verification }: { verification: PhoneVerification }) {
  const { phoneNumber, changeNumber, requestCode, isAsking, sentAt, secondsToResend } =
    verification;
  const mustWait = sentAt !== undefined && secondsToResend > 0;
  return (
    <View style={styles.group}>
      <BlackText fontSize={15} fontWeight="bold" text="휴대폰 번호" />
      <View style={styles.row}>
        <LoginTextInput
          accessibilityLabel="휴대폰 번호"
          autoComplete="tel-national"
          keyboardType="number-pad"
          needsFocus
          onChangeText={changeNumber}
          onSubmitEditing={requestCode}
          placeholder="01012345678"
          style={styles.field}
          value={phoneNumber}
        />
        {mustWait ? (
          <BasicButton
            fontSize={15}
            height={48}
            style={{ borderRadius: 8, opacity: 0.7 }}
            text={`전송됨 0:${String(secondsToResend).padStart(2, '0')}`}
            width={140}
          />
        ) : (
          <FormButton
            disabled={!phoneNumber || isAsking}
            onPress={requestCode}
            text={sentAt === undefined ? '인증번호 받기' : '재전송'}
            width={140}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  field: { flex: 1, minWidth: 0 },
});
