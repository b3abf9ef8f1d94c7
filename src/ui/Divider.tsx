import { type ColorValue, View } from 'react-native';
import { ColorPalette } from './ColorPalette';

interface Props {
  backgroundColor?: ColorValue;
  height?: number;
  /** 0 by default, so that in a column, the divider is only an invisible gap. */
  width?: number;
}

export function Divider({ backgroundColor = ColorPalette.ground, height = 8, width = 0 }: Props) {
  return <View style={{ backgroundColor, height, width }} />;
}
