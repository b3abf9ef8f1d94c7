import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

interface PackagedPictureProps {
  /** What `require` gives for the file, or its address. */
  source: number | string;
  style: StyleProp<ImageStyle>;
}

/** A picture that ships with the application, scaled to cover its box. */
export function PackagedPicture({ source, style }: PackagedPictureProps) {
  return <Image source={source} style={style} />;
}
