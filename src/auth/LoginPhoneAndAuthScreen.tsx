/*
 * Leads from a phone number to a member session or to the sign-up form. `usePhoneVerification`
 * holds the number, the code and the sending time, and this screen remembers which sending has
 * been verified. The same login request is made twice: `verify` sends the code alone and expects
 * no token, then `signIn` repeats it with the birth date and needs one. Both run through `run`, so
 * that one runs at a time, and both check `isOpen` after the response, so that a closed screen
 * shows no dialogs.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import { announce } from '../platform/announce';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';
import { useMountedRef } from '../ui/hooks/useMountedRef';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BlackText } from '../ui/text/BlackText';
import { CodeSection } from './CodeSection';
import { FormLayout } from './FormLayout';
import { LOGIN_ORIGINS } from './LOGIN_ORIGINS';
import { LoginTextInput } from './LoginTextInput';
import { LOGIN_METHODS } from './loginConstants';
import { navigateAfterPhoneSignIn } from './navigateAfterPhoneSignIn';
import { onlyDigits } from './onlyDigits';
import { PhoneNumberRow } from './PhoneNumberRow';
import { pickFarmLinkParams } from './pickFarmLinkParams';
import { startMemberSession } from './startMemberSession';
import { updateCartInviteDiscounts } from './updateCartInviteDiscounts';
import { useCloseAfterSignInAbove } from './useCloseAfterSignInAbove';
import { useMigrateDataToLoginUser } from './useMigrateDataToLoginUser';
import { usePhoneVerification } from './usePhoneVerification';
import { useResetAppRelayEnvironment } from './useResetAppRelayEnvironment';
import {
  showCodeExpired,
  showVerificationError,
  verificationErrorMessages,
} from './verificationErrorMessages';

/**
 * Also marks the neutral state of the notice: the effect below compares with it to decide whether
 * there is news to announce.
 */
const birthdayHelp = '로그인에 어려움이 있으실 경우 고객센터로 문의해주세요.';

/** The code or the birth date is wrong. */
const mismatchStatus = 400;

const showSignInFailure = () =>
  alert('', '로그인에 실패했어요. 계속 진행이 안될 시 고객센터로 문의주세요.');

/**
 * Verifies the phone number with a code. Existing members then enter their birth date, and new users fill in the
 * sign-up form.
 */
