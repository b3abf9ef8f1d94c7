/*
 * Shows everything about one order: the item and its amounts, a cancellation reason, the address
 * or pickup place, and the payment method. The screen looks the order up by the id from the route,
 * first in the store's lists and then in the copy that the previous screen passed along. The
 * details are handed to the related product list as its header, so the last block of `OrderInfo`
 * is the title for the products below. `OrderInfo` and the small display components only format
 * the order that they are given.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../../navigation/useRouteParams';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { getAmountToPay } from '../../stores/order/getAmountToPay';
import { optionText } from '../../stores/order/optionText';
import { deliveryInstructionsOf } from '../../text/deliveryInstructionsOf';
import { formatPhoneNumber } from '../../text/formatPhoneNumber';
import { ColorPalette } from '../../ui/ColorPalette';
import { ItemSummaryComponent } from '../../ui/ItemSummaryComponent';
import { ListStateView } from '../../ui/lists/ListStateView';
import { listStatePropsOf } from '../../ui/lists/PagedList';
import { useOwnOrders } from '../../ui/lists/useOwnOrders';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { Heading } from '../../ui/text/Heading';
import { TextAtom } from '../../ui/text/TextAtom';
import { RelatedProductList } from '../RelatedProductList';
import { CancelStatusBar } from './CancelStatusBar';
import { formatPaymentCard } from './formatPaymentCard';
import { DateStatusText } from './orderText';

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Heading fontSize={16} text={title} />
    {children}
  </View>
);

const Line = ({ text }: { text?: string }) => (
  <TextAtom color={ColorPalette.gray60} lineHeight={21} text={text} />
);

/**
 * Lists the recipient, the address and the delivery instructions. The instruction texts are also
 * the React keys, so they need to differ from each other.
 */
function DisplayAddress({ addressInfo }: Pick<Order, 'addressInfo'>) {
  // An address without a receiving method counts as not filled in. The section title drawn by the
  // caller then stands alone.
  if (!addressInfo?.receivingMethod) return null;
  const { recipient, recipientPhoneNumber, postcode, postcodeAddress, detailAddress } = addressInfo;
  return (
    <>
      <Line text={`${recipient}  ${formatPhoneNumber(recipientPhoneNumber)}`} />
      <Line text={`(${postcode}) ${postcodeAddress}`} />
      <Line text={detailAddress} />
      {deliveryInstructionsOf(addressInfo).map((text) => (
        <Line key={text} text={text} />
      ))}
    </>
  );
}

/**
 * Payment types that are displayed as a card payment. A type that is neither here nor a KakaoPay
 * one shows no payment lines.
 */
const cardPayments = ['nice-pay', 'payple', 'toss-pay'];

/**
 * `Required` makes the caller check that the order has payment data before rendering this.
 */
function DisplayPayment({ paymentInfo }: Required<Pick<Order, 'paymentInfo'>>) {
  const { paymentMethodType } = paymentInfo;
  // Matches part of the name, so variants such as `kakao-pay-money` count as well.
  const isKakaoPay = paymentMethodType.includes('kakao-pay');
  if (!isKakaoPay && !cardPayments.includes(paymentMethodType)) return null;
  // KakaoPay orders have no card line. The empty string is falsy, so the line below is skipped for
  // them, as it is for a card that formats to nothing.
  const card = isKakaoPay ? '' : formatPaymentCard(paymentInfo);
  return (
    <>
      <Line text={`결제 방법 : ${isKakaoPay ? '카카오페이' : '신용/체크카드'}`} />
      {card && <Line text={card} />}
    </>
  );
}

const relatedListLabel = 'MyInfo_OrderDetail_Recommend';

export const OrderDetailScreen = observer(function OrderDetailScreen() {
  const { orderId, item } = useRouteParams('OrderDetailScreen');
  const isShown = ({ _id }: Order) => _id === orderId;
  const ownOrders = useOwnOrders(isShown);
  // The store's lists come before the route's `item`, because that copy was taken when the user
  // navigated here and doesn't follow later updates by itself. It still lets the screen show an
  // order that none of the lists contain.
  const order =
    ownOrders.items?.[0] ??
    [...OrderStore.loadedUserArrivedOrdersList, ...OrderStore.loadedUserOrdersCancelList].find(
      isShown,
    ) ??
    item;
  // Without an order there are two cases. As long as the user's orders haven't reached the `end`
  // state, the loading state is shown, and only after that does the screen say that the order
  // can't be found.
  return (
    <View style={styles.screen}>
      <BasicHeader border title="주문 상세" />
      {order ? (
        <RelatedProductList
          header={<OrderInfo order={order} />}
          isFrom={relatedListLabel}
          itemId={order.itemInfo.itemId}
          // Remounts the list for each order, so that the list starts at the top.
          key={order._id}
          source="orderDetailScreen"
          type={relatedListLabel}
        />
      ) : ownOrders.state !== 'end' ? (
        <ListStateView {...listStatePropsOf(ownOrders)} />
      ) : (
        <ScreenMessage text="주문/배송에서 다시 찾아주세요." title="주문을 찾을 수 없어요" />
      )}
    </View>
  );
});

