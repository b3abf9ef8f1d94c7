/*
 * Builds the press handler that opens the phone sign-in screen from the my-info screen, reducing
 * that screen's route params to what the given origin needs.
 */
import type { ParamsOf } from '../navigation/RouteParams';
import type { SignInParams } from '../navigation/SignInParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { LOGIN_ORIGINS } from './LOGIN_ORIGINS';
import { LOGIN_METHODS } from './loginConstants';
import { pickFarmLinkParams } from './pickFarmLinkParams';

function signInParamsOf(params: ParamsOf<'MainBMyInfoScreen'>): SignInParams {
  const { origin = LOGIN_ORIGINS.MY_INFO, info, isFromGrovioLink } = params;
  // Checked before the origin, so a share link wins even if the params also name another origin.
  if (isFromGrovioLink)
    return { origin: LOGIN_ORIGINS.GROVIO_SHARE_LINK, ...pickFarmLinkParams(params) };
  if (origin === LOGIN_ORIGINS.GET_SEND_MONEY || origin === LOGIN_ORIGINS.FRIEND_FEED)
    return { origin, info };
  // Params without an origin use the default and keep their farm link params. The remaining
  // origins are passed on alone.
  return origin === LOGIN_ORIGINS.MY_INFO ? { origin, ...pickFarmLinkParams(params) } : { origin };
}

export function usePhoneLogin(params: ParamsOf<'MainBMyInfoScreen'>) {
  const navigation = useAppNavigation();
  const onPressPhoneLogin = () =>
    navigation.navigate('LoginPhoneAndAuthScreen', {
      loginMethod: LOGIN_METHODS.PHONE,
      ...signInParamsOf(params),
    });
  return { onPressPhoneLogin };
}
