/*
 * Submits the sign-up form and brings the app into the signed-in state. The returned function
 * sends the form together with the phone number and sign-in method from the route params and the
 * stored verification code, then branches on the status of the outcome. A rejected code leads back
 * to the phone verification, a new account updates the stores, and an existing member is signed in
 * with the returned token. The two successful branches meet again in the shared steps at the end.
 */
import { readSignUpLinkParams } from '../links/launchLink';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import type { PickedImage } from '../net/records/PickedImage';
import { reportFailure, reportMessage } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';
import { saveProfilePhoto } from '../stores/user/profilePhoto';
import { useMountedRef } from '../ui/hooks/useMountedRef';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import type { FormConsents } from './ConsentRows';
import { handleExistingUserLogin } from './handleExistingUserLogin';
import { existingMemberStatus, LOGIN_METHODS } from './loginConstants';
import { navigateAfterSignUp } from './navigateAfterSignUp';
import { resolveSignUpOutcome, signUpSuccessStatus } from './resolveSignUpOutcome';
import { setupAppsFlyerUID } from './setupAppsFlyerUID';
import { skipResumeRefreshAfterSignUp } from './skipResumeRefreshAfterSignUp';
import { updateStoresAfterSignUp } from './updateStoresAfterSignUp';
import { useMigrateDataToLoginUser } from './useMigrateDataToLoginUser';
import { useResetAppRelayEnvironment } from './useResetAppRelayEnvironment';
import { verificationErrorMessages } from './verificationErrorMessages';

export interface SignUpForm {
  name: string;
  /** Eight digits: YYYYMMDD. */
  birthday: string;
  gender: '남' | '여';
  photo?: PickedImage;
  consents: FormConsents;
}

export function useSignUp() {
  const navigation = useAppNavigation();
  const closeScreens = useCloseScreen();
  const params = useRouteParams('LoginDetailInfoInputScreen');
  const migrate = useMigrateDataToLoginUser();
  const isOpen = useMountedRef();
  const resetGraphQL = useResetAppRelayEnvironment();
  const { phoneNumber = '', loginMethod = LOGIN_METHODS.PHONE } = params;

  // Opens the phone verification on top of the form, so that the form keeps its input.
  const requestNewVerification = () =>
    alert('인증 실패', '인증시간이 만료되었습니다.\n휴대폰 번호를 다시 인증해주세요.', [
      { text: '확인', onPress: () => navigation.navigate('LoginPhoneAndAuthScreen', params) },
    ]);

  const showFailure = () =>
    alert('', '회원가입에 실패했어요. 계속 진행이 안될 시 고객센터로 문의주세요.');

  return async ({ name, birthday, gender, photo, consents }: SignUpForm) => {
    // The optional consents arrive as one number that is compared with rising thresholds, so a
    // later consent implies the earlier ones. A value of 3 gives push and marketing but not night,
    // and 1 or 2 gives push alone.
    const push = consents.optional > 0;
    const marketing = consents.optional > 2;
    const night = consents.optional > 3;
    if (!push)
      reportMessage('setting push notification to false in login detail info input screen');

    const link = await readSignUpLinkParams();
    // The birth date is sent in two parts, month and day first: 19990101 becomes 0101 and 1999.
    const request = BackendApis.setUserInfoByNormalLogin(
      name,
      birthday.slice(4),
      birthday.slice(0, 4),
      '82',
      phoneNumber,
      gender === '남' ? 'male' : 'female',
      push,
      marketing,
      night,
      loginMethod,
      UserStore.userInfo.testGroup,
      link,
      AuthStore.verificationNumber,
    );
    // Receives the pending promise, not its result. Without an outcome the submission ends here,
    // before the stored code is cleared.
    const response = await resolveSignUpOutcome(request);
    if (!response) return;
    // Matches the status against the table's keys 400, 410 and 429. Their messages aren't used
    // here, because all three lead to the same dialog.
    if (response.status in verificationErrorMessages) return requestNewVerification();

    if (response.status === signUpSuccessStatus) {
      const { emptyProfile } = pictureUrls;
      updateStoresAfterSignUp(
        {
          userName: name,
          phoneNumber,
          userImageUri: emptyProfile,
          thumbnailUserImageUri: emptyProfile,
        },
        { push, marketing, night },
      );
    } else if (response.status === existingMemberStatus && response.data?.token) {
      // An error returns before the shared steps below, so neither the photo is saved nor a screen
      // closed after a failed sign-in.
      try {
        await handleExistingUserLogin(response.data.token, migrate, resetGraphQL);
      } catch (error) {
        reportFailure(error);
        return showFailure();
      }
    } else return showFailure();

    AuthStore.setVerificationNumber('');
    setupAppsFlyerUID();
    skipResumeRefreshAfterSignUp();
    // The sign-up is complete even if the photo can't be saved.
    if (photo) saveProfilePhoto(photo).catch(reportFailure);
    // Read only now, because the user may have left the form during the requests. The account is
    // complete in that case, but navigating would disturb another screen.
    if (isOpen.current)
      await navigateAfterSignUp(
        navigation,
        closeScreens,
        params,
        response.status === signUpSuccessStatus,
      );
  };
}