/**
 * A withdrawn cancellation can leave `cancelInfo` on the order, so the status decides whether a
 * reason is shown.
 */
const statusesWithReason = ['canceled-pre-shipping', 'refunded'];

function OrderInfo({ order }: { order: Order }) {
  const { status, itemInfo, selectedCouponInfo, cancelInfo, paymentInfo, shippingFee = 0 } = order;
  const { finalDiscountAmount = 0 } = selectedCouponInfo ?? {};
  // The coupon discount is added back to the item price only if a coupon is really attached. With
  // a total of 17,000 and a discount of 1,000, the item price is 18,000; without a coupon id it
  // stays 17,000.
  const isCouponSelected = Boolean(selectedCouponInfo?._id);
  // Falsy for other statuses and for a missing reason, and either one hides the whole section,
  // including the detail.
  const reason = statusesWithReason.includes(status ?? '') && cancelInfo?.cancelReason;
  // The detail can be stored under either of two field names. `||` also moves on to the second one
  // when the first is an empty string.
  const detail = cancelInfo?.cancelDetailReason || cancelInfo?.cancelDetailedReason;
  // `DateStatusText` is called as a plain function here, and its result is passed on as a prop.
  // The one English reason, `Changed my mind`, is replaced by Korean text, while other reasons are
  // shown as stored. Mart items are picked up, so they show the seller's place in the position of
  // the delivery address.
  return (
    <View style={styles.content}>
      <View style={styles.white}>
        <View style={styles.head}>
          <Heading fontSize={16} text="주문 상품" />
        </View>
        <ItemSummaryComponent
          border={false}
          discountPrice={finalDiscountAmount}
          imageUri={itemInfo.itemImageUri}
          isCouponSelected={isCouponSelected}
          isFrom="OrderDetailScreen"
          itemId={itemInfo.itemId}
          itemInfo={itemInfo}
          itemPrice={(order.totalPrice ?? 0) + (isCouponSelected ? finalDiscountAmount : 0)}
          kakaoPayDiscountAmount={order.externalPaymentInfo?.discount}
          linkShareDiscountAmount={order.initialLinkShareDiscountAmount}
          mainText={itemInfo.itemTitle}
          shippingFee={shippingFee}
          text1={DateStatusText(order)}
          text2={optionText(order)}
          text3={`주문 수량 : ${order.quantity ?? 1}개`}
          totalPrice={getAmountToPay([order])}
        />
        <CancelStatusBar isDetailScreen order={order} />
      </View>
      {reason && (
        <Section title="취소 사유">
          <Line text={reason === 'Changed my mind' ? '단순 변심' : reason} />
          {detail && <Line text={`└ ${detail}`} />}
        </Section>
      )}
      {itemInfo.isMartItem ? (
        <Section title="픽업 지점">
          <Line text={itemInfo.sellerInfo?.sellerDisplayName ?? '주미보 픽업 마트'} />
          <Line text={itemInfo.sellerInfo?.address ?? undefined} />
        </Section>
      ) : (
        <Section title="배송지">
          <DisplayAddress addressInfo={order.addressInfo} />
        </Section>
      )}
      {paymentInfo && (
        <Section title="결제수단">
          <DisplayPayment paymentInfo={paymentInfo} />
        </Section>
      )}
      <View style={styles.related}>
        <Heading fontSize={16} text="사람들이 같이 구매한 상품" />
      </View>
    </View>
  );
}

/**
 * The grey ground of `content` shows through its gaps, which separates the white sections without
 * any borders.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { gap: 12, backgroundColor: ColorPalette.ground },
  related: { padding: 16, backgroundColor: ColorPalette.white },
  white: { backgroundColor: ColorPalette.white },
  head: { paddingTop: 16, paddingHorizontal: 16 },
  section: { gap: 6, padding: 16, backgroundColor: ColorPalette.white },
});
