import { StyleSheet, View } from 'react-native';
import { HorizontalProductRow } from '../catalog/HorizontalProductRow';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { useFirstProducts } from '../ui/lists/useFirstProducts';
import { ImageManager } from '../ui/pictures/ImageManager';
import { Divider } from '../ui/screens/Divider';
import { TextAtom } from '../ui/text/TextAtom';
import { CategoryTopProductHorizontalScrollSectionItem } from './CategoryTopProductHorizontalScrollSectionItem';
import { CategoryTopProductHorizontalScrollSectionItemSkeleton } from './CategoryTopProductHorizontalScrollSectionItemSkeleton';
import { useCategoryTopProducts } from './CategoryTopProductsLoader';

interface Props {
  /** Set either `largeCategoryId` or `mediumCategoryId`. */
  params: { largeCategoryId?: number; mediumCategoryId?: number };
  categoryName?: string;
  isViewable: boolean;
}

const maxProducts = 10;

export function CategoryTopProductsHorizontalScrollSection({
  params,
  categoryName = '',
  isViewable,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  const isFrom = `Home_Best_Horizontal_${categoryName}`;
  const products = useFirstProducts(
    useCategoryTopProducts({ c1: params.largeCategoryId, c2: params.mediumCategoryId }),
    maxProducts,
  );
  return (
    <>
      {products?.length !== 0 && (
        <View>
          <View style={styles.title}>
            <ImageManager size={28} source="Trophy" />
            <TextAtom
              accessibilityRole="header"
              color={ColorPalette.black}
              fontSize={18}
              fontWeight="bold"
              text="실시간 베스트 상품"
            />
          </View>
          <HorizontalProductRow
            cardWidth={160}
            height={268}
            isFrom={isFrom}
            isViewable={isViewable}
            placeholder={<CategoryTopProductHorizontalScrollSectionItemSkeleton />}
            products={products}
            renderCard={(product, index) => (
              <CategoryTopProductHorizontalScrollSectionItem
                categoryName={categoryName}
                enteringComponent=""
                index={index}
                isFrom={isFrom}
                productRef={product}
              />
            )}
            type="categoryTopProduct_horizontal"
          />
          <Divider width={width} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingTop: 12,
    paddingBottom: 12,
    paddingHorizontal: 16,
  },
});
