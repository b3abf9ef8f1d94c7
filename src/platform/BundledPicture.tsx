import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

interface BundledPictureProps {
  /** The number that `require` returns for the file, or the file's URL. */
  source: number | string;
  style: StyleProp<ImageStyle>;
  /** The text in the picture, for screen readers. */
  alt?: string;
}

/** Shows a picture that ships with the app, scaled to cover its box. */
export const BundledPicture = ({ source, style, alt }: BundledPictureProps) => (
  <Image accessibilityLabel={alt} source={source} style={style} />
);
