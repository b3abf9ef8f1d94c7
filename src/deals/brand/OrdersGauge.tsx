import { type DimensionValue, StyleSheet, View } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { GrayText } from '../../ui/GrayText';
import { Guage } from './Guage';

interface Props {
  orders: number;
  /** So many fill the gauge. */
  whole: number;
  /** More are told as "999+". */
  most: number;
  /** What is counted: buyers or pieces. */
  unit: string;
  widest: DimensionValue;
  bold?: boolean;
}

/** How much of a deal is sold, and beside it how many are buying. */
export const OrdersGauge = ({ orders, whole, most, unit, widest, bold }: Props) => (
  <View style={styles.row}>
    <View style={[styles.gauge, { maxWidth: widest }]}>
      <Guage max={whole} value={orders} />
    </View>
    <GrayText
      dark
      fontSize={12}
      fontWeight={bold ? 'bold' : undefined}
      style={styles.orders}
      text={`${orders > most ? `${most}+` : withCommas(orders)}${unit} 구매중`}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  gauge: { flex: 1 },
  orders: { flexShrink: 0 },
});
