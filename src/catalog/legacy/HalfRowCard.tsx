import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';

type Props = ComponentProps<typeof Touchable> & {
  /** Even indexes are in the left column. */
  index: number;
};

export const HalfRowCard = ({ index, ...touchableProps }: Props) => (
  <View style={[styles.half, index % 2 ? styles.right : styles.left]}>
    <Touchable {...touchableProps} testID="product-card" />
  </View>
);

const styles = StyleSheet.create({
  half: { width: '50%', paddingBottom: 24 },
  left: { paddingLeft: 16, paddingRight: 5 },
  right: { paddingLeft: 5, paddingRight: 16 },
});
