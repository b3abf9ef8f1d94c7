import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { StoredPicture } from '../platform/StoredPicture';
import { GreetingStore } from '../stores/GreetingStore';
import { CenterCard } from '../ui/CenterCard';
import { ImageManager } from '../ui/ImageManager';
import { resize } from '../ui/resize';
import { Touchable } from '../ui/Touchable';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { type FirstImpression, noteFirstImpression } from './firstImpression';

interface Props {
  modalConfig: FirstImpression;
  setShowModal: (isShown: boolean) => void;
}

const usualShare = 0.8;

/** The picture of the day. */
export function FirstImpressionModal({ modalConfig, setShowModal }: Props) {
  const navigation = useAppNavigation();
  const window = useZumivoWindowDimensions();
  const wasFollowed = useRef(false);
  const { imgUri, widthPercentage, heightPercentage } = modalConfig.imgConfig ?? {};
  const { action, screen, prop } = modalConfig.onPressConfig ?? {};
  const width = window.width * (widthPercentage || usualShare);
  const height = window.width * (heightPercentage || usualShare);
  return (
    <CenterCard
      dim={0.8}
      name="오늘의 소식"
      onClose={() => {
        noteFirstImpression(modalConfig, wasFollowed.current ? 'pressImage' : 'close');
        setShowModal(false);
      }}
      style={styles.frame}
      visible
      width={width}
    >
      {(close) => (
        <>
          <Touchable accessibilityLabel="닫기" onPress={() => close()} style={styles.close}>
            <ImageManager size={21} source="DeleteSmall" />
          </Touchable>
          <Touchable
            accessibilityLabel="자세히 보기"
            onPress={
              action === 'navigate' && screen
                ? () => {
                    wasFollowed.current = true;
                    GreetingStore.begin();
                    close(() => navigation.navigate(screen, prop));
                  }
                : undefined
            }
          >
            <StoredPicture
              style={{ width, height }}
              uri={resize(imgUri, Math.round(width * 2), Math.round(height * 2))}
            />
          </Touchable>
        </>
      )}
    </CenterCard>
  );
}

const styles = StyleSheet.create({
  // The close icon stands above the picture, on the dimmed screen.
  frame: { borderRadius: 0, backgroundColor: 'transparent' },
  close: {
    alignSelf: 'flex-end',
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
