import { type ColorValue, View } from 'react-native';
import { ColorPalette } from '../ColorPalette';

interface Props {
  backgroundColor?: ColorValue;
  height?: number;
  /** By default 0, which makes the divider an invisible gap in a column. */
  width?: number;
}

export function Divider({ backgroundColor = ColorPalette.ground, height = 8, width = 0 }: Props) {
  return <View style={{ backgroundColor, height, width }} />;
}
