import type { ParamsOf } from '../navigation/RouteParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { LOGIN_ORIGINS } from './LOGIN_ORIGINS';
import { pickFarmLinkParams } from './pickFarmLinkParams';
import { useKakaoSignIn } from './useKakaoSignIn';

/** The Kakao button of the my-info tab, which was opened with these parameters. */
export function useKakaoLogin(params: ParamsOf<'MainBMyInfoScreen'>, errorTitle?: string) {
  const navigation = useAppNavigation();
  const { isSigningIn: isLoading, signIn } = useKakaoSignIn();
  const onPressKakaoLogin = () =>
    signIn({
      origin: params.origin ?? LOGIN_ORIGINS.MY_INFO,
      linkContext: pickFarmLinkParams(params),
      errorTitle,
      // Whoever has looked at another tab meanwhile finds the button again.
      onError: () => navigation.navigate('MainBMyInfoScreen', params),
    });
  return { onPressKakaoLogin, isLoading };
}
