import { type ColorValue, View } from 'react-native';
import { ColorPalette } from './ColorPalette';

interface Props {
  backgroundColor?: ColorValue;
  height?: number;
  /** Zero, so that a divider in a column is a gap whose color does not show. */
  width?: number;
}

export function Divider({ backgroundColor = ColorPalette.ground, height = 8, width = 0 }: Props) {
  return <View style={{ backgroundColor, height, width }} />;
}
