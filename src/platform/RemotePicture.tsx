import { Image } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';
import { getSizeIndependentPictureKey } from './getSizeIndependentPictureKey';
import { toHttps } from './toHttps';
import { usePictureRetry } from './usePictureRetry';

interface Props {
  uri?: string | null;
  style?: StyleProp<ImageStyle>;
  fit?: 'cover' | 'contain';
  alt?: string;
}

/** Shows a placeholder if the image is missing or fails to load. */
export function RemotePicture({ uri, style, fit = 'cover', alt }: Props) {
  const { hasFailed, onError } = usePictureRetry(uri);
  const isMissing = !uri || hasFailed;
  return (
    <Image
      accessibilityLabel={alt}
      // The memory cache makes images appear at once when the user scrolls back.
      cachePolicy="memory-disk"
      contentFit={isMissing ? 'contain' : fit}
      onError={onError}
      recyclingKey={uri && getSizeIndependentPictureKey(uri)}
      source={isMissing ? require('../../assets/images/Icons/MissingPicture.png') : toHttps(uri)}
      style={[isMissing && { backgroundColor: '#F0F2F5' }, style as object]}
      transition={120}
    />
  );
}
