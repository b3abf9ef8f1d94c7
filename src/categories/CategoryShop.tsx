import { observer } from 'mobx-react-lite';
import { type ComponentProps, type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { CategorySelectTab } from '../catalog/CategorySelectTab';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ColorPalette } from '../ui/ColorPalette';
import { SearchButton } from './SearchButton';
import { useWeightedCategoryTabs } from './useWeightedCategoryTabs';

type ListProps = ComponentProps<typeof CatalogProductList>;

interface Props
  extends Omit<
    ListProps,
    'largeCategoryId' | 'mediumCategoryId' | 'queryKey' | 'detailParams' | 'queryVariables'
  > {
  /** Its rewards are credited from this text, which travels with every product that is opened here. */
  enteringComponent?: string;
  /** The label where there is no such text. */
  screenName: string;
  /** Of the search; without them the shop has none. */
  searchParams?: SearchScreenParams;
  /** Stands above the search: the title, a banner. */
  header?: ReactNode;
  /** Lies over the screen. */
  children?: ReactNode;
}

/** The whole catalogue by categories, for buyers whom a game or a service has sent. */
export const CategoryShop = observer(function CategoryShop({
  enteringComponent,
  screenName,
  searchParams,
  header,
  children,
  ...listProps
}: Props) {
  const navigation = useAppNavigation();
  const { tabs, selectedId, select, largeCategoryId, queryKey, refresh } =
    useWeightedCategoryTabs();
  const isFrom = enteringComponent ?? screenName;
  const detailParams = useMemo(
    () => ({ isFrom, enteringComponent, initialComponent: enteringComponent }),
    [isFrom, enteringComponent],
  );
  return (
    <View style={styles.screen}>
      {header}
      {searchParams && (
        <SearchButton
          hideCartButton
          isCategoryGatheredScreen
          onPress={() => navigation.navigate('SearchScreen', searchParams)}
        />
      )}
      <CategorySelectTab
        categoryTree={tabs}
        selectedCategoryId={selectedId}
        setSelectedCategoryId={select}
      />
      <CatalogProductList
        {...listProps}
        detailParams={detailParams}
        largeCategoryId={largeCategoryId}
        mediumCategoryId={-1}
        onRefresh={refresh}
        queryKey={queryKey}
        queryVariables={{ isFrom, enteringComponent, initialComponent: '' }}
      />
      {children}
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
