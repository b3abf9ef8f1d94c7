/*
 * Lays out the sign-in page for guests: links to customer service and company information, the
 * poster, and the sign-in buttons. Sign-in presses go to the callbacks of the parent, while the
 * links and the advertisement are handled without it. `origin` only selects the drama or the
 * shopping poster here. Because the component is an observer, it renders again when observable
 * store data that it read has changed.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { IS_IOS } from '../platform/appleSignIn';
import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { Divider } from '../ui/screens/Divider';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { TextAtom } from '../ui/text/TextAtom';
import { LOGIN_ORIGINS } from './LOGIN_ORIGINS';
import { LoginAdButton } from './LoginAdButton';
import { LoginButton } from './LoginButton';
import { LOGIN_AD_BUTTON_AB_TEST_NAME, LOGIN_TYPES } from './loginConstants';
import { openCustomerService } from './openCustomerService';
import { SignInButtons } from './SignInButtons';
import { SignInPoster } from './SignInPoster';

interface Props {
  origin?: string;
  loginImage?: string;
  onPressKakaoLogin: () => void;
  onPressPhoneLogin: () => void;
  /**
   * The Apple button needs both iOS and this callback.
   */
  onPressAppleLogin?: () => void;
}

/**
 * Decides whether this user sees the advertisement. Without a toggle that has `loginAdButton1028`
 * set, nobody does. Otherwise the user ID, the test name and the ratio determine the group, and
 * only the group named by the constant gets the button. For example, a ratio of [100] hides it and
 * [0, 100] shows it. It is called while `SignInView` renders, so that MobX can track what it reads
 * from the store.
 */
function isLoginAdButtonShown() {
  const toggle = UserStore.toggles.find(({ loginAdButton1028 }) => loginAdButton1028);
  if (!toggle) return false;
  const group = AB(UserStore.userInfo._id, toggle.testName, toggle.abRatio);
  return group === LOGIN_AD_BUTTON_AB_TEST_NAME;
}

/**
 * The text is for the case that the chat can't be opened: it asks the user to check KakaoTalk and
 * gives the support number and its hours.
 */
const contactCustomerService = () =>
  openCustomerService(
    `카카오톡이 설치되어있는지 확인해주세요. 계속 진행이 안될 시 ${AppConfig.supportPhoneNumber}으로 평일 9:00~18:00에 문의 바랍니다. `,
  );

/** Content of the my-info tab for guests. */
export const SignInView = observer(
  ({ origin, loginImage, onPressKakaoLogin, onPressPhoneLogin, onPressAppleLogin }: Props) => {
    const navigation = useAppNavigation();
    // Used for the divider, which leaves 32 of the width free: a window of 390 gives a line of
    // 358.
    const { width } = useZumivoWindowDimensions();

    return (
      <ScreenScrollView contentContainerStyle={styles.content} style={styles.screen}>
        <View style={styles.links}>
          <Touchable onPress={contactCustomerService} style={styles.link}>
            <TextAtom color={ColorPalette.gray60} text="고객센터" />
          </Touchable>
          <Touchable onPress={() => navigation.navigate('Settings')} style={styles.link}>
            <TextAtom color={ColorPalette.gray60} text="사업자 정보" />
          </Touchable>
        </View>
        <SignInPoster isDrama={origin === LOGIN_ORIGINS.DRAMA} loginImage={loginImage} />
        <View style={styles.buttons}>
          <SignInButtons
            onPressKakaoLogin={onPressKakaoLogin}
            onPressPhoneLogin={onPressPhoneLogin}
          />
          {IS_IOS && onPressAppleLogin && (
            <LoginButton
              borderColor={ColorPalette.gray30}
              fontWeight="bold"
              onPress={onPressAppleLogin}
              source={LOGIN_TYPES.APPLE}
              text="Apple로 계속하기"
            />
          )}
          {isLoginAdButtonShown() && (
            <>
              <View style={styles.divider}>
                <Divider backgroundColor={ColorPalette.gray20} height={1} width={width - 32} />
              </View>
              <LoginAdButton />
            </>
          )}
        </View>
      </ScreenScrollView>
    );
  },
);

/**
 * `flexGrow` stretches the content to at least the height of the screen, and `marginTop: 'auto'`
 * then pushes the buttons down into the free space. If the content is taller than the screen, no
 * space is left over and the page scrolls instead.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { flexGrow: 1, alignItems: 'center', paddingBottom: 24 },
  links: { alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-between' },
  link: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
  // The buttons are at the bottom, where a thumb can reach them.
  buttons: { alignSelf: 'stretch', gap: 12, marginTop: 'auto', paddingTop: 16 },
  divider: { alignItems: 'center', marginVertical: 4 },
});
