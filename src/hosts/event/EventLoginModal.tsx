import { StyleSheet, View } from 'react-native';
import { KakaoLoginButton } from '../../auth/KakaoLoginButton';
import { useKakaoSignInForSheet } from '../../auth/useKakaoSignInForSheet';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { BlackText } from '../../ui/text/BlackText';

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
  onSuccessLogin?: () => void;
  /** `text1` is the first line of the title, `text2` the text above the button. */
  text1?: string;
  text2?: string;
  /** Name under which a tap on the button is logged. */
  eventLogLocation?: string;
}

export function EventLoginModal({
  showModal,
  setShowModal,
  onSuccessLogin,
  text1 = '이벤트 참여를 위해',
  text2 = '지금 로그인하고 이벤트에 참여해 보세요',
  eventLogLocation = 'quickLinkDailyCheckInLogIn',
}: Props) {
  const { width } = useZumivoWindowDimensions();
  const { isSigningIn, signIn } = useKakaoSignInForSheet(showModal, () => setShowModal(false));
  const onPressKakaoLogin = () =>
    signIn({
      logLocation: eventLogLocation,
      onEnd(isSignedIn, hasLeft) {
        setShowModal(false);
        if (isSignedIn && !hasLeft) onSuccessLogin?.();
      },
    });

  return (
    <CenteredModal
      hasCloseButton
      backdropOpacity={1 / 3}
      name="회원가입"
      onClose={() => setShowModal(false)}
      style={styles.card}
      visible={showModal}
      width={width - 72}
    >
      <BlackText
        fontSize={20}
        fontWeight="bold"
        lineHeight={25.6}
        style={styles.text}
        text={`${text1}\n회원가입이 필요해요`}
      />
      <BlackText fontSize={48} lineHeight={58} style={styles.face} text="🥳" />
      <View style={styles.line} />
      <BlackText
        fontSize={15}
        fontWeight="bold"
        style={[styles.text, styles.callToAction]}
        text={text2}
      />
      <KakaoLoginButton onPress={onPressKakaoLogin} />
      {isSigningIn && <FullPageLoading />}
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 24, paddingBottom: 16, borderRadius: 8, backgroundColor: ColorPalette.white },
  text: { paddingHorizontal: 16, textAlign: 'center' },
  face: { marginVertical: 24, textAlign: 'center' },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: ColorPalette.border },
  callToAction: { marginVertical: 16 },
});
