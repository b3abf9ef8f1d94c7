import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

interface BundledPictureProps {
  /** The number that `require` returns for the file, or the file's URL. */
  source: number | string;
  style: StyleProp<ImageStyle>;
  /** Text in the image, for screen readers. */
  alt?: string;
}

/** Shows an image that is part of the app. */
export const BundledPicture = ({ source, style, alt }: BundledPictureProps) => (
  <Image accessibilityLabel={alt} source={source} style={style} />
);
