import type { SignInProduct } from '../navigation/SignInParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { signInWithKakao } from '../platform/kakao';
import { noteLateResume } from '../stores/sync/resume';
import { UserStore } from '../stores/UserStore';
import { useOneAtATime } from '../ui/useOneAtATime';
import { handleLoginError } from './handleLoginError';
import { KakaoLoginFlow, type SignInLinkParams } from './KakaoLoginFlow';
import { LOGIN_TYPES } from './loginConstants';
import { useMigrateDataToLoginUser } from './useMigrateDataToLoginUser';
import { useResetAppRelayEnvironment } from './useResetAppRelayEnvironment';

interface KakaoButton {
  /** Names the feature that asks; the user goes on there. */
  origin?: string;
  linkContext?: SignInLinkParams;
  productContext?: SignInProduct;
  /** Under which the press is counted. */
  logLocation?: string;
  errorTitle?: string;
  /** The sign-in has come to its end. Without success a message has told why. */
  onEnd?: (isSignedIn: boolean) => unknown;
  /** Something broke, or the user turned back at Kakao. A message has told so. */
  onError?: () => void;
}

/** Whether a Kakao sign-in runs, and what a Kakao button does when it is pressed. */
export function useKakaoSignIn() {
  const navigation = useAppNavigation();
  const onLoginSuccess = useResetAppRelayEnvironment();
  const handleMigrateUserData = useMigrateDataToLoginUser();
  const [isSigningIn, run] = useOneAtATime();

  const signIn = ({ origin, linkContext, productContext, ...button }: KakaoButton) =>
    run(async () => {
      if (button.logLocation) BackendApis.recordEventLog(button.logLocation, 'kakaoLogIn');
      // Coming back from Kakao is no return to the foreground.
      UserStore.setIsBackgroundForNecessaryUtils(true);
      try {
        const account = await signInWithKakao();
        if (!account) {
          // Whoever has just left needs no message.
          UserStore.setIsBackgroundForNecessaryUtils(false);
          return noteLateResume();
        }
        const { accessToken } = account;
        if (!accessToken) {
          handleLoginError(LOGIN_TYPES.KAKAO);
          return await button.onEnd?.(false);
        }
        const result = await KakaoLoginFlow.pressKakaoLogin(
          navigation,
          { accessToken },
          origin,
          linkContext,
          productContext,
          { onLoginSuccess, handleMigrateUserData },
        );
        await button.onEnd?.(result?.success ?? false);
      } catch (error) {
        handleLoginError(LOGIN_TYPES.KAKAO, error, button.errorTitle);
        button.onError?.();
      } finally {
        UserStore.setIsBackgroundForNecessaryUtils(false);
      }
    });
  return { isSigningIn, signIn };
}
