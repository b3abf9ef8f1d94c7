import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CodeSection } from '../auth/CodeSection';
import { FormLayout } from '../auth/FormLayout';
import { PhoneNumberRow } from '../auth/PhoneNumberRow';
import { usePhoneVerification } from '../auth/usePhoneVerification';
import {
  showCodeExpired,
  showVerificationError,
  verificationErrorMessages,
} from '../auth/verificationErrorMessages';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { BackendApis } from '../net/BackendApis';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { refetchUserInfo } from '../stores/user/loadUserInfo';
import { showToast } from '../stores/user/toast';
import { outcomeUnknownMessage } from '../text/outcomeUnknownMessage';
import { MainButton } from '../ui/buttons/MainButton';
import { useMountedRef } from '../ui/hooks/useMountedRef';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { BasicHeader } from '../ui/screens/BasicHeader';

const getPhoneNumberError = (phoneNumber: string) =>
  phoneNumber === UserStore.userInfo.phoneNumber
    ? '새로운 휴대폰 번호와 현재 휴대폰 번호가 같습니다.'
    : undefined;

/** Reloads the user's data, because the number may have changed even if the request seems to have failed. */
async function isNumberUpdated(phoneNumber: string) {
  await refetchUserInfo();
  return UserStore.userInfo.phoneNumber === phoneNumber;
}

export const VerifyNewPhoneNumberScreen = observer(function VerifyNewPhoneNumberScreen() {
  const verification = usePhoneVerification(getPhoneNumberError);
  const { phoneNumber, sentAt, code, secondsLeft, isRequestingCode } = verification;
  const [isProved, setIsProved] = useState(false);
  const [isBusy, run] = useOneAtATime();
  const isOpen = useMountedRef();
  const close = useCloseScreen();

  const verify = async () => {
    if (code.length < 4) return;
    if (secondsLeft === 0) return showCodeExpired();
    const response = await BackendApis.attemptLogin(UserStore.userInfo._id, phoneNumber, code);
    if (!isOpen.current) return;
    // This request only checks the code. A service that returns a token has ignored the code.
    if (response?.status !== 200 || response.data?.token)
      return showVerificationError(
        verificationErrorMessages[response?.status ?? 0] ?? '잠시 후 다시 시도해주세요.',
      );
    setIsProved(true);
    showToast('인증이 완료됐습니다', 2000);
  };

  const update = async () => {
    const response = await BackendApis.updateUserPhoneNumber(
      UserStore.userInfo.phoneNumber,
      phoneNumber,
      code,
    );
    if (!response?.data?.success && !(await isNumberUpdated(phoneNumber))) {
      if (!response) return showToast(outcomeUnknownMessage('번호가 변경되었는지'), 4000);
      // A `message` means that the backend refused the number or the code. The user has to verify the number again.
      if (response.data?.message) setIsProved(false);
      return showToast(response.data?.message || '번호 변경에 실패했습니다', 2000);
    }
    showToast('번호가 성공적으로 변경됐습니다', 2000);
    UserStore.setPhoneNumber(phoneNumber);
    UserStore.loadUserInfo(true);
    OrderStore.loadUserOrdersList();
    OrderStore.loadUserOrderData();
    close();
  };

  return (
    <FormLayout
      isBusy={isRequestingCode || isBusy}
      header={<BasicHeader border title="새 휴대폰 번호 인증" />}
    >
      <View style={styles.form}>
        <PhoneNumberRow isVerified={isProved} label="새 휴대폰 번호" verification={verification} />
        {sentAt !== undefined && !isProved && (
          <CodeSection onVerify={() => run(verify)} verification={verification} />
        )}
        {isProved && <MainButton onPress={() => run(update)} text="번호 업데이트하기" />}
      </View>
    </FormLayout>
  );
});

const styles = StyleSheet.create({
  form: { gap: 28, paddingHorizontal: 16, paddingTop: 24 },
});
