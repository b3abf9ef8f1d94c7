import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { CloseButton } from '../ui/buttons/CloseButton';
import { Touchable } from '../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { SizedPicture } from '../ui/pictures/SizedPicture';
import { useFittedPictureSize } from '../ui/pictures/useFittedPictureSize';
import { type FirstImpressionConfig, recordFirstImpressionAction } from './firstImpression';

interface Props {
  modalConfig: FirstImpressionConfig;
  visible: boolean;
  setShowModal: (isShown: boolean) => void;
}

const defaultSizeRatio = 0.8;
/** Height of the close button, the system bars and the margin together. */
const reservedHeight = 140;

/** Modal with the image of the day. */
export function FirstImpressionModal({ modalConfig, visible, setShowModal }: Props) {
  const navigation = useAppNavigation();
  const window = useZumivoWindowDimensions();
  const wasFollowed = useRef(false);
  const { imgUri, widthPercentage, heightPercentage } = modalConfig.imgConfig ?? {};
  const { action, screen, prop } = modalConfig.onPressConfig ?? {};
  const size = useFittedPictureSize(
    window.width * (widthPercentage || defaultSizeRatio),
    window.width * (heightPercentage || defaultSizeRatio),
    window.height - reservedHeight,
  );
  return (
    <CenteredModal
      backdropOpacity={0.8}
      isTransparent
      name="오늘의 소식"
      onClose={() => {
        recordFirstImpressionAction(modalConfig, wasFollowed.current ? 'pressImage' : 'close');
        wasFollowed.current = false;
        setShowModal(false);
      }}
      visible={visible}
      width={size.width}
    >
      {(close) => (
        <>
          <CloseButton onPress={() => close()} size={21} style={styles.close} />
          <Touchable
            accessibilityLabel="자세히 보기"
            onPress={
              action === 'navigate' && screen
                ? () => {
                    wasFollowed.current = true;
                    AutoPopupStore.markInteraction();
                    close(() => navigation.navigate(screen, prop));
                  }
                : undefined
            }
          >
            <SizedPicture {...size} uri={imgUri} />
          </Touchable>
        </>
      )}
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  close: { alignSelf: 'flex-end' },
});