export function LoginPhoneAndAuthScreen() {
  const params = useRouteParams('LoginPhoneAndAuthScreen');
  const navigation = useAppNavigation();
  const closeScreens = useCloseScreen();
  const migrate = useMigrateDataToLoginUser();
  const resetGraphQL = useResetAppRelayEnvironment();
  const verification = usePhoneVerification();
  const { phoneNumber, sentAt, code, secondsLeft } = verification;
  // Holds the sending time of the verified code instead of a boolean, so that requesting another
  // code ends the verified state without a separate reset.
  const [verifiedCodeSentAt, setVerifiedCodeSentAt] = useState<number>();
  const [birthday, setBirthday] = useState('');
  const [birthdayNotice, setBirthdayNotice] = useState(birthdayHelp);
  useEffect(() => {
    // Skips the standard help, which is also the text on the first render.
    if (birthdayNotice !== birthdayHelp) announce(birthdayNotice);
  }, [birthdayNotice]);
  const [isBusy, run] = useOneAtATime();
  const isOpen = useMountedRef();
  useCloseAfterSignInAbove();

  // Resolves when the user confirms, so `verify` counts as running until then. The birth date
  // field appears only after that, because the confirmation is what marks the code as verified.
  const promptForBirthday = () =>
    new Promise<void>((resolve) =>
      alert('알림', '본인확인을 위해 생년월일을 입력해주세요.', [
        {
          text: '확인',
          onPress: () => {
            // This `sentAt` comes from the render in which `verify` started, so it belongs to the
            // code that was checked.
            setVerifiedCodeSentAt(sentAt);
            // Removes the date of an earlier attempt, because a date is sent only when the user types its last digit.
            setBirthday('');
            setBirthdayNotice(birthdayHelp);
            resolve();
          },
        },
      ]),
    );

  const openSignUpForm = () => {
    // The code travels through the store, because the params of the form don't contain it.
    AuthStore.setVerificationNumber(code);
    closeScreens();
    const { userName, loginMethod, origin, info, isFromGrovioLink } = params;
    // The farm link fields are spread last, so their `loginMethod` and `origin` replace the ones
    // above. Without a farm link the spread adds nothing, and the original values remain.
    navigation.navigate('LoginDetailInfoInputScreen', {
      userName,
      phoneNumber,
      loginMethod,
      origin,
      info,
      dynamicLinkParams: params.dynamicLinkParams,
      inviteInfo: params.inviteInfo,
      grovioWateringViralInfo: params.grovioWateringViralInfo,
      ...(isFromGrovioLink && {
        ...pickFarmLinkParams(params),
        loginMethod: LOGIN_METHODS.PHONE,
        origin: LOGIN_ORIGINS.GROVIO_SHARE_LINK,
      }),
    });
  };

  const verify = async () => {
    if (secondsLeft === 0) return showCodeExpired();
    // An incomplete code such as "123" is treated like a wrong one, without a request.
    const response =
      code.length === 4
        ? await BackendApis.attemptLogin(UserStore.userInfo._id, phoneNumber, code)
        : { status: mismatchStatus };
    if (!isOpen.current) return;
    // Without a response there is no status to look up, and the next check shows the general
    // failure.
    const errorMessage = response && verificationErrorMessages[response.status];
    if (errorMessage) return showVerificationError(errorMessage);
    // This request only checks the code. A service that returns a token has ignored the code.
    if (response?.status !== 200 || response.data?.token) return showSignInFailure();
    return AuthStore.isExistingUser ? promptForBirthday() : openSignUpForm();
  };

  /** Resets `sentAt`, so that the user can request another code. */
  const restartVerification = () => verification.changeNumber(phoneNumber);

  // Takes the date as an argument, because the `birthday` in this closure is still the value from
  // before the last digit was typed.
  const signIn = async (typedBirthday: string) => {
    const response = await BackendApis.attemptLogin(
      UserStore.userInfo._id,
      phoneNumber,
      code,
      typedBirthday,
    );
    if (!isOpen.current) return;
    // A wrong date keeps the verified code, so the user can correct the date without requesting
    // another one.
    if (response?.status === mismatchStatus)
      return setBirthdayNotice(`생년월일이 일치하지 않습니다.\n${birthdayHelp}`);
    const errorMessage = response && verificationErrorMessages[response.status];
    if (errorMessage) {
      // The verification starts over, which hides the birth date field. For example, after status
      // 410 the user has to request a new code.
      restartVerification();
      return showVerificationError(errorMessage);
    }
    // Any other response without a token leaves the code verified. The notice goes back to the
    // help text, so that an earlier mismatch isn't shown next to the new alert.
    if (!response?.data?.token) {
      setBirthdayNotice(birthdayHelp);
      return showSignInFailure();
    }
    setBirthdayNotice('본인이 확인되었습니다. 잠시만 기다려주세요...');
    // A token alone isn't a sign-in. If the session can't be started, the error is reported and
    // the user begins again with a new code.
    try {
      await startMemberSession(response.data.token, migrate);
    } catch (error) {
      reportFailure(error);
      restartVerification();
      return showSignInFailure();
    }
    await updateCartInviteDiscounts(true);
    resetGraphQL?.();
    // The session is already active at this point, so the steps above finish even if the user has
    // closed the screen. Only the navigation is skipped, because it would pull them away from
    // where they went.
    if (isOpen.current) await navigateAfterPhoneSignIn(navigation, closeScreens, params);
  };

  const changeBirthday = (text: string) => {
    const digits = onlyDigits(text, 8);
    setBirthday(digits);
    // Eight digits send the request at once, as there is no submit button. With fewer, the help
    // text returns and replaces a mismatch message that belonged to the earlier date.
    if (digits.length === 8) run(() => signIn(digits));
    else setBirthdayNotice(birthdayHelp);
  };

  // For example, if the code sent at 1000 was verified, a restart makes `sentAt` undefined and a
  // new code sets it to 2000. Neither equals 1000, so the code has to be entered again. The first
  // check matters because both values start as undefined.
  const isVerified = sentAt !== undefined && verifiedCodeSentAt === sentAt;
  // The code section and the birth date field exclude each other, and neither is shown before a
  // code has been sent. Submitting from the keyboard passes the unchanged date to
  // `changeBirthday`, which repeats a failed request without retyping.
  return (
    <FormLayout isBusy={isBusy} header={<BasicHeader border title="휴대폰 번호 인증" />}>
      <View style={styles.form}>
        <PhoneNumberRow verification={verification} />
        {sentAt !== undefined && !isVerified && (
          <CodeSection onVerify={() => run(verify)} verification={verification} />
        )}
        {isVerified && (
          <View style={styles.group}>
            <BlackText fontSize={15} fontWeight="bold" text="생년월일 확인" />
            <LoginTextInput
              accessibilityLabel="생년월일 확인"
              keyboardType="number-pad"
              needsFocus
              onChangeText={changeBirthday}
              onSubmitEditing={() => changeBirthday(birthday)}
              placeholder="19870123"
              value={birthday}
            />
            <BlackText lineHeight={21} style={styles.notice} text={birthdayNotice} />
          </View>
        )}
      </View>
    </FormLayout>
  );
}

const styles = StyleSheet.create({
  form: { gap: 28, paddingHorizontal: 16, paddingTop: 24 },
  group: { gap: 8 },
  notice: { marginTop: 4, textAlign: 'center' },
});
