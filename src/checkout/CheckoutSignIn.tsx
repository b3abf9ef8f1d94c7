/*
 * Lets a guest sign in with Kakao or a phone number at the place where the checkout would be.
 * Kakao sign-in runs through a hook while a loading page is shown, whereas the phone method moves
 * to another screen. Nothing here opens the checkout: `OrderMain` swaps the two once the user is
 * no longer a guest and the screen has focus.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { LOGIN_METHODS } from '../auth/loginConstants';
import { SignInButtons } from '../auth/SignInButtons';
import { SignInPoster } from '../auth/SignInPoster';
import { useKakaoSignIn } from '../auth/useKakaoSignIn';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { ColorPalette } from '../ui/ColorPalette';
import { useAnnounceTitle } from '../ui/hooks/useAnnounceTitle';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { FullPageLoading } from '../ui/screens/FullPageLoading';

const origin = 'OrderMain';

/** Shown to guests in place of `Checkout`. */
export function CheckoutSignIn() {
  const navigation = useAppNavigation();
  const { isSigningIn, signIn } = useKakaoSignIn();
  // `BasicHeader` gets no title here, so the screen's name goes to this hook instead.
  useAnnounceTitle('로그인');
  const signInByPhone = () => {
    // Not awaited, so a slow log request doesn't delay the navigation.
    BackendApis.recordEventLog('OrderMainLogin', 'PhoneNumberLogIn');
    navigation.navigate('LoginPhoneAndAuthScreen', { loginMethod: LOGIN_METHODS.PHONE, origin });
  };
  return (
    <View style={styles.screen} testID="checkout">
      <BasicHeader style={styles.header} />
      <ScrollView contentContainerStyle={styles.content}>
        <SignInPoster />
        <View style={styles.buttons}>
          <SignInButtons
            onPressKakaoLogin={() => signIn({ origin, logLocation: 'SignUpNudgeRBSheetLogin' })}
            onPressPhoneLogin={signInByPhone}
          />
        </View>
      </ScrollView>
      {isSigningIn && <FullPageLoading />}
    </View>
  );
}

/**
 * `flexGrow` lets short content fill the screen, and `marginTop: 'auto'` then pushes the buttons
 * to the bottom. Longer content scrolls.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  header: { height: 52 },
  content: { flexGrow: 1, alignItems: 'center', paddingBottom: 24 },
  buttons: { alignSelf: 'stretch', gap: 12, marginTop: 'auto', paddingTop: 16 },
});
