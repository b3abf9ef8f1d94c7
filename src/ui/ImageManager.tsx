import type { ImageStyle } from 'expo-image';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BundledPicture } from '../platform/BundledPicture';
import { findNamedResource } from './findNamedResource';
import { IMAGE_MANAGER_SOURCES } from './imageManagerSources';

export type PictureName = keyof typeof IMAGE_MANAGER_SOURCES;

interface ImageManagerProps {
  source?: PictureName;
  size?: number;
  style?: StyleProp<ImageStyle>;
  /** The words that stand in the picture, for users who cannot see them. */
  alt?: string;
}

/**
 * Draws a bundled picture by its name. An unknown name leaves an empty box, so the layout keeps its place. What the start
 * draws takes its pictures from `startPictures`, because the names of all of them weigh too much there.
 */
export function ImageManager({ source, size = 24, style, alt }: ImageManagerProps) {
  const box = { width: size, height: size };
  const picture = findNamedResource(IMAGE_MANAGER_SOURCES, source);
  return picture === undefined ? (
    <View style={[box, style as StyleProp<ViewStyle>]} />
  ) : (
    <BundledPicture alt={alt} key={source} source={picture} style={[box, style]} />
  );
}
