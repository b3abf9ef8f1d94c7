/*
 * Draws a cross with round ends in a 72-unit view box, so the stroke scales with `size`: 4.8 units
 * become 2 at size 30.
 */
import Svg, { Path } from 'react-native-svg';
import { ColorPalette } from '../ui/ColorPalette';

export const SearchClearIcon = ({ size }: { size: number }) => (
  <Svg height={size} viewBox="0 0 72 72" width={size}>
    <Path
      d="M16 16L56 56M56 16L16 56"
      stroke={ColorPalette.lightSlate}
      strokeLinecap="round"
      strokeWidth={4.8}
    />
  </Svg>
);
