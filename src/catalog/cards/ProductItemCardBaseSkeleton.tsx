import { StyleSheet, View } from 'react-native';
import { Skeleton } from '../../ui/lists/Skeleton';
import { ProductItemCardBaseLayout } from './ProductItemCardBaseLayout';

export const ProductItemCardBaseSkeleton = () => (
  <ProductItemCardBaseLayout
    salePriceNode={
      <View style={styles.row}>
        <Skeleton height={20} marginRight={4} width={40} />
        <Skeleton height={20} width={76} />
      </View>
    }
    thumbnailNode={<Skeleton aspectRatio={1} borderRadius={12} width="100%" />}
    titleNode={
      <>
        <Skeleton height={16} marginVertical={1} width="100%" />
        <Skeleton height={16} marginVertical={1} width="80%" />
      </>
    }
  />
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
