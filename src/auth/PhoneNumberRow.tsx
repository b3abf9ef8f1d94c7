/*
 * Row with a phone number field and the button that requests a verification code. It keeps no
 * state: the number, the countdown and the request all come from the `verification` object, so the
 * parent can use the same object for its code field.
 */
import { StyleSheet, View } from 'react-native';
import { BasicButton } from '../ui/buttons/BasicButton';
import { MainButton } from '../ui/buttons/MainButton';
import { BlackText } from '../ui/text/BlackText';
import { LoginTextInput } from './LoginTextInput';
import type { PhoneVerification } from './usePhoneVerification';

interface Props {
  verification: PhoneVerification;
  label?: string;
  /**
   * Locks the number and removes the button, so that a verified number can't be changed here.
   */
  isVerified?: boolean;
}

export function PhoneNumberRow({ verification, label = '휴대폰 번호', isVerified = false }: Props) {
  const { phoneNumber, changeNumber, requestCode, isRequestingCode, sentAt, secondsToResend } =
    verification;
  // After a code was sent, a label without a press handler takes the place of the button until the
  // countdown ends. With 7 seconds left it shows "0:07"; at 0 the button returns with the text for
  // sending again.
  const isResendBlocked = sentAt !== undefined && secondsToResend > 0;
  return (
    <View style={styles.group}>
      <BlackText fontSize={15} fontWeight="bold" text={label} />
      <View style={styles.row}>
        <LoginTextInput
          accessibilityLabel={label}
          autoComplete="tel-national"
          editable={!isVerified}
          keyboardType="number-pad"
          needsFocus
          onChangeText={changeNumber}
          onSubmitEditing={requestCode}
          placeholder="01012345678"
          style={styles.field}
          value={phoneNumber}
        />
        {isVerified ? null : isResendBlocked ? (
          <BasicButton
            fontSize={15}
            height={48}
            style={{ borderRadius: 8, opacity: 0.7 }}
            text={`전송됨 0:${String(secondsToResend).padStart(2, '0')}`}
            width={140}
          />
        ) : (
          <View style={styles.send}>
            <MainButton
              disabled={!phoneNumber || isRequestingCode}
              onPress={requestCode}
              text={sentAt === undefined ? '인증번호 받기' : '재전송'}
            />
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The label and the button are both 140 wide, so the field keeps its width when they swap.
 * `minWidth: 0` lets the field shrink on narrow screens.
 */
const styles = StyleSheet.create({
  group: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  field: { flex: 1, minWidth: 0 },
  send: { width: 140 },
});
