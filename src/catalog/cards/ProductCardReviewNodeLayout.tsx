import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageManager } from '../../ui/ImageManager';

interface Props {
  reviewScoreNode?: ReactNode;
  reviewCountNode?: ReactNode;
}

/** A star, the score and the number of reviews, or what stands for them while they load. */
export const ProductCardReviewNodeLayout = ({ reviewScoreNode, reviewCountNode }: Props) => (
  <View style={styles.row}>
    <ImageManager size={14} source="StarFullVer2" />
    {reviewScoreNode}
    {reviewCountNode}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 3, minHeight: 15 },
});
