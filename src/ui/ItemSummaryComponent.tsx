import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PressedProduct } from '../navigation/ProductDetailScreenParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { alert } from '../platform/dialogs';
import { RemotePicture } from '../platform/RemotePicture';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { kakaoPayDiscount } from '../stores/order/kakaoPayPromotion';
import { won } from '../text/won';
import { Touchable } from './buttons/Touchable';
import { ColorPalette } from './ColorPalette';
import { OrderPriceDetailComponent, type PriceLine } from './OrderPriceDetailComponent';
import { ImageManager } from './pictures/ImageManager';
import { resize } from './pictures/resize';
import { BlackText } from './text/BlackText';
import { RedText } from './text/RedText';
import { TextAtom } from './text/TextAtom';

/** Amounts are in won. Lines without an amount are omitted. */
interface Bill {
  itemPrice?: number;
  shippingFee?: number;
  isCouponSelected?: boolean;
  discountPrice?: number;
  linkShareDiscountAmount?: number;
  totalPrice?: number;
}

interface Props extends Bill {
  // A tap opens the page of this product. `disabled` prevents that.
  itemId?: string;
  itemInfo?: PressedProduct;
  isFrom?: string;
  disabled?: boolean;

  imageUri?: string;
  imageSize?: number;
  mainText?: string;
  text1?: string;
  text2?: string;
  text3?: string;
  isPostalShipping?: boolean;
  /** A single price instead of the price details. */
  Price?: number;
  border?: boolean;
  kakaoPayDiscountAmount?: number;

  // The following props are only for checkout.
  index?: number;
  couponChoice?: ReactNode;
  KakaoSupportPriceOpenStatus?: boolean;
}

function toPriceLines(bill: Bill, kakaoPayAmount: number): PriceLine[] {
  const { itemPrice, shippingFee, discountPrice = 0, linkShareDiscountAmount = 0 } = bill;
  const line = (
    text: string,
    price: number | undefined | false,
    lineStyle: Partial<PriceLine> = {},
  ) => (typeof price === 'number' ? [{ text, price, ...lineStyle }] : []);
  const red = { red: true };
  return [
    ...line('총 상품 가격', itemPrice),
    ...line('배송비', shippingFee),
    ...line('쿠폰 할인 금액', bill.isCouponSelected && -discountPrice, red),
    ...line('첫 구매 5% 할인', linkShareDiscountAmount > 0 && -linkShareDiscountAmount, red),
    ...line('카카오페이 할인 적용', kakaoPayAmount > 0 && -kakaoPayAmount, red),
    ...line('상품 결제 금액', bill.totalPrice && bill.totalPrice - kakaoPayAmount, { black: true }),
  ];
}

function confirmDelete(index: number) {
  const { _id } = OrderStore.currentUserOrdersList[index]!;
  alert('상품을 장바구니에서 삭제하시겠습니까?', '', [
    { text: '취소', style: 'cancel' },
    {
      text: '삭제',
      onPress: () =>
        OrderStore.deleteUserOrderByIndex(
          OrderStore.currentUserOrdersList.findIndex((cartItem) => cartItem._id === _id),
        ),
    },
  ]);
}

export const ItemSummaryComponent = observer(
  ({
    itemId,
    itemInfo,
    isFrom,
    disabled = false,
    imageUri,
    imageSize = 64,
    mainText = '',
    text1,
    text2,
    text3,
    isPostalShipping = false,
    Price,
    border = true,
    index,
    couponChoice,
    KakaoSupportPriceOpenStatus = false,
    kakaoPayDiscountAmount = 0,
    ...bill
  }: Props) => {
    const navigation = useAppNavigation();
    const openProduct = () => {
      if (ItemStore.isLoadingItemScreen) return;
      ItemStore.setIsLoadingItemScreen(true);
      setTimeout(() => ItemStore.setIsLoadingItemScreen(false), 1000);
      const enteringComponent = 'ItemSummaryComponent';
      navigation.push('ProductDetailScreen', { itemId, itemInfo, enteringComponent, isFrom });
    };
    // In checkout, the first product shows the KakaoPay discount of the whole payment.
    const kakaoPayAmount =
      index === 0 ? kakaoPayDiscount(KakaoSupportPriceOpenStatus) : kakaoPayDiscountAmount;
    const lines = toPriceLines(bill, kakaoPayAmount);

    return (
      <View style={[styles.card, border && styles.border]}>
        <Touchable
          activeOpacity={0.8}
          onPress={disabled ? undefined : openProduct}
          style={styles.product}
        >
          <RemotePicture
            style={[styles.picture, { width: imageSize, height: imageSize }]}
            uri={resize(imageUri, 360)}
          />
          <View style={styles.texts}>
            <View style={styles.titleRow}>
              <BlackText
                fontSize={15}
                lineHeight={20}
                numberOfLines={2}
                style={styles.title}
                text={mainText}
              />
              {index !== undefined && OrderStore.currentUserOrdersList.length > 1 && (
                <Touchable
                  accessibilityLabel="장바구니에서 삭제"
                  hitSlop={10}
                  onPress={() => confirmDelete(index)}
                  style={styles.delete}
                >
                  <ImageManager size={12} source="DeleteWhite" />
                </Touchable>
              )}
              {isPostalShipping && (
                <View style={styles.badge}>
                  <RedText fontSize={12} fontWeight="bold" text="우편배송" />
                </View>
              )}
            </View>
            {text1 && (
              <View style={styles.ruled}>
                <TextAtom color={ColorPalette.gray60} lineHeight={20} text={text1} />
              </View>
            )}
            {[text2, text3].map(
              (text) =>
                text && (
                  <TextAtom color={ColorPalette.gray60} key={text} lineHeight={20} text={text} />
                ),
            )}
            {Price !== undefined && <BlackText fontWeight="bold" text={won(Price)} />}
          </View>
        </Touchable>
        {couponChoice}
        {lines.length > 0 && (
          <View>
            {lines.map((line) => (
              <OrderPriceDetailComponent key={line.text} {...line} />
            ))}
          </View>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  card: {
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 16,
    backgroundColor: ColorPalette.white,
  },
  border: { borderBottomWidth: 0.5, borderBottomColor: ColorPalette.line },
  product: { flexDirection: 'row', gap: 12 },
  picture: { borderRadius: 4 },
  texts: { flex: 1, gap: 4 },
  titleRow: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  title: { flex: 1 },
  delete: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: ColorPalette.border,
  },
  badge: {
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    backgroundColor: '#FFEBEB',
  },
  ruled: { marginTop: 2, paddingTop: 6, borderTopWidth: 0.5, borderTopColor: ColorPalette.line },
});
