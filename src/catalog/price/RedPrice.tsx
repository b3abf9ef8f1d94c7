import { Text } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { RedText } from '../../ui/RedText';

interface Props {
  /** Won. */
  price: number;
  fontSize: number;
  /** Of the word behind the figure. */
  unitSize?: number;
}

/** What a product costs, with the figure larger than its unit. */
export const RedPrice = ({ price, fontSize, unitSize = fontSize - 2 }: Props) => (
  <Text allowFontScaling={false}>
    <RedText fontSize={fontSize} fontWeight="bold" text={withCommas(Math.floor(price))} />
    <RedText fontSize={unitSize} fontWeight="bold" text="원" />
  </Text>
);
