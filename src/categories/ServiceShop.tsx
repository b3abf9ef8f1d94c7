/*
 * Lays out a complete shop screen: optional header, banner and search bar, then category tabs and
 * a product list. `useWeightedCategoryTabs` holds the selected category and its query key; the
 * tabs change the selection, and the list receives both values and calls `refresh` when pulled.
 * Scrolling feeds back into the screen by hiding the banner. Callers can replace the list
 * component and add tracking params or query variables.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentProps, type ComponentType, type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { CategorySelectTab } from '../catalog/CategorySelectTab';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { SizedPicture } from '../ui/pictures/SizedPicture';
import { SlideAnimation } from '../ui/pictures/SlideAnimation';
import { WhiteText } from '../ui/text/WhiteText';
import { CategoriesFallback } from './CategoriesFallback';
import { SearchButton } from './SearchButton';
import { useWeightedCategoryTabs } from './useWeightedCategoryTabs';

/**
 * List props that `ServiceShop` computes itself. They are omitted from `Props`, and `detailParams`
 * and `queryVariables` return there in a form that only adds to the computed values.
 */
type OwnListProp =
  | 'detailParams'
  | 'largeCategoryId'
  | 'mediumCategoryId'
  | 'queryKey'
  | 'queryVariables'
  | 'onRefresh';
/**
 * The contract for a custom `List`: it can rely on these props and no others of
 * `CatalogProductList`.
 */
type ListProps = Pick<
  ComponentProps<typeof CatalogProductList>,
  | OwnListProp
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

interface Props extends Omit<ListProps, OwnListProp> {
  List?: ComponentType<ListProps>;
  /** Determines the reward for purchases (see `entryPoint.ts`). */
  enteringComponent?: string;
  /**
   * Falls back to `enteringComponent` and then to `screenName`. Both must stay ahead of it in the
   * destructuring, as a default value can read only bindings to its left.
   */
  isFrom?: string;
  screenName: string;
  /** Without these params, the search bar is hidden. */
  searchParams?: SearchScreenParams;
  header?: ReactNode;
  /** Hidden while the list is scrolled down. */
  banner?: BannerProps;
  /** Shows a mission, a reward or the time left. */
  bar?: ReactNode;
  /**
   * If false, the tabs disappear and only `bar` remains above the list, with padding of its own.
   */
  hasCategories?: boolean;
  renderTab?: ComponentProps<typeof CategorySelectTab>['renderItem'];
  placeholderType?: string;
  /** "total" means all categories. */
  initialCategoryId?: string | number;
  detailParams?: Partial<ListProps['detailParams']>;
  queryVariables?: ListProps['queryVariables'];
  /** Rendered over the screen. */
  children?: ReactNode;
}

/** The shop of a game or a mini-service. Shows products by category, unless `hasCategories` is `false`. */
export const ServiceShop = observer(function ServiceShop({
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
  // The banner and the row of categories.
  rowsAbove = 2,
  onScroll,
  children,
  ...listProps
}: Props) {
  const navigation = useAppNavigation();
  const { tabs, selectedId, select, largeCategoryId, queryKey, refresh } =
    useWeightedCategoryTabs(initialCategoryId);
  const [isScrolled, setIsScrolled] = useState(false);
  // The default list may show the banner in every category, a custom one only for all categories
  // (-1). With a custom list and category 3 it stays hidden even at the top.
  const hasBanner = List === CatalogProductList || largeCategoryId === -1;
  // Memoized because the list may use the object as a dependency. This helps only if the caller's
  // `detailParams` is stable too, since a new object there rebuilds the result on each render. Its
  // entries come last and override the computed ones.
  const detailParams = useMemo(
    () => ({ isFrom, enteringComponent, initialComponent: enteringComponent, ...moreParams }),
    [isFrom, enteringComponent, moreParams],
  );
  // The same element serves both cases below: shown directly once `ItemStore` has categories, and
  // handed to `CategoriesFallback` until then. `listProps` is spread first, so the props computed
  // here win.
  const list = (
    <List
      {...listProps}
      detailParams={detailParams}
      largeCategoryId={largeCategoryId}
      mediumCategoryId={-1}
      onRefresh={refresh}
      onScroll={(event) => {
        // Hides the banner above an offset of 20, so 20 still shows it and 21 doesn't. The
        // caller's handler was taken out of `listProps` and has to be called explicitly.
        setIsScrolled(event.nativeEvent.contentOffset.y > 20);
        onScroll?.(event);
      }}
      queryKey={queryKey}
      queryVariables={{ isFrom, enteringComponent, initialComponent: '', ...queryVariables }}
      rowsAbove={rowsAbove}
    />
  );
  // The banner is mounted only if it has a picture; after that, scrolling and category changes
  // merely toggle `isVisible`. This component is an observer, so it renders again when the
  // category tree arrives.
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

/**
 * Used for banners without a `ratio`: a window 359 wide gives a height of 91.
 */
const defaultBannerRatio = 91 / 359;

interface BannerProps {
  uri?: string;
  source?: PictureName;
  /** Height divided by width. */
  ratio?: number;
  isSponsored?: boolean;
}

/**
 * A bundled `source` takes precedence if a `uri` is given as well.
 */
function Banner({ uri, source, ratio = defaultBannerRatio, isSponsored }: BannerProps) {
  const { width } = useZumivoWindowDimensions();
  // The height follows the window width, so the banner keeps its proportions after a rotation or
  // resize.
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
    // Keeps the white text readable on light images.
    backgroundColor: 'rgba(60, 64, 72, 0.8)',
  },
});
