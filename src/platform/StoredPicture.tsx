import { Image } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';

interface Props {
  /** Where the picture is fetched from. Without one the place stays empty. */
  uri?: string | null;
  style?: StyleProp<ImageStyle>;
  /** How the picture fills its place. */
  fit?: 'cover' | 'contain';
}

/** A picture from the network. One that cannot be loaded leaves its place empty. */
export const StoredPicture = ({ uri, style, fit = 'cover' }: Props) => (
  <Image
    contentFit={fit}
    recyclingKey={uri}
    source={uri}
    style={style as object}
    transition={120}
  />
);
