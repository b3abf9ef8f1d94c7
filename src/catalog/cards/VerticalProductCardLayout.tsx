/*
 * Stacks the parts of a product card in one pressable column, with a picture on top and the texts
 * below it. The caller passes every part as a finished node, so this code decides only on order
 * and spacing.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';

interface Props {
  onPress?: () => void;
  imageNode?: ReactNode;
  titleTopBadgeNode?: ReactNode;
  titleNode?: ReactNode;
  originalPriceNode?: ReactNode;
  salePriceNode?: ReactNode;
  /**
   * The wrappers of this node and of `bottomNode` exist only if the node does, so a card without
   * them has no stray margin. The price wrappers are always there and keep their margins even when
   * empty.
   */
  reviewNode?: ReactNode;
  bottomNode?: ReactNode;
  /** An element with an absolute position, such as a badge in a corner of the card. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /**
   * Applied after the default text style, so it can override the top margin of 8.
   */
  contentStyle?: StyleProp<ViewStyle>;
}

/** Image above, text below. */
export const VerticalProductCardLayout = ({
  onPress,
  imageNode,
  titleTopBadgeNode,
  titleNode,
  originalPriceNode,
  salePriceNode,
  reviewNode,
  bottomNode,
  children,
  style,
  contentStyle,
}: Props) => (
  <Touchable activeOpacity={1} onPress={onPress} style={style}>
    <View style={styles.picture}>{imageNode}</View>
    <View style={[styles.words, contentStyle]}>
      {titleTopBadgeNode}
      <View>{titleNode}</View>
      <View style={styles.apart}>{originalPriceNode}</View>
      <View style={styles.near}>{salePriceNode}</View>
      {reviewNode && <View style={styles.apart}>{reviewNode}</View>}
      {bottomNode && <View style={styles.apart}>{bottomNode}</View>}
    </View>
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 1 },
  words: { marginTop: 8 },
  apart: { marginTop: 6 },
  near: { marginTop: 2 },
});
