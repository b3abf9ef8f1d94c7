import type { ParamsOf } from '../navigation/RouteParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { appleCancellationCode, signInWithApple } from '../platform/appleSignIn';
import { UserStore } from '../stores/UserStore';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { handleExistingUserLogin } from './handleExistingUserLogin';
import { handleLoginError } from './handleLoginError';
import { LOGIN_ORIGINS } from './LOGIN_ORIGINS';
import { existingMemberStatus, LOGIN_METHODS, LOGIN_TYPES } from './loginConstants';
import { pickFarmLinkParams } from './pickFarmLinkParams';
import { processAppleAuthToken } from './processAppleAuthToken';
import { setupAppsFlyerUID } from './setupAppsFlyerUID';
import { useMigrateDataToLoginUser } from './useMigrateDataToLoginUser';
import { useResetAppRelayEnvironment } from './useResetAppRelayEnvironment';

const newAccountStatus = 200;

/** Signs the user in with Apple. New users still have to verify a phone number. */
export function useAppleLogin(params: ParamsOf<'MainBMyInfoScreen'>) {
  const navigation = useAppNavigation();
  const reset = useResetAppRelayEnvironment();
  const migrate = useMigrateDataToLoginUser();
  const [isLoading, run] = useOneAtATime();

  async function signIn() {
    const { isAuthorized, identityToken, familyName, givenName } = await signInWithApple();
    if (!isAuthorized) return handleLoginError(LOGIN_TYPES.APPLE);

    const { appleUserId } = processAppleAuthToken(identityToken ?? '');
    const response = await BackendApis.setUserInfoByAppleLogin(
      appleUserId,
      UserStore.userInfo.testGroup,
      identityToken ?? '',
    );
    if (response?.status !== newAccountStatus && response?.status !== existingMemberStatus)
      return handleLoginError(LOGIN_TYPES.APPLE);

    await setupAppsFlyerUID();
    if (response.status === existingMemberStatus) {
      if (!response.data?.token) throw new Error('Apple login failed: No token received');
      return handleExistingUserLogin(response.data.token, migrate, reset);
    }
    const { origin = LOGIN_ORIGINS.MY_INFO, isFromGrovioLink } = params;
    navigation.navigate('LoginPhoneAndAuthScreen', {
      loginMethod: LOGIN_METHODS.APPLE,
      userName: `${familyName ?? ''}${givenName ?? ''}`,
      ...(isFromGrovioLink
        ? { origin: LOGIN_ORIGINS.GROVIO_SHARE_LINK, ...pickFarmLinkParams(params) }
        : { origin }),
    });
  }

  const onPressAppleLogin = () =>
    run(async () => {
      UserStore.setIsBackgroundForNecessaryUtils(true);
      try {
        await signIn();
      } catch (error) {
        if ((error as { code?: string }).code !== appleCancellationCode)
          handleLoginError(LOGIN_TYPES.APPLE, error);
      } finally {
        UserStore.setIsBackgroundForNecessaryUtils(false);
      }
    });
  return { onPressAppleLogin, isLoading };
}
