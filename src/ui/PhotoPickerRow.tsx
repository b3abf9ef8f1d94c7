import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { BlackText } from './BlackText';
import { ColorPalette } from './ColorPalette';
import { ImageManager } from './ImageManager';
import { resize } from './resize';
import { Touchable } from './Touchable';

interface Props {
  /** Where the photos lie: on the device, or at an address. */
  photos: readonly string[];
  onPress: () => void;
  /** The chosen photos are being read. */
  isPicking?: boolean;
  /** Stands beside the button and moves the photos below it. */
  children?: ReactNode;
}

/** The button of a form that adds photos, and those that it has. `usePhotoPicker` lets the user choose them. */
export function PhotoPickerRow({ photos, onPress, isPicking = false, children }: Props) {
  const button = (
    <Touchable
      accessibilityLabel="사진 업로드"
      accessibilityValue={{ text: `${photos.length}장` }}
      aria-busy={isPicking}
      onPress={onPress}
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
  const thumbnails = photos.map((photo, place) => (
    <Image
      accessibilityLabel={`올릴 사진 ${place + 1}`}
      accessible
      key={`${photo}_${place}`}
      source={resize(photo, 192)}
      style={styles.photo}
    />
  ));
  return (
    <View style={styles.block}>
      {children && (
        <View style={styles.beside}>
          {button}
          <View style={styles.hints}>{children}</View>
        </View>
      )}
      {(!children || photos.length > 0) && (
        <ScrollView
          contentContainerStyle={styles.row}
          horizontal
          showsHorizontalScrollIndicator={false}
        >
          {!children && button}
          {thumbnails}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12 },
  beside: { flexDirection: 'row', gap: 12 },
  hints: { flex: 1, justifyContent: 'center', gap: 4 },
  row: { gap: 8 },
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
