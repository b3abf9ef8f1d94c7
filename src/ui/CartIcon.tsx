import Svg, { Path, type SvgProps } from 'react-native-svg';

const basket =
  'M.875.875H2.74c.53 0 .98.28 1.08.7l.62 3.085h15.1c.56 0 .97.52.85 1.07l-1.84 8.37c-.09.4-.45.69-.86.69H5.4' +
  'c-.41 0-.77-.29-.86-.71L2.12 2.625H.875a.875.875 0 0 1 0-1.75ZM4.79 6.41l1.32 6.63h10.88l1.46-6.63H4.79Z';
const wheel = (x: number) =>
  `M${x - 1.805} 18.525a1.805 1.805 0 1 0 3.61 0a1.805 1.805 0 1 0-3.61 0Z`;

export function CartIcon(props: SvgProps) {
  return (
    <Svg height={21} viewBox="0 0 21 21" width={21} {...props}>
      <Path d={basket + wheel(6.417) + wheel(16.663)} fill="#30333D" fillRule="evenodd" />
    </Svg>
  );
}
