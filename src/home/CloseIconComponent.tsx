import Svg, { Path } from 'react-native-svg';
import { ColorPalette } from '../ui/ColorPalette';

interface Props {
  width?: number;
  height?: number;
  fill?: string;
}

export const CloseIconComponent = ({
  width = 38,
  height = 38,
  fill = ColorPalette.white,
}: Props) => (
  <Svg height={height} viewBox="0 0 38 38" width={width}>
    <Path
      d="M12.3 12.3 25.7 25.7M25.7 12.3 12.3 25.7"
      stroke={fill}
      strokeLinecap="round"
      strokeWidth={3.2}
    />
  </Svg>
);
