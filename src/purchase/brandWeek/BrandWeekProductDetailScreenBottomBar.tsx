import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { useReqLogEvent } from '../../analytics/useReqLogEvent';
import { FormerPrice } from '../../catalog/price/FormerPrice';
import { AppConfig } from '../../config/AppConfig';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { emptyCartTotal } from '../../net/CartBackendApis';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';
import { ProductDetailScreenBottomBarBase } from '../bars/ProductDetailScreenBottomBarBase';
import { WideBarButton } from '../bars/WideBarButton';
import { useGetSelectedOptionPrice } from '../entry/useGetSelectedOptionPrice';
import { usePurchase } from '../entry/usePurchase';
import { showMissingOptions } from '../entry/useSetSelectedOption';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { BrandWeekProductDetailScreenBottomBar_Product$key } from './__generated__/BrandWeekProductDetailScreenBottomBar_Product.graphql';
import { AddToCartSuccessBottomSheet } from './AddToCartSuccessBottomSheet';
import { BRAND_WEEK_PROMO_CART_PATH } from './brandWeekEntry';
import {
  formatCartCount,
  hasCartGrown,
  pollCartCount,
  useAddCartItem,
  useBrandWeekCart,
} from './useBrandWeekCart';

/** The bottom bar for products of the brand week. The brand week has its own cart. */
export const BrandWeekProductDetailScreenBottomBar = observer(
  function BrandWeekProductDetailScreenBottomBar({
    productRef,
    ...sectionProps
  }: PurchaseSectionProps<BrandWeekProductDetailScreenBottomBar_Product$key>) {
    const product = useFragment(
      graphql`
        fragment BrandWeekProductDetailScreenBottomBar_Product on Product
        @argumentDefinitions(
          dealType: { type: "String" }
          isCPMItem: { type: "Boolean" }
          useFallback: { type: "Boolean" }
        ) {
          _id
          mainImageUris
          ...usePurchase_Product
            @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        }
      `,
      productRef,
    );
    const navigation = useAppNavigation();
    const logEvent = useReqLogEvent();
    const log = (eventName: string) =>
      logEvent({
        type: 'cart',
        serviceName: 'zumivo',
        payload: { placement: 'productDetail', eventName },
      });
    const { buy, isBuying } = usePurchase({ ...sectionProps, productRef: product });
    const { selectedOptionIndividualPrice, selectedOptionTeamPrice } = useGetSelectedOptionPrice();
    const { count, cartState, isFetching, refetch } = useBrandWeekCart();
    const { mutateAsync: addCartItem } = useAddCartItem();
    const [isAdding, runOnce] = useOneAtATime();
    const [isAdded, setIsAdded] = useState(false);
    /** The option that may be in the cart, although the app couldn't confirm it. */
    const unconfirmedOption = useRef<object>(undefined);
    useFocusEffect(
      useCallback(() => {
        // The user may have seen the cart, so another tap adds another piece.
        unconfirmedOption.current = undefined;
        refetch();
      }, [refetch]),
    );

    const addToCart = async () => {
      const [entry] = OrderStore.currentUserOrdersList;
      const option = entry?.selectedOption;
      if (!option) return showMissingOptions();
      // The displayed cart may be outdated until the request has finished.
      const previousCart = isFetching ? emptyCartTotal : cartState;
      let isInCart = unconfirmedOption.current === option && (await hasCartGrown(previousCart));
      if (!isInCart) {
        const { success, error } = await addCartItem({
          ...entry,
          totalPrice: selectedOptionTeamPrice,
          quantity: 1,
          isTeamDeal: true,
        });
        isInCart = success !== false || (error ? await hasCartGrown(previousCart) : false);
      }
      unconfirmedOption.current = isInCart === undefined ? option : undefined;
      if (isInCart === undefined) return showOutcomeUnknown('상품이 장바구니에 담겼는지');
      if (!isInCart) return alert('장바구니 담기 오류가 발생했습니다. 잠시 후 다시 시도해주세요.');
      setIsAdded(true);
      log('clickAddToCart');
      pollCartCount();
    };

    return (
      <ProductDetailScreenBottomBarBase>
        <View style={styles.rows}>
          <View style={styles.prices}>
            <BlackText style={styles.label} text="팀구매할인가" />
            {selectedOptionTeamPrice !== undefined && (
              <>
                <FormerPrice
                  color={ColorPalette.gray60}
                  formerPrice={selectedOptionIndividualPrice ?? 0}
                  price={selectedOptionTeamPrice}
                />
                <TextAtom
                  color={ColorPalette.priceRed}
                  fontSize={18}
                  fontWeight="bold"
                  text={won(selectedOptionTeamPrice)}
                />
              </>
            )}
          </View>
          <View style={styles.buttons}>
            <Touchable
              accessibilityLabel={`장바구니 ${formatCartCount(count)}`}
              onPress={() => {
                log('clickCart');
                navigation.navigate('WebviewScreen', {
                  url: AppConfig.shopUrl + BRAND_WEEK_PROMO_CART_PATH,
                });
              }}
              style={styles.cart}
            >
              <ImageManager size={28} source="Cart" />
              <View style={styles.badge}>
                <WhiteText fontSize={10} fontWeight="bold" text={formatCartCount(count)} />
              </View>
            </Touchable>
            <View style={styles.button}>
              <WideBarButton
                {...buttonProps}
                backgroundColor={ColorPalette.blush}
                color={ColorPalette.priceRed}
                isLoading={isAdding}
                onPress={() => runOnce(addToCart)}
                text="장바구니 담기"
              />
            </View>
            <View style={styles.button}>
              <WideBarButton
                {...buttonProps}
                backgroundColor={ColorPalette.priceRed}
                isLoading={isBuying}
                onPress={() => {
                  log('clickBuyNow');
                  buy('brandWeek');
                }}
                text="바로 구매"
              />
            </View>
          </View>
        </View>
        <AddToCartSuccessBottomSheet
          isVisible={isAdded}
          onClose={() => setIsAdded(false)}
          productId={product._id}
          productImage={product.mainImageUris[0]}
        />
      </ProductDetailScreenBottomBarBase>
    );
  },
);

const buttonProps = { borderRadius: 8, fontSize: 18 };

const styles = StyleSheet.create({
  rows: { gap: 10 },
  prices: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flex: 1 },
  buttons: { flexDirection: 'row', gap: 8 },
  cart: { width: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 10,
    backgroundColor: ColorPalette.priceRed,
  },
  button: { flex: 1 },
});
