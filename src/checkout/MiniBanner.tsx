/*
 * Shows a full-width picture on a coloured strip, 52 high in total: 36 plus a padding of 8 above
 * and below.
 */
import { StyleSheet, View } from 'react-native';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';

interface Props {
  imageSource: PictureName;
  /**
   * Visible around the picture; black if omitted.
   */
  backgroundColor?: string;
  alt?: string;
}

export const MiniBanner = ({ imageSource, backgroundColor = 'black', alt }: Props) => (
  <View style={[styles.strip, { backgroundColor }]}>
    <ImageManager alt={alt} source={imageSource} style={styles.picture} />
  </View>
);

const styles = StyleSheet.create({
  strip: { paddingVertical: 8 },
  picture: { width: '100%', height: 36 },
});
