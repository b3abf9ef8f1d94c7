/*
 * Shows the result of a cart purchase: the delivery address, the bill, the purchased products and
 * two buttons for what to do next. The amounts are computed from the orders on each render,
 * without any state of its own. Small helpers add up a value over the orders, and local layout
 * components give the address, the bill and the product list the same look.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormerPrice } from '../../catalog/price/FormerPrice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { RemotePicture } from '../../platform/RemotePicture';
import { getAmountPaid } from '../../stores/order/getAmountToPay';
import { optionText } from '../../stores/order/optionText';
import { formatPhoneNumber } from '../../text/formatPhoneNumber';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { resize } from '../../ui/pictures/resize';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { Divider } from '../../ui/screens/Divider';
import { ScreenScrollView } from '../../ui/screens/ScreenScrollView';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { RedText } from '../../ui/text/RedText';
import { TextAtom } from '../../ui/text/TextAtom';
import { EndOrderButton } from './EndOrderButton';
import { openOrders } from './openOrders';

/**
 * Values that are undefined or null count as 0, so one order without a shipping fee doesn't turn
 * the whole sum into NaN. An empty list gives 0.
 */
const sumOf = (orders: readonly Order[], getValue: (order: Order) => number | undefined) =>
  orders.reduce((sum, order) => sum + (getValue(order) ?? 0), 0);

/**
 * The price without any team or deal discount, for the whole quantity: 2 pieces at 12,000 give
 * 24,000. A missing quantity counts as one piece and a missing option as a price of 0.
 */
const individualPrice = ({ selectedOption, quantity = 1 }: Order) =>
  (selectedOption?.individualPurchasePrice ?? 0) * quantity;

export function CartEndOrderScreen({ orders }: { orders: readonly Order[] }) {
  const navigation = useAppNavigation();
  // The address is read from the first order and shown once for the whole purchase. Without an
  // order or an address the fields are undefined, and the address row then falls back to a text
  // that says there is no delivery information.
  const { recipient, recipientPhoneNumber, postcodeAddress, detailAddress } =
    orders[0]?.addressInfo ?? {};
  // Sums the prices before discounts. It is the basis from which the discount row is derived, so
  // it must not contain any reduced prices.
  const productTotal = sumOf(orders, individualPrice);
  // A sum of 0 is shown as free shipping in the bill, not as an amount.
  const shipping = sumOf(orders, ({ shippingFee }) => shippingFee);
  // The discount isn't stored anywhere. The bill derives it as product total plus shipping minus
  // this amount, for example 33,000 + 3,000 - 30,000 = 6,000. This way the rows always add up to
  // the amount paid, but a change to one of the three values also shifts the discount.
  const paidAmount = getAmountPaid(orders);
  const pieceCount = sumOf(orders, ({ quantity }) => quantity);
  return (
    <View style={styles.screen}>
      <BasicHeader title="구매 완료" />
      <ScreenScrollView contentContainerStyle={styles.content}>
        <View style={styles.notice}>
          <ImageManager source="ShoppingBag" />
          <RedText fontSize={16} fontWeight="bold" text="결제 주문이 완료되었어요!" />
        </View>
        <Section title="배송 정보">
          <Row label="받는사람">
            <BlackText
              style={styles.position}
              text={`${recipient ?? ''} (${formatPhoneNumber(recipientPhoneNumber)})`}
            />
          </Row>
          <Row label="주소지">
            <BlackText
              lineHeight={20}
              style={styles.position}
              text={[postcodeAddress || '배송지 정보 없음', detailAddress]
                .filter(Boolean)
                .join(' ')}
            />
          </Row>
        </Section>
        <Divider />
        <Section title="총 결제 금액">
          <View style={styles.bill}>
            <Row label="총 상품 금액">
              <BlackText text={won(productTotal)} />
            </Row>
            <Row label="할인">
              <BlackText text={won(productTotal + shipping - paidAmount)} />
            </Row>
            <Row label="배송비">
              <BlackText text={shipping ? won(shipping) : '무료'} />
            </Row>
            <Row label="총 결제 금액">
              <RedText fontSize={18} fontWeight="bold" text={won(paidAmount)} />
            </Row>
          </View>
        </Section>
        <Section note={`총 ${pieceCount}개`} title="구매 상품">
          {orders.map((order, index) => (
            <PurchaseItem key={order._id ?? index} order={order} />
          ))}
        </Section>
      </ScreenScrollView>
      <View style={styles.buttons}>
        <EndOrderButton onPress={() => openOrders(navigation, orders)} text="주문 상세" />
        <EndOrderButton
          isPrimary
          onPress={() => navigation.navigate('MainBottomTabNavigator')}
          text="계속 쇼핑하기"
        />
      </View>
    </View>
  );
}

/**
 * A padded block with a heading. The note stands beside the title on the same baseline and is left
 * out when it isn't given, as for the address and the bill.
 */
const Section = ({
  title,
  note,
  children,
}: {
  title: string;
  note?: string;
  children: ReactNode;
}) => (
  <View style={styles.section}>
    <View style={styles.title}>
      <Heading fontSize={16} text={title} />
      {note && <TextAtom color={ColorPalette.gray60} text={note} />}
    </View>
    {children}
  </View>
);

/**
 * Puts the label at the left edge and its value at the right edge. The value comes in as children
 * because some rows need red, bold or wrapping text.
 */
const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <TextAtom color={ColorPalette.gray60} text={label} />
    {children}
  </View>
);

/**
 * Shows the undiscounted price beside the order's total. Both cover the whole quantity, so 2
 * pieces appear as 24,000 and 19,000, not as prices per piece. A total of exactly 0 marks the
 * product as free, while a missing total is displayed as 0 but isn't marked as free.
 */
const PurchaseItem = ({ order }: { order: Order }) => (
  <View style={styles.item}>
    <RemotePicture style={styles.picture} uri={resize(order.itemInfo.itemImageUri, 360)} />
    <View style={styles.texts}>
      <BlackText lineHeight={19} numberOfLines={2} text={order.itemInfo.itemTitle} />
      <TextAtom color={ColorPalette.gray60} fontSize={12} text={optionText(order)} />
      <View style={styles.row}>
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={13}
          text={`수량 : ${order.quantity ?? 1}개`}
        />
        <View style={styles.prices}>
          <FormerPrice
            color={ColorPalette.gray60}
            fontSize={12}
            formerPrice={individualPrice(order)}
            isFree={order.totalPrice === 0}
            price={order.totalPrice ?? 0}
          />
          <RedText fontWeight="bold" text={won(order.totalPrice ?? 0)} />
        </View>
      </View>
    </View>
  </View>
);

/**
 * The row style also serves the quantity and price line of a product. Shrinking in the position
 * style lets a long address wrap inside its row instead of pushing past the screen edge.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { paddingBottom: 24 },
  notice: { alignItems: 'center', gap: 8, paddingVertical: 20 },
  section: { gap: 12, padding: 16 },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  position: { flexShrink: 1, textAlign: 'right' },
  bill: {
    gap: 10,
    padding: 14,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
  },
  item: { flexDirection: 'row', gap: 12 },
  picture: { width: 54, height: 54, borderRadius: 6 },
  texts: { flex: 1, gap: 4 },
  prices: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  buttons: { flexDirection: 'row', gap: 8, padding: 16 },
});
