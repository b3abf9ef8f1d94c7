import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { LOGIN_ORIGINS } from '../auth/LOGIN_ORIGINS';
import { SignInView } from '../auth/SignInView';
import { useKakaoLogin } from '../auth/useKakaoLogin';
import { usePhoneLogin } from '../auth/usePhoneLogin';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { UserStore } from '../stores/UserStore';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { FullPageLoading } from '../ui/FullPageLoading';
import { ImageManager } from '../ui/ImageManager';
import { Touchable } from '../ui/Touchable';

/** The features to which a sign-in by phone leads back; any other counts as my-info itself. */
const originsByPhone: string[] = Object.values(LOGIN_ORIGINS).filter(
  (origin) => origin !== LOGIN_ORIGINS.GROVIO_SHARE_LINK,
);

/** The my-info tab: the user's own things, or the ways to sign in. */
export const MyInfoScreen = observer(() => {
  const navigation = useAppNavigation();
  const params = useRouteParams('MainBMyInfoScreen');
  const { needsLogin, userName } = UserStore.userInfo;
  // Here and not in the view: a sign-in goes on while the tab already turns to the member.
  const { onPressKakaoLogin, isLoading } = useKakaoLogin(params, '카카오 로그인 실패 오류');
  const { onPressPhoneLogin } = usePhoneLogin({
    ...params,
    origin: originsByPhone.includes(params.origin ?? '') ? params.origin : LOGIN_ORIGINS.MY_INFO,
  });

  return (
    <View style={styles.screen}>
      {needsLogin ? (
        <SignInView
          loginImage={params.loginImage}
          onPressKakaoLogin={onPressKakaoLogin}
          onPressPhoneLogin={onPressPhoneLogin}
          origin={params.origin}
        />
      ) : (
        <View style={styles.profile}>
          <BlackText
            fontSize={22}
            fontWeight="bold"
            numberOfLines={1}
            style={styles.name}
            text={`${userName}님`}
          />
          <Touchable onPress={() => navigation.navigate('Settings')} style={styles.settings}>
            <BlackText fontSize={15} text="설정" />
            <ImageManager size={16} source="Next" />
          </Touchable>
        </View>
      )}
      {isLoading && <FullPageLoading />}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  profile: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    paddingVertical: 12,
  },
  name: { flexShrink: 1 },
  settings: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 44,
    paddingHorizontal: 16,
  },
});
