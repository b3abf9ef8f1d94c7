/*
 * Lays out the checkout page: address, ordered items, payment method, consent and the bar that
 * places the order. Cart, coupons and payment method live in MobX stores, so the page is an
 * observer and the sections share their state through the stores. `useCheckoutDefaults` fills in
 * the selections on mount, and the user's later choices replace them. The first cart item decides
 * the page-wide parts, such as the kind of address section and the seller's consent.
 * `BottomPlaceOrderBar` controls the loading state through `setIsLoading`, and the overlay then
 * depends on whether `OrderStore` reports a payment in progress.
 */
import { useQuery } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { onlyTexts } from '../net/onlyRecords';
import { OrderStore } from '../stores/OrderStore';
import { isInKakaoPayPromotion } from '../stores/order/kakaoPayPromotion';
import { UserStore } from '../stores/UserStore';
import { isSameId } from '../text/isSameId';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ListHeader } from '../ui/lists/ListHeader';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { Divider } from '../ui/screens/Divider';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { BlackText } from '../ui/text/BlackText';
import { AddPayment } from './AddPayment';
import { AddressSection, GroupAddressSection } from './AddressSection';
import { BottomPlaceOrderBar } from './BottomPlaceOrderBar';
import { ConsentSection } from './ConsentSection';
import { gatewayOf } from './cardChoice';
import { KakaoPayInfo } from './KakaoPayInfo';
import { GrovioPhoneNumberCheckMent, ViralItemInfo } from './notices';
import { OrderItemRow } from './OrderItemRow';
import { PaymentOverlay } from './payment/PaymentOverlay';
import { useIsKakaoPayDiscountOpen } from './payment/useIsKakaoPayDiscountOpen';
import { usePreselectedCoupon } from './usePreselectedCoupon';

/**
 * Must be called from an observer component. The read of `cardsInfo` is then tracked, so a change
 * to the cards renders the page again and updates `hasCard`.
 */
function useCheckoutDefaults() {
  usePreselectedCoupon();
  // Runs once per mount, so returning to a checkout that is still mounted keeps the user's
  // selections. React runs effects in order of declaration, so this one comes before the effect
  // below reads the card.
  useEffect(() => {
    UserStore.reselectSavedAddress();
    UserStore.reselectSavedCard();
  }, []);

  // Reduced to a boolean so that the effect below runs again only when the first card appears or
  // the last one goes. Going from one card to two keeps it `true` and leaves the chosen method
  // alone.
  const hasCard = Boolean(UserStore.userInfo.cardsInfo?.length);
  // biome-ignore lint/correctness/useExhaustiveDependencies: later changes must not override the user's choice
  useEffect(() => {
    const { cardsInfo, defaultPaymentMethod, representativeCardInfo } = UserStore.userInfo;
    const defaultMethod = defaultPaymentMethod?.paymentMethodType;
    // Without a default method, the method already in the store stays.
    if (!defaultMethod) return;
    // The representative card wins over the first in the list. With no cards at all, `gatewayOf`
    // receives `undefined`.
    const card = representativeCardInfo ?? cardsInfo?.[0];
    OrderStore.setPaymentMethodType(
      defaultMethod === 'kakao-pay' ? defaultMethod : gatewayOf(card),
    );
  }, [hasCard]);
}

/** Checkout for signed-in users. */
export const Checkout = observer(() => {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  const [isLoading, setIsLoading] = useState(false);
  useCheckoutDefaults();

  const { data: viralItemIds } = useQuery({
    queryKey: ['viralItemIds'],
    // React Query doesn't accept `undefined` as a result, so a response without a usable list
    // becomes an empty one, and no item counts as viral.
    queryFn: async () => onlyTexts((await BackendApis.getViralItemIds())?.data) ?? [],
  });
  // Read once here and passed down, so the rows, the payment section and the bar agree within a
  // render.
  const KakaoSupportPriceOpenStatus = useIsKakaoPayDiscountOpen();

  const cart = OrderStore.currentUserOrdersList;
  // `undefined` for an empty cart. The page then shows the ordinary address section and the empty
  // text, and leaves out the consent.
  const first = cart[0]?.itemInfo;
  // A coupon without an item id in its condition fits every product. With one such coupon, one for
  // item A and one for item B, item A gets the first two. Other conditions aren't checked here.
  const getCoupons = (itemId: string) =>
    UserStore.couponsInfo.filter(
      ({ condition }) => !condition?.itemId || isSameId(condition.itemId, itemId),
    );

  return (
    <View style={styles.screen} testID="checkout">
      {/* Hides the page from screen readers while loading, because the overlay only blocks touches. */}
      <View aria-hidden={isLoading} style={styles.screen}>
        <BasicHeader border title="주문/결제" />
        <ScrollView overScrollMode="never" style={styles.screen}>
          <GrovioPhoneNumberCheckMent />
          {first?.characteristicItem?.isGroupPurchaseItem ? (
            <GroupAddressSection address={first.teamDealInfo?.addressInfo} />
          ) : (
            <AddressSection />
          )}
          <Divider width={width} />
          <ListHeader border={false} larger more={false} title="주문 상품" />
          {cart.map((item, index) => (
            <OrderItemRow
              couponsInfo={getCoupons(item.itemInfo.itemId)}
              index={index}
              item={item}
              KakaoSupportPriceOpenStatus={KakaoSupportPriceOpenStatus}
              key={`order_${item.itemInfo.itemId}${index}`}
            />
          ))}
          {!first && (
            <BlackText
              color={ColorPalette.gray60}
              style={styles.empty}
              text="주문할 상품이 없어요."
            />
          )}
          {first && viralItemIds?.includes(first.itemId) && <ViralItemInfo />}
          <Divider width={width} />
          <ListHeader
            border={false}
            larger
            moreText="결제수단 관리"
            moreTextRed
            onPress={() => navigation.navigate('Payment')}
            title="결제방법"
          />
          <AddPayment KakaoSupportPriceOpenStatus={KakaoSupportPriceOpenStatus} />
          {first?.characteristicItem?.dealType === 'familyDeal' && isInKakaoPayPromotion() && (
            <KakaoPayInfo />
          )}
          <Divider width={width} />
          {first?.sellerId && <ConsentSection sellerId={first.sellerId} />}
          <View style={styles.end} />
        </ScrollView>
        <BottomPlaceOrderBar
          KakaoSupportPriceOpenStatus={KakaoSupportPriceOpenStatus}
          setIsLoading={setIsLoading}
        />
      </View>
      {isLoading && (OrderStore.isPaymentInProgress ? <PaymentOverlay /> : <FullPageLoading />)}
    </View>
  );
});

/**
 * The root, the content wrapper and the scroll view share `screen`. Each needs `flex: 1`, so that
 * the scroll view gets the height left by the header and the bottom bar.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  empty: { paddingHorizontal: 16, paddingBottom: 24 },
  end: { height: 32 },
});
