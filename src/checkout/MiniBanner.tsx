import { StyleSheet, View } from 'react-native';
import { ImageManager, type PictureName } from '../ui/ImageManager';

interface Props {
  /** The name of a bundled picture. */
  imageSource: PictureName;
  backgroundColor?: string;
  /** The words that stand in the picture. */
  alt?: string;
}

/** A narrow strip across the screen. */
export const MiniBanner = ({ imageSource, backgroundColor = 'black', alt }: Props) => (
  <View style={[styles.strip, { backgroundColor }]}>
    <ImageManager alt={alt} source={imageSource} style={styles.picture} />
  </View>
);

const styles = StyleSheet.create({
  strip: { paddingVertical: 8 },
  picture: { width: '100%', height: 36 },
});
