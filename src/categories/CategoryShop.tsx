import { observer } from 'mobx-react-lite';
import { type ComponentProps, type ComponentType, type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { CategorySelectTab } from '../catalog/CategorySelectTab';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager, type PictureName } from '../ui/ImageManager';
import { SizedPicture } from '../ui/SizedPicture';
import { SlideAnimation } from '../ui/SlideAnimation';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { WhiteText } from '../ui/WhiteText';
import { CategoriesFallback } from './CategoriesFallback';
import { SearchButton } from './SearchButton';
import { useWeightedCategoryTabs } from './useWeightedCategoryTabs';

/** What the shop itself tells its list. */
type Category =
  | 'detailParams'
  | 'largeCategoryId'
  | 'mediumCategoryId'
  | 'queryKey'
  | 'queryVariables'
  | 'onRefresh';
type ListProps = Pick<
  ComponentProps<typeof CatalogProductList>,
  | Category
  | 'headerSections'
  | 'onPressProductItem'
  | 'onScroll'
  | 'onScrollBeginDrag'
  | 'onScrollEndDrag'
  | 'purchaseRewarded'
  | 'ref'
  | 'rowsAbove'
  | 'scrollEventThrottle'
>;

interface Props extends Omit<ListProps, Category> {
  /** Another list of the same products. Its single categories begin below the banner, which is out of sight there. */
  List?: ComponentType<ListProps>;
  /** Its rewards are credited from this text, which travels with every product that is opened here. */
  enteringComponent?: string;
  /** The label of the list, if it is not the same text. */
  isFrom?: string;
  /** The label where there is neither. */
  screenName: string;
  /** Of the search; without them the shop has none. */
  searchParams?: SearchScreenParams;
  /** The title bar. */
  header?: ReactNode;
  /** The address of a picture, or the name of a packaged one. It makes room for whoever scrolls. */
  banner?: BannerProps;
  /** Says above the categories what browsing or buying earns. */
  bar?: ReactNode;
  /** Without them the shop shows what it recommends. */
  hasCategories?: boolean;
  /** Draws a category in the shop's own way. */
  renderTab?: ComponentProps<typeof CategorySelectTab>['renderItem'];
  placeholderType?: string;
  /** "total" stands for all. */
  initialCategoryId?: string | number;
  /** Travels on to the product page. */
  detailParams?: Partial<ListProps['detailParams']>;
  /** With what the products are asked for, if it is not the same. */
  queryVariables?: ListProps['queryVariables'];
  /** Lies over the screen. */
  children?: ReactNode;
}

/** The whole catalog by categories, for buyers whom a game or a service has sent. */
export const CategoryShop = observer(function CategoryShop({
  List = CatalogProductList,
  enteringComponent,
  screenName,
  isFrom = enteringComponent ?? screenName,
  searchParams,
  header,
  banner,
  bar,
  hasCategories = true,
  renderTab,
  placeholderType,
  initialCategoryId,
  detailParams: moreParams,
  queryVariables,
  // The banner, and the categories with what stands around them.
  rowsAbove = 2,
  onScroll,
  children,
  ...listProps
}: Props) {
  const navigation = useAppNavigation();
  const { tabs, selectedId, select, largeCategoryId, queryKey, refresh } =
    useWeightedCategoryTabs(initialCategoryId);
  const [isScrolled, setIsScrolled] = useState(false);
  const hasBanner = List === CatalogProductList || largeCategoryId === -1;
  const detailParams = useMemo(
    () => ({ isFrom, enteringComponent, initialComponent: enteringComponent, ...moreParams }),
    [isFrom, enteringComponent, moreParams],
  );
  const list = (
    <List
      {...listProps}
      detailParams={detailParams}
      largeCategoryId={largeCategoryId}
      mediumCategoryId={-1}
      onRefresh={refresh}
      onScroll={(event) => {
        setIsScrolled(event.nativeEvent.contentOffset.y > 20);
        onScroll?.(event);
      }}
      queryKey={queryKey}
      queryVariables={{ isFrom, enteringComponent, initialComponent: '', ...queryVariables }}
      rowsAbove={rowsAbove}
    />
  );
  return (
    <View style={styles.screen}>
      {header}
      {(banner?.uri || banner?.source) && (
        <SlideAnimation isVisible={hasBanner && !isScrolled}>
          <Banner {...banner} />
        </SlideAnimation>
      )}
      {searchParams && (
        <SearchButton
          isCategoryGatheredScreen
          onPress={() => navigation.navigate('SearchScreen', searchParams)}
          placeholderType={placeholderType}
        />
      )}
      {hasCategories ? (
        <>
          {bar}
          <CategorySelectTab
            categoryTree={tabs}
            renderItem={renderTab}
            selectedCategoryId={selectedId}
            setSelectedCategoryId={select}
          />
        </>
      ) : (
        <View style={styles.loneBar}>{bar}</View>
      )}
      {ItemStore.categoryTree.length ? list : <CategoriesFallback placeholder={list} />}
      {children}
    </View>
  );
});

const defaultBannerRatio = 91 / 359;

interface BannerProps {
  uri?: string;
  source?: PictureName;
  /** Height by width. */
  ratio?: number;
  isSponsored?: boolean;
}

function Banner({ uri, source, ratio = defaultBannerRatio, isSponsored }: BannerProps) {
  const { width } = useZumivoWindowDimensions();
  const size = { width, height: width * ratio };
  return (
    <View style={styles.banner}>
      {source ? (
        <ImageManager source={source} style={size} />
      ) : (
        <SizedPicture {...size} uri={uri} />
      )}
      {isSponsored && (
        <View style={styles.tag}>
          <WhiteText fontSize={11} text="sponsored" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  loneBar: { paddingVertical: 8 },
  banner: { backgroundColor: ColorPalette.black },
  tag: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    // Light words have to be read on a light picture, too.
    backgroundColor: 'rgba(60, 64, 72, 0.8)',
  },
});
