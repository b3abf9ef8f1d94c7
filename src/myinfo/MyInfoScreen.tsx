import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { LOGIN_ORIGINS } from '../auth/LOGIN_ORIGINS';
import { SignInView } from '../auth/SignInView';
import { useKakaoLogin } from '../auth/useKakaoLogin';
import { usePhoneLogin } from '../auth/usePhoneLogin';
import { useRouteParams } from '../navigation/useRouteParams';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { MyInfoMemberView } from './MyInfoMemberView';
import { useMarkQuestionBannerSeen } from './useMarkQuestionBannerSeen';

/** Other values of `origin` become `MY_INFO` in the phone sign-in. */
const phoneSignInOrigins: string[] = Object.values(LOGIN_ORIGINS).filter(
  (origin) => origin !== LOGIN_ORIGINS.GROVIO_SHARE_LINK,
);

/** The my-info tab: an overview for members, sign-in buttons for guests. */
export const MyInfoScreen = observer(() => {
  const params = useRouteParams('MainBMyInfoScreen');
  const { isGuest } = UserStore;
  useMarkQuestionBannerSeen();
  // These hooks can't move to `SignInView`, because `SignInView` unmounts while the sign-in is still running.
  const { onPressKakaoLogin, isLoading } = useKakaoLogin(params, '카카오 로그인 실패 오류');
  const { onPressPhoneLogin } = usePhoneLogin({
    ...params,
    origin: phoneSignInOrigins.includes(params.origin ?? '')
      ? params.origin
      : LOGIN_ORIGINS.MY_INFO,
  });

  return (
    <View style={styles.screen}>
      {isGuest ? (
        <SignInView
          loginImage={params.loginImage}
          onPressKakaoLogin={onPressKakaoLogin}
          onPressPhoneLogin={onPressPhoneLogin}
          origin={params.origin}
        />
      ) : (
        <MyInfoMemberView />
      )}
      {isLoading && <FullPageLoading />}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
