/*
 * Lays out the shipping section as a row, with a fixed label on the left and the children in the
 * remaining width.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GrayText } from '../../ui/text/GrayText';

export const ProductDetailScreenHeroSectionShippingInfoLayout = ({
  children,
}: {
  children: ReactNode;
}) => (
  <View style={styles.row}>
    <GrayText dark fontSize={16} lineHeight={22} text="배송" />
    <View style={styles.content}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  content: { flex: 1 },
});
