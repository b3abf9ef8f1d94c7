import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';

interface Props {
  onPress?: () => void;
  imageNode?: ReactNode;
  titleNode?: ReactNode;
  priceNode?: ReactNode;
}

export const ProductDetailSellerSectionProductListItemLayout = ({
  onPress,
  imageNode,
  titleNode,
  priceNode,
}: Props) => (
  <Touchable activeOpacity={1} onPress={onPress} style={styles.tile}>
    <View style={styles.picture}>{imageNode}</View>
    {titleNode}
    {priceNode}
  </Touchable>
);

const styles = StyleSheet.create({
  tile: { width: 88, gap: 4 },
  picture: {
    width: 88,
    height: 88,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: ColorPalette.ground,
  },
});
