import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { LOGIN_ORIGINS } from '../auth/LOGIN_ORIGINS';
import { SignInView } from '../auth/SignInView';
import { useKakaoLogin } from '../auth/useKakaoLogin';
import { usePhoneLogin } from '../auth/usePhoneLogin';
import { useRouteParams } from '../navigation/useRouteParams';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { FullPageLoading } from '../ui/FullPageLoading';
import { MyInfoMemberView } from './MyInfoMemberView';
import { useMarkQuestionBannerSeen } from './useMarkQuestionBannerSeen';

/** The features to which a sign-in by phone leads back; any other counts as my-info itself. */
const phoneSignInOrigins: string[] = Object.values(LOGIN_ORIGINS).filter(
  (origin) => origin !== LOGIN_ORIGINS.GROVIO_SHARE_LINK,
);

/** The my-info tab: the user's own things, or the ways to sign in. */
export const MyInfoScreen = observer(() => {
  const params = useRouteParams('MainBMyInfoScreen');
  const { isGuest } = UserStore;
  useMarkQuestionBannerSeen();
  // Here and not in the view: a sign-in goes on while the tab already turns to the member.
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
