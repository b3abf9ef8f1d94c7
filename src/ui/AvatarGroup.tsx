import { Children, type ReactNode } from 'react';
import { View } from 'react-native';
import { ColorPalette } from './ColorPalette';

interface Props {
  children: ReactNode;
  /** Width of the white ring around each image but the last. */
  divideWidth?: number;
  /** By how many points the images overlap. */
  spacing?: number;
  max?: number;
}

/** The first `max` profile images of a group. They overlap, with the first one on top. */
export function AvatarGroup({ children, divideWidth = 2, spacing = 12, max = 2 }: Props) {
  const pictures = Children.toArray(children).slice(0, max);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center' }}>
      {pictures.map((picture, index) => (
        <View
          key={index}
          style={{
            marginLeft: index ? -spacing : 0,
            zIndex: pictures.length - index,
            borderRadius: 1000,
            borderColor: ColorPalette.white,
            borderWidth: index < pictures.length - 1 ? divideWidth : 0,
          }}
        >
          {picture}
        </View>
      ))}
    </View>
  );
}
