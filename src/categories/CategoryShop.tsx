import { observer } from 'mobx-react-lite';
import { type ComponentProps, type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { CategorySelectTab } from '../catalog/CategorySelectTab';
import type { SectionRow } from '../catalog/catalogRows';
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
  /** Of the search. Without them the shop has neither a search nor categories. */
  searchParams?: SearchScreenParams;
  /** Stands above the search: the title, a banner. */
  header?: ReactNode;
  /** Scrolls away above the search, which then stays at the top. */
  banner?: ReactNode;
  /** Stands between the search and the categories. */
  bar?: ReactNode;
  /** Lies over the screen. */
  children?: ReactNode;
}

/** The whole catalogue by categories, for buyers whom a game or a service has sent. */
export const CategoryShop = observer(function CategoryShop({
  enteringComponent,
  screenName,
  searchParams,
  header,
  banner,
  bar,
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
  const controls = (
    <View style={styles.controls}>
      {searchParams && (
        <SearchButton
          hideCartButton
          isCategoryGatheredScreen
          onPress={() => navigation.navigate('SearchScreen', searchParams)}
        />
      )}
      {bar}
      {searchParams && (
        <CategorySelectTab
          categoryTree={tabs}
          selectedCategoryId={selectedId}
          setSelectedCategoryId={select}
        />
      )}
    </View>
  );
  const sections: SectionRow[] | undefined = banner
    ? [
        { type: 'SECTION', key: 'banner', render: () => banner },
        { type: 'SECTION', key: 'controls', render: () => controls },
      ]
    : undefined;
  return (
    <View style={styles.screen}>
      {header}
      {!sections && controls}
      <CatalogProductList
        {...listProps}
        detailParams={detailParams}
        headerSections={sections}
        largeCategoryId={largeCategoryId}
        mediumCategoryId={-1}
        onRefresh={refresh}
        queryKey={queryKey}
        queryVariables={{ isFrom, enteringComponent, initialComponent: '' }}
        stickyHeaderIndices={sections && stickyRows}
      />
      {children}
    </View>
  );
});

/** The controls below the banner. */
const stickyRows = [1];

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  controls: { backgroundColor: ColorPalette.white },
});
