/*
 * Connects the sign-in page for guests to the Kakao, Apple and phone sign-in hooks. The hooks
 * receive the same route params, so the origin and any link data reach whichever method the guest
 * chooses. `SignInView` only displays and reports presses, while the loading overlay follows the
 * Kakao and Apple hooks.
 */
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { SignInView } from './SignInView';
import { useAppleLogin } from './useAppleLogin';
import { useKakaoLogin } from './useKakaoLogin';
import { usePhoneLogin } from './usePhoneLogin';

/** Shown in the my-info tab (see `useMyInfoScreenSelector`). */
export function LoginScreen() {
  const params = useRouteParams('MainBMyInfoScreen');
  const kakao = useKakaoLogin(params);
  const apple = useAppleLogin(params);
  const { onPressPhoneLogin } = usePhoneLogin(params);
  return (
    <View style={styles.screen}>
      <SignInView
        loginImage={params.loginImage}
        onPressAppleLogin={apple.onPressAppleLogin}
        onPressKakaoLogin={kakao.onPressKakaoLogin}
        onPressPhoneLogin={onPressPhoneLogin}
        origin={params.origin}
      />
      {(kakao.isLoading || apple.isLoading) && <FullPageLoading />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
