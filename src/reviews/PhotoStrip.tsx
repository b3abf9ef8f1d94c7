/*
 * Shows review photos as a row of square thumbnails that scrolls sideways, and opens a full-screen
 * viewer on a tap. The tapped index goes into the modal state and comes back as the viewer's first
 * photo. The viewer is mounted only while that state is open, so each opening starts afresh.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { RemotePicture } from '../platform/RemotePicture';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useModalState } from '../ui/modals/useModalState';
import { resize } from '../ui/pictures/resize';
import { UnloadableView } from '../ui/visibility/UnloadWhenBuried';
import { PhotoViewer } from './PhotoViewer';

interface Props {
  /**
   * The same photo may occur twice, because the index is part of each key.
   */
  photos: readonly string[];
  size: number;
  /** Padding that scrolls with the photos. */
  inset?: number;
}

export function PhotoStrip({ photos, size, inset = 0 }: Props) {
  const { modalState, handleOpenModal, handleCloseModal } = useModalState<number>();
  // The wrapper and the picture share this square. The picture is requested at twice the size, so
  // 160 asks for 320.
  const square = { width: size, height: size };
  return (
    <>
      <ScrollView
        contentContainerStyle={{ gap: 12, paddingHorizontal: inset }}
        horizontal
        showsHorizontalScrollIndicator={false}
      >
        {photos.map((photo, index) => (
          <Touchable
            key={`${photo}_${index}`}
            accessibilityLabel={`후기 사진 ${index + 1}`}
            activeOpacity={1}
            onPress={() => handleOpenModal(index)}
          >
            <UnloadableView style={square}>
              <RemotePicture uri={resize(photo, size * 2)} style={[styles.photo, square]} />
            </UnloadableView>
          </Touchable>
        ))}
      </ScrollView>
      {modalState.open && (
        <PhotoViewer onClose={handleCloseModal} photos={photos} start={modalState.meta} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  photo: {
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    borderColor: ColorPalette.line,
    backgroundColor: ColorPalette.ground,
  },
});
