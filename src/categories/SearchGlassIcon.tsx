import Svg, { Circle, Path } from 'react-native-svg';

interface Props {
  width: number;
  height: number;
}

export const SearchGlassIcon = ({ width, height }: Props) => (
  <Svg
    fill="none"
    height={height}
    stroke="#71737C"
    strokeLinecap="round"
    strokeWidth={4.8}
    viewBox="0 0 72 72"
    width={width}
  >
    <Circle cx={32} cy={32} r={20} />
    <Path d="M46.5 46.5L61 61" />
  </Svg>
);
