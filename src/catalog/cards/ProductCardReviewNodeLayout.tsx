import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BundledPicture } from '../../platform/BundledPicture';
import { startPictures } from '../../ui/pictures/startPictures';

interface Props {
  reviewScoreNode?: ReactNode;
  reviewCountNode?: ReactNode;
}

export const ProductCardReviewNodeLayout = ({ reviewScoreNode, reviewCountNode }: Props) => (
  <View style={styles.row}>
    <BundledPicture source={startPictures.StarFullVer2} style={styles.star} />
    {reviewScoreNode}
    {reviewCountNode}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 3, minHeight: 15 },
  star: { width: 14, height: 14 },
});
