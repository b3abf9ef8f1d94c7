/*
 * Offers a guest two ways to sign in before watching videos. Kakao sign-in runs through a hook
 * while the dialog is open, whereas the phone option closes the dialog and continues on another
 * screen. The modal is always rendered as visible, so it disappears only when its parent stops
 * rendering it, based on the flag in `UserStore`.
 */
import { StyleSheet, View } from 'react-native';
import { KakaoLoginButton } from '../auth/KakaoLoginButton';
import { LoginButton } from '../auth/LoginButton';
import { LOGIN_METHODS, LOGIN_TYPES } from '../auth/loginConstants';
import { useKakaoSignInForSheet } from '../auth/useKakaoSignInForSheet';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { ImageManager } from '../ui/pictures/ImageManager';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';

/**
 * Given to both sign-in paths, so that they report the same starting point.
 */
const origin = 'Shorts';
const logLocation = 'bottomTabShortsLogIn';
const title = '재밌는 비디오 보고 현금도 얻고!';

/** Asks guests to sign in when they open a link to the video service. */
export function ShortsSignUpModal() {
  const navigation = useAppNavigation();
  // The dialog is 72 narrower than the window: a width of 360 gives 288, which leaves 36 on each
  // side.
  const { width } = useZumivoWindowDimensions();
  // Clears the flag that the parent has to observe. It serves the close button and both outcomes
  // of the Kakao sign-in, so a canceled attempt doesn't leave the dialog open.
  const dismiss = () => UserStore.setShowShortsSignUpModal(false);
  const { isSigningIn, signIn } = useKakaoSignInForSheet(true, dismiss);
  return (
    <CenteredModal hasCloseButton name={title} onClose={dismiss} visible width={width - 72}>
      {(close) => (
        <View style={styles.card}>
          <Heading fontSize={20} lineHeight={28} style={styles.title} text={title} />
          <ImageManager size={72} source="ShortsSelected" style={styles.picture} />
          <BlackText
            fontSize={15}
            fontWeight="bold"
            lineHeight={22}
            style={styles.title}
            text="지금 로그인하고 비디오를 시청해보세요"
          />
          <KakaoLoginButton
            onPress={() => signIn({ origin, logLocation, onEnd: dismiss, onError: dismiss })}
          />
          <LoginButton
            borderColor={ColorPalette.border}
            onPress={() => {
              BackendApis.recordEventLog(logLocation, 'PhoneNumberLogIn');
              // The navigation is passed to `close` as its follow-up, so the dialog doesn't stay
              // above the phone screen.
              close(() =>
                navigation.navigate('LoginPhoneAndAuthScreen', {
                  loginMethod: LOGIN_METHODS.PHONE,
                  origin,
                }),
              );
            }}
            source={LOGIN_TYPES.PHONE}
            text="휴대폰 번호로 계속하기"
          />
          {isSigningIn && <FullPageLoading />}
        </View>
      )}
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingTop: 48, paddingBottom: 20 },
  title: { paddingHorizontal: 16, textAlign: 'center' },
  picture: { alignSelf: 'center' },
});
