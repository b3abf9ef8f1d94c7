import { StyleSheet } from 'react-native';
import { enterFarm } from '../links/enterFarm';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { withFocusGuard } from '../navigation/withFocusGuard';
import type { PictureName } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { CheckInCardModal } from './CheckInCardModal';

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
  imageText: PictureName;
}

const createFarmModal = (title: string, size: number, lines: string[]) =>
  function FarmWaterModal({ showModal, setShowModal, imageText }: Props) {
    const navigation = useAppNavigation();
    const close = () => setShowModal(false);
    return (
      <CheckInCardModal
        button={{
          text: '그로비오에서 농작물 키우러\u00a0가기',
          onPress: () => enterFarm(withFocusGuard(navigation)),
        }}
        onClose={close}
        picture={{ source: imageText, style: { width: size, height: size } }}
        title={title}
        visible={showModal}
      >
        <BlackText fontSize={16} lineHeight={22.4} style={styles.lines} text={lines.join('\n')} />
      </CheckInCardModal>
    );
  };

export const GrovioWaterPurchasedModal = createFarmModal('그로비오 물 구매 완료', 120, [
  '물 구매가 완료되었어요',
  '그로비오에서 농작물을 키우고',
  '무료로 집에서 받아보세요',
]);

export const GrovioStartNeededModal = createFarmModal('그로비오 시작하기', 160, [
  '그로비오를 시작해야',
  '물을 구매할 수 있어요',
  '그로비오에서 농작물을 키우고',
  '물을 구매하세요',
]);

const styles = StyleSheet.create({ lines: { textAlign: 'center' } });
