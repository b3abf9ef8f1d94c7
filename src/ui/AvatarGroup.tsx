import { Children, type ReactNode } from 'react';
import { View } from 'react-native';
import { ColorPalette } from './ColorPalette';

interface Props {
  children: ReactNode;
  /** Of the white ring that sets a picture off from the next. */
  divideWidth?: number;
  /** How much each picture covers of the next. */
  spacing?: number;
  max?: number;
}

/** The first few pictures of a group, the first one on top. */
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
