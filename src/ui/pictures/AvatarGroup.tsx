import { Children, type ReactNode } from 'react';
import { View } from 'react-native';
import { ColorPalette } from '../ColorPalette';

interface Props {
  children: ReactNode;
  /** Width of the white border between two images. */
  divideWidth?: number;
  /** Overlap of the images in points. */
  spacing?: number;
  max?: number;
}

/** Overlapping profile images. Shows only the first `max` images. */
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
