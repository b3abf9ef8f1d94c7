import { mainStack } from '../navigation/mainStack';
import type { SignInProduct } from '../navigation/SignInParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { signInWithKakao } from '../platform/kakao';
import { recordAbandonedKakaoSignIn } from '../stores/sync/resume';
import { UserStore } from '../stores/UserStore';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { handleLoginError } from './handleLoginError';
import { KakaoLoginFlow, type SignInLinkParams } from './KakaoLoginFlow';
import { LOGIN_TYPES } from './loginConstants';
import { useMigrateDataToLoginUser } from './useMigrateDataToLoginUser';
import { useResetAppRelayEnvironment } from './useResetAppRelayEnvironment';

interface KakaoButton {
  /** What to open after the sign-in, unless the user has left the screen in the meantime. */
  origin?: string;
  linkContext?: SignInLinkParams;
  productContext?: SignInProduct;
  logLocation?: string;
  errorTitle?: string;
  /**
   * Called with the result of the sign-in. Not called if the sign-in throws an error or the user returns without a
   * result. `hasLeft`: the user has left the screen in the meantime.
   */
  onEnd?: (isSignedIn: boolean, hasLeft: boolean) => unknown;
  /** Called if the sign-in throws an error. */
  onError?: () => void;
}

export function useKakaoSignIn() {
  const navigation = useAppNavigation();
  const onLoginSuccess = useResetAppRelayEnvironment();
  const handleMigrateUserData = useMigrateDataToLoginUser();
  const [isSigningIn, run] = useOneAtATime();

  const signIn = ({ origin, linkContext, productContext, ...button }: KakaoButton) =>
    run(async () => {
      if (button.logLocation) BackendApis.recordEventLog(button.logLocation, 'kakaoLogIn');
      // Prevents a refresh of data when the user returns from Kakao.
      UserStore.setIsBackgroundForNecessaryUtils(true);
      const hasLeft = mainStack.createLeaveCheck();
      try {
        const account = await signInWithKakao();
        if (!account) {
          // `undefined`: the user has returned without signing in.
          UserStore.setIsBackgroundForNecessaryUtils(false);
          return recordAbandonedKakaoSignIn();
        }
        const { accessToken } = account;
        if (!accessToken) {
          handleLoginError(LOGIN_TYPES.KAKAO);
          return await button.onEnd?.(false, hasLeft());
        }
        const result = await KakaoLoginFlow.pressKakaoLogin(
          navigation,
          { accessToken },
          origin,
          linkContext,
          productContext,
          { onLoginSuccess, handleMigrateUserData, hasLeft },
        );
        await button.onEnd?.(result?.success ?? false, hasLeft());
      } catch (error) {
        handleLoginError(LOGIN_TYPES.KAKAO, error, button.errorTitle);
        button.onError?.();
      } finally {
        UserStore.setIsBackgroundForNecessaryUtils(false);
      }
    });
  return { isSigningIn, signIn };
}
