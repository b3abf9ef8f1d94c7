import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';

interface Props {
  imageNode?: ReactNode;
  titleNode?: ReactNode;
  priceNode?: ReactNode;
  reviewNode?: ReactNode;
  orderQuantityNode?: ReactNode;
  onPress?: () => void;
}

/** Image on the left, text on the right. */
export const HorizontalProductCardLayout = ({
  imageNode,
  titleNode,
  priceNode,
  reviewNode,
  orderQuantityNode,
  onPress,
}: Props) => (
  <Touchable activeOpacity={1} onPress={onPress} style={styles.card}>
    <View style={styles.picture}>{imageNode}</View>
    <View style={styles.words}>
      <View>{titleNode}</View>
      <View>{priceNode}</View>
      <View>{reviewNode}</View>
      {orderQuantityNode && <View>{orderQuantityNode}</View>}
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    backgroundColor: ColorPalette.white,
  },
  picture: { width: 128 },
  words: { flex: 1, gap: 4 },
});
