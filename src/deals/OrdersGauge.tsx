import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { withCommas } from '../text/withCommas';
import { GrayText } from '../ui/GrayText';
import { Guage } from './Guage';
import { stockPerDeal } from './stockPerDeal';

interface Props extends ComponentProps<typeof Guage> {
  /** Number of orders. Missing in some lists, where the gauge is hidden. */
  orders?: number;
  /** `명` counts people, `개` counts pieces. */
  unit: keyof typeof maxShownOrders;
}

/** Larger numbers are shown as "999+" or "9999+". */
const maxShownOrders = { 명: 999, 개: 9999 };

/** A gauge that shows how much of a deal is sold, with the number of orders beside it. */
export const OrdersGauge = ({ orders, unit, ...gauge }: Props) =>
  orders !== undefined && (
    <View style={styles.row}>
      <View style={styles.gauge}>
        <Guage max={stockPerDeal} value={orders} {...gauge} />
      </View>
      <GrayText
        dark
        fontSize={12}
        fontWeight="bold"
        style={styles.count}
        text={`${orders > maxShownOrders[unit] ? `${maxShownOrders[unit]}+` : withCommas(orders)}${unit} 구매중`}
      />
    </View>
  );

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  // Shrinks if the number next to the gauge is long.
  gauge: { flexShrink: 1, flexBasis: '60%' },
  count: { flexShrink: 0 },
});
