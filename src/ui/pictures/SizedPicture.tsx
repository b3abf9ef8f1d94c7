import type { ComponentProps } from 'react';
import type { ImageStyle } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { resize } from './resize';

interface Props extends Omit<ComponentProps<typeof RemotePicture>, 'style'> {
  width: number;
  height: number;
  style?: ImageStyle;
}

export const SizedPicture = ({ uri, width, height, style, ...pictureProps }: Props) => (
  <RemotePicture
    {...pictureProps}
    style={{ width, height, ...style }}
    uri={resize(uri, Math.round(width * 2), Math.round(height * 2))}
  />
);
