import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { CloseButton } from '../../ui/buttons/CloseButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { WhiteText } from '../../ui/text/WhiteText';

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
  onSuccess: () => void;
}

export function SelfAuthenticationRequestModal({ showModal, setShowModal, onSuccess }: Props) {
  const navigation = useAppNavigation();
  const goToAuthentication = () => {
    setShowModal(false);
    navigation.navigate('SelfAuthenticationScreen', { onSuccess });
  };
  return (
    <CenteredModal
      backdropOpacity={0.6}
      name="간편 본인인증"
      style={styles.card}
      visible={showModal}
      width="80%"
    >
      <BlackText fontSize={20} fontWeight="bold" text="간편 본인인증" />
      <ImageManager size={128} source="SelfAuthenticationIcon" />
      <BlackText
        fontSize={16}
        lineHeight={21.6}
        style={styles.text}
        text={'이벤트를 참여하기 위해\n본인인증이 필요해요'}
      />
      <Touchable onPress={goToAuthentication} style={styles.button}>
        <WhiteText fontSize={16} fontWeight="bold" text="간편 본인인증 하러가기" />
      </Touchable>
      <CloseButton onPress={() => setShowModal(false)} size={21} style={styles.close} />
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 16, paddingTop: 32, paddingBottom: 16, borderRadius: 10 },
  text: { textAlign: 'center' },
  button: {
    width: '80%',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: ColorPalette.rewardRed,
  },
  close: { position: 'absolute', top: 0, right: 0 },
});
