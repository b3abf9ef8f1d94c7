import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { withCommas } from '../text/withCommas';
import { GrayText } from '../ui/text/GrayText';
import { Guage } from './Guage';
import { stockPerDeal } from './stockPerDeal';

interface Props extends ComponentProps<typeof Guage> {
  orders?: number;
  unit: keyof typeof maxShownOrders;
}

const maxShownOrders = { 명: 999, 개: 9999 };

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
  gauge: { flexShrink: 1, flexBasis: '60%' },
  count: { flexShrink: 0 },
});
