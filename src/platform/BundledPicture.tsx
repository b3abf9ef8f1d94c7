import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

interface BundledPictureProps {
  /** The result of `require`, or a URL. */
  source: number | string;
  style: StyleProp<ImageStyle>;
  alt?: string;
}

export const BundledPicture = ({ source, style, alt }: BundledPictureProps) => (
  <Image accessibilityLabel={alt} source={source} style={style} />
);
