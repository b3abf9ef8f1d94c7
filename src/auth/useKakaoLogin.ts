import type { ParamsOf } from '../navigation/RouteParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { LOGIN_ORIGINS } from './LOGIN_ORIGINS';
import { pickFarmLinkParams } from './pickFarmLinkParams';
import { useKakaoSignIn } from './useKakaoSignIn';

export function useKakaoLogin(params: ParamsOf<'MainBMyInfoScreen'>, errorTitle?: string) {
  const navigation = useAppNavigation();
  const { isSigningIn: isLoading, signIn } = useKakaoSignIn();
  const onPressKakaoLogin = () =>
    signIn({
      origin: params.origin ?? LOGIN_ORIGINS.MY_INFO,
      linkContext: pickFarmLinkParams(params),
      errorTitle,
      // Returns to the my-info tab, because the user may have switched to another tab during the sign-in.
      onError: () => navigation.navigate('MainBMyInfoScreen', params),
    });
  return { onPressKakaoLogin, isLoading };
}
