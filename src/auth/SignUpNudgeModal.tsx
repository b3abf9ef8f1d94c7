import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ParamsOf } from '../navigation/RouteParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { useFittedPictureSize } from '../ui/pictures/useFittedPictureSize';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { KakaoLoginButton } from './KakaoLoginButton';
import type { SignInLinkParams } from './KakaoLoginFlow';
import { LoginButton } from './LoginButton';
import { LOGIN_METHODS, LOGIN_TYPES } from './loginConstants';
import { useKakaoSignInForSheet } from './useKakaoSignInForSheet';

export interface SignUpNudgeModalProps {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
}

interface Props extends SignUpNudgeModalProps {
  title: string;
  /** Two lines of text. */
  body: string;
  picture: (size: { width: number; height: number }) => ReactNode;
  callToAction: string;
  logLocation: string;
  kakao: { origin: string; linkContext?: SignInLinkParams };
  phone: ParamsOf<'LoginPhoneAndAuthScreen'>;
  /** Called when the guest closes the modal without selecting a sign-in method. */
  onDismiss?: () => void;
}

export function SignUpNudgeModal({
  showModal,
  setShowModal,
  title,
  body,
  picture,
  callToAction,
  logLocation,
  kakao,
  phone,
  onDismiss,
}: Props) {
  const navigation = useAppNavigation();
  const { signIn } = useKakaoSignInForSheet(showModal, () => setShowModal(false));
  const cardWidth = useZumivoWindowDimensions().width - 72;
  const widest = cardWidth - 24;
  const pictureSize = useFittedPictureSize(widest, (widest * 41) / 66);

  const onPressKakaoLogin = () => {
    setShowModal(false);
    signIn({ ...kakao, logLocation });
  };
  const onPressPhoneLogin = () => {
    setShowModal(false);
    BackendApis.recordEventLog(logLocation, 'PhoneNumberLogIn');
    navigation.navigate('LoginPhoneAndAuthScreen', { loginMethod: LOGIN_METHODS.PHONE, ...phone });
  };
  const dismiss = () => {
    setShowModal(false);
    onDismiss?.();
  };

  return (
    <CenteredModal
      hasCloseButton
      backdropOpacity={1 / 3}
      name={title}
      onClose={dismiss}
      style={styles.card}
      visible={showModal}
      width={cardWidth}
    >
      <Heading fontSize={20} style={styles.text} text={title} />
      <BlackText fontSize={16} lineHeight={18.6} style={[styles.text, styles.body]} text={body} />
      {picture(pictureSize)}
      <View style={styles.ways}>
        <BlackText
          fontSize={15}
          fontWeight="bold"
          style={[styles.text, styles.callToAction]}
          text={callToAction}
        />
        <KakaoLoginButton onPress={onPressKakaoLogin} />
        <LoginButton
          borderColor={ColorPalette.border}
          onPress={onPressPhoneLogin}
          source={LOGIN_TYPES.PHONE}
          text="휴대폰 번호로 계속하기"
        />
      </View>
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingTop: 24, borderRadius: 8 },
  text: { paddingHorizontal: 12, textAlign: 'center' },
  body: { marginVertical: 8 },
  ways: {
    alignSelf: 'stretch',
    gap: 8,
    paddingTop: 20,
    paddingBottom: 16,
    borderTopWidth: 0.3,
    borderTopColor: ColorPalette.border,
  },
  callToAction: { marginBottom: 8 },
});
