import Svg, { Defs, LinearGradient, Stop, Text } from 'react-native-svg';

interface Props {
  text: string;
  from: string;
  to: string;
}

/** A tab's name as a picture, in colours that run from one end to the other. */
export const TabLettering = ({ text, from, to }: Props) => (
  <Svg height={16} viewBox="0 0 62 16" width={62}>
    <Defs>
      <LinearGradient id={text} x1="0" x2="1" y1="0" y2="0">
        <Stop offset="0" stopColor={from} />
        <Stop offset="1" stopColor={to} />
      </LinearGradient>
    </Defs>
    <Text
      fill={`url(#${text})`}
      fontSize={15.5}
      fontWeight="800"
      letterSpacing={-0.4}
      textAnchor="middle"
      x={31}
      y={13.5}
    >
      {text}
    </Text>
  </Svg>
);
