import { Image } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';
import { getSizeIndependentPictureKey } from './getSizeIndependentPictureKey';
import { toHttps } from './toHttps';
import { usePictureRetry } from './usePictureRetry';

interface Props {
  /** Where the picture is fetched from. */
  uri?: string | null;
  style?: StyleProp<ImageStyle>;
  /** How the picture fills its place. */
  fit?: 'cover' | 'contain';
  /** The words that stand in the picture, for users who cannot see them. */
  alt?: string;
}

/** A picture from the network. A sign stands for one that is missing or cannot be loaded, until it comes. */
export function RemotePicture({ uri, style, fit = 'cover', alt }: Props) {
  const { hasFailed, onError } = usePictureRetry(uri);
  const isMissing = !uri || hasFailed;
  return (
    <Image
      accessibilityLabel={alt}
      // A picture that is scrolled back into sight need not be read and decoded again.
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
