/*
 * Shows the first wished products as a horizontal row with a title and a link to the whole wish
 * list. The body loads the wishes, limits their number and decides whether the section appears at
 * all, while the layout component adds the title, the card sizes and the divider. `inView` comes
 * from the parent and is passed to the row as `isViewable`. A changed `refetchCount` goes to
 * `useWishProducts` and makes it load again.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HorizontalProductRow } from '../catalog/HorizontalProductRow';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { Touchable } from '../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { useFirstProducts } from '../ui/lists/useFirstProducts';
import { useRetryOnFocus } from '../ui/lists/useRetryOnFocus';
import { ImageManager } from '../ui/pictures/ImageManager';
import { Divider } from '../ui/screens/Divider';
import { GrayText } from '../ui/text/GrayText';
import { Heading } from '../ui/text/Heading';
import { HorizontalTitleComponent } from './HorizontalTitleComponent';
import { WishListScreenWishedProductItem } from './WishListScreenWishedProductItem';
import { WishListScreenWishedProductItemSkeleton } from './WishListScreenWishedProductItemSkeleton';
import { useWishProducts, type WishProduct } from './WishProductsLoader';

/**
 * Equal to the page size in `useWishProducts`. The link in the title leads to the rest.
 */
const maxProducts = 10;
const isFrom = 'ItemOfUserWishList';

/**
 * An instantiation expression fixes the generic row to `WishProduct`, so `renderCard` receives a
 * typed product.
 */
type RowProps = ComponentProps<typeof HorizontalProductRow<WishProduct>>;

/**
 * Contains just the row props that the body chooses. The layout sets the sizes, the placeholder
 * and the type itself, after the spread, so a caller can't replace them.
 */
interface LayoutProps extends Pick<RowProps, 'isFrom' | 'isViewable' | 'products' | 'renderCard'> {
  appendTitleRight: ReactNode;
}

const WishListScreenWishedProductsSectionLayout = observer(
  function WishListScreenWishedProductsSectionLayout({ appendTitleRight, ...row }: LayoutProps) {
    const { width } = useZumivoWindowDimensions();
    return (
      <View>
        <View style={styles.title}>
          <Heading
            numberOfLines={1}
            style={styles.name}
            text={HorizontalTitleComponent('likedItems')}
          />
          {appendTitleRight}
        </View>
        <HorizontalProductRow
          {...row}
          cardWidth={128}
          height={236}
          placeholder={<WishListScreenWishedProductItemSkeleton />}
          type="wishProduct_horizontal"
        />
        <Divider width={width} />
      </View>
    );
  },
);

interface Props {
  inView: boolean;
  /** Change this number to load the wishes again after a failure. */
  refetchCount: number;
}

export const WishListScreenWishedProductsSectionBody = observer(
  function WishListScreenWishedProductsSectionBody({ inView, refetchCount }: Props) {
    const navigation = useAppNavigation();
    const wished = useWishProducts(refetchCount);
    const products = useFirstProducts(wished, maxProducts);
    useRetryOnFocus(wished);
    // Stores the source before navigating, so it's already set when `HeartScreen` renders. The
    // value is 'ItemOfUserVisitList' and not this section's own `isFrom`, and the screen's test
    // relies on that.
    const openAll = () => {
      ItemStore.setPreviousIsFromSettingBlockFlag(true);
      ItemStore.setPreviousIsFrom('ItemOfUserVisitList');
      navigation.navigate('HeartScreen');
    };
    // An empty array hides the whole section, including its title and divider. While `products` is
    // undefined, `undefined !== 0` is true, so the section stays visible and the row gets no
    // products yet, just the placeholder to show. Checking for a truthy length instead would hide
    // the section during loading.
    return (
      <>
        {products?.length !== 0 && (
          <WishListScreenWishedProductsSectionLayout
            appendTitleRight={
              <Touchable
                accessibilityLabel="찜한 상품 전체보기"
                onPress={openAll}
                style={styles.more}
              >
                <GrayText dark text="전체보기" />
                <ImageManager size={14} source="Next" />
              </Touchable>
            }
            isFrom={isFrom}
            isViewable={inView}
            products={products}
            renderCard={(product) => (
              <WishListScreenWishedProductItem isFrom={isFrom} productRef={product} />
            )}
          />
        )}
      </>
    );
  },
);

/**
 * `name` may shrink, so a long title is cut to its single line instead of pushing the link off the
 * screen. The minimum height of 44 keeps the small link easy to tap.
 */
const styles = StyleSheet.create({
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    paddingLeft: 16,
  },
  name: { flexShrink: 1 },
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 44,
    paddingHorizontal: 16,
  },
});
