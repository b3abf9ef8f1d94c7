/*
 * Shows a titled, horizontally scrolling preview of one theme, with two ways to open the full
 * list: a link in the header and a button at the end of the row. `useThemeProducts` supplies the
 * products, the titles and the load state. If there is nothing to preview, because the theme is
 * empty or failed to load, the button replaces the row, so the full list stays reachable.
 */
import { StyleSheet, View } from 'react-native';
import { HorizontalProductRow } from '../catalog/HorizontalProductRow';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { TextAtom } from '../ui/text/TextAtom';
import { RoundVerticalProductItem } from './RoundVerticalProductItem';
import { RoundVerticalproductItemSkeleton } from './RoundVerticalproductItemSkeleton';
import { useThemeProducts } from './ThemeProductsLoader';

interface Props {
  categoryName?: string;
  isViewable: boolean;
}

/**
 * Used both to load the preview and as the `screenName` param of the full list, so the two show
 * the same theme.
 */
const theme = 'groceryTopReviewItems';
/**
 * A constant outside the component, so a failed load passes the same array on each render.
 */
const noProducts: never[] = [];

/** A row of the best-reviewed groceries. */
export function WarrantyHorizontalList({ categoryName = '', isViewable }: Props) {
  const navigation = useAppNavigation();
  const { items, state, meta } = useThemeProducts(theme, null);
  // With the category name "Food" this is `Home_Best_Horizontal_Food`. Without a name it ends in
  // the underscore.
  const isFrom = `Home_Best_Horizontal_${categoryName}`;
  // There are three results: the loaded items, an empty array after a failure without items, or
  // undefined while loading. Items win over the failed state, so products that have already loaded
  // stay visible if a later request fails.
  const products = items ?? (state === 'failed' ? noProducts : undefined);
  // False while `products` is undefined, so the row with its placeholders shows during loading
  // instead of the lone button.
  const isEmpty = products?.length === 0;

  // Stores the origin before navigating, so that it is already set when the opened screen renders
  // for the first time.
  const openAll = () => {
    ItemStore.setPreviousIsFromSettingBlockFlag(true);
    ItemStore.setPreviousIsFrom(isFrom);
    navigation.navigate('CertainItemScreen', { screenName: theme });
  };

  // Has two layouts: a tall card with a large plus sign as the row's footer, or a low, wide bar if
  // it stands alone.
  const moreButton = (
    <Touchable onPress={openAll} style={isEmpty ? styles.onlyMore : styles.more}>
      <TextAtom color={ColorPalette.gray60} fontSize={isEmpty ? 20 : 36} text="+" />
      <TextAtom color={ColorPalette.gray60} fontSize={14} text="상품 더 보기" />
    </Touchable>
  );
  return (
    <View>
      <View style={styles.header}>
        <View style={styles.headline}>
          <TextAtom
            accessibilityRole="header"
            color={ColorPalette.black}
            fontSize={20}
            fontWeight="bold"
            numberOfLines={1}
            style={styles.title}
            text={meta?.title1 ?? '주미보가 100% 보장'}
          />
          <ImageManager size={28} source="Trophy" />
          <Touchable hitSlop={12} onPress={openAll} style={styles.all}>
            <TextAtom color={ColorPalette.gray60} fontSize={15} text={'전체 보기 \u00a0 〉'} />
          </Touchable>
        </View>
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={15}
          text={meta?.title2 ?? '최근 1주간 가장 호평받은 상품 엄선'}
        />
      </View>
      {isEmpty ? (
        moreButton
      ) : (
        <HorizontalProductRow
          cardWidth={160}
          footer={moreButton}
          height={264}
          isFrom={isFrom}
          isViewable={isViewable}
          placeholder={<RoundVerticalproductItemSkeleton />}
          products={products}
          renderCard={(product) => (
            <RoundVerticalProductItem
              enteringComponent={isFrom}
              isFrom={isFrom}
              productRef={product}
            />
          )}
          type="themeProduct_horizontal"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 4, paddingHorizontal: 16, paddingBottom: 14 },
  headline: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { flexShrink: 1, letterSpacing: -0.5 },
  all: { marginLeft: 'auto' },
  // If the row is empty, the button fills the screen's width.
  onlyMore: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 48,
    marginHorizontal: 16,
    borderRadius: 8,
    backgroundColor: ColorPalette.gray10,
  },
  more: { width: 120, height: 240, alignItems: 'center', justifyContent: 'center', gap: 8 },
});
