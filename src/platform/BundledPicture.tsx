import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

interface BundledPictureProps {
  /** What `require` gives for the file, or its address. */
  source: number | string;
  style: StyleProp<ImageStyle>;
  /** The words that stand in the picture, for users who cannot see them. */
  alt?: string;
}

/** A picture that ships with the application, scaled to cover its box. */
export const BundledPicture = ({ source, style, alt }: BundledPictureProps) => (
  <Image accessibilityLabel={alt} source={source} style={style} />
);
