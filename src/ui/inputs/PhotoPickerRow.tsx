import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { PickedImage } from '../../net/records/PickedImage';
import { CloseButton } from '../buttons/CloseButton';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { ImageManager } from '../pictures/ImageManager';
import { resize } from '../pictures/resize';
import { BlackText } from '../text/BlackText';

interface Props {
  /** Selected photos that aren't uploaded yet. */
  photos: readonly PickedImage[];
  /** URLs of photos that were uploaded before. */
  storedPhotos?: readonly string[];
  pickPhotos: () => void;
  removePhoto: (photo: PickedImage) => void;
  isPicking?: boolean;
  /** Shown next to the upload button. */
  children?: ReactNode;
}

/** The photos of a form, with a button to add more. Use it with `usePhotoPicker`. */
export function PhotoPickerRow({
  photos,
  storedPhotos = [],
  pickPhotos,
  removePhoto,
  isPicking = false,
  children,
}: Props) {
  const count = photos.length + storedPhotos.length;
  const button = (
    <Touchable
      accessibilityLabel="사진 업로드"
      accessibilityValue={{ text: `${count}장` }}
      aria-busy={isPicking}
      onPress={pickPhotos}
      style={styles.button}
    >
      {isPicking ? (
        <ActivityIndicator color={ColorPalette.red} />
      ) : (
        <ImageManager size={28} source="Camera" />
      )}
      <BlackText fontSize={12} text="사진 업로드" />
    </Touchable>
  );
  const thumbnail = (uri: string, index: number) => (
    <Image
      accessibilityLabel={`올릴 사진 ${index + 1}`}
      accessible
      key={`${uri}_${index}`}
      source={resize(uri, 192)}
      style={styles.photo}
    />
  );
  return (
    <View style={styles.block}>
      {children && (
        <View style={styles.beside}>
          {button}
          <View style={styles.hints}>{children}</View>
        </View>
      )}
      {(!children || count > 0) && (
        <ScrollView
          contentContainerStyle={styles.row}
          horizontal
          showsHorizontalScrollIndicator={false}
        >
          {!children && button}
          {photos.map((photo, index) => (
            <View key={photo.sourceUri} style={styles.removable}>
              {thumbnail(photo.sourceUri, index)}
              <CloseButton
                accessibilityLabel={`올릴 사진 ${index + 1} 빼기`}
                onPress={() => removePhoto(photo)}
                size={24}
                source="DailyCheckInClose"
                style={styles.cross}
              />
            </View>
          ))}
          {storedPhotos.map((uri, index) => thumbnail(uri, photos.length + index))}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12 },
  beside: { flexDirection: 'row', gap: 12 },
  hints: { flex: 1, justifyContent: 'center', gap: 4 },
  // Without this padding, the delete button of the last photo would stick out of the scrollable area.
  row: { alignItems: 'flex-end', gap: 8, paddingRight: 8 },
  removable: { marginRight: -8, paddingTop: 8, paddingRight: 8 },
  cross: {
    position: 'absolute',
    top: 0,
    right: 0,
    alignItems: 'flex-end',
    justifyContent: 'flex-start',
  },
  button: {
    width: 96,
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
  photo: { width: 96, height: 96, borderRadius: 8, backgroundColor: ColorPalette.ground },
});
