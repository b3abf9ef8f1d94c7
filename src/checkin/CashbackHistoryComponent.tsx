/*
 * Renders the rows of the points history: cashback credited or taken back, cashback still to come,
 * and points spent on coupons. The three exported rows turn their own kind of record into texts
 * and pass them to one shared layout, HistoryRow. The two cashback rows can also put the purchased
 * product below, with a link to its order. Nothing is fetched or stored here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { Cashback, CouponExchangeRecord } from '../net/endpoints/checkIn';
import type { Order } from '../net/records/Order';
import { cashbackOf } from '../stores/order/cashback';
import { toKoreanTime } from '../text/toKoreanTime';
import { truncate } from '../text/truncate';
import { withCommas } from '../text/withCommas';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * Converts before formatting, because the calendar day depends on the time zone: 15:30 UTC on 1
 * March is already 2 March in Korea.
 */
const formatDay = (time: string) => toKoreanTime(time).format('YYYY.MM.DD');

interface HistoryRowProps {
  label: string;
  /**
   * Free text and not necessarily a date: the pending row puts a sentence about the delivery here.
   */
  dateText: string;
  title: string;
  /**
   * Comes ready to show, with sign, separators and unit; the row only picks its colour and weight.
   */
  amount: string;
  /** Whether the points will be credited after the delivery. */
  isPending?: boolean;
  /**
   * Shown below the amount line, inside the same column. Coupon rows leave it out.
   */
  children?: ReactNode;
}

const HistoryRow = ({
  label,
  dateText,
  title,
  amount,
  isPending = false,
  children,
}: HistoryRowProps) => (
  <View style={styles.entry}>
    <View style={styles.label}>
      <BlackText text={label} />
    </View>
    <View style={styles.content}>
      <View style={styles.line}>
        <View style={styles.words}>
          <TextAtom color={ColorPalette.gray60} fontSize={10} text={dateText} />
          <BlackText fontSize={16} fontWeight="bold" text={title} />
        </View>
        <BlackText
          color={isPending ? ColorPalette.gray60 : undefined}
          fontSize={16}
          fontWeight={isPending ? 'normal' : 'bold'}
          text={amount}
        />
      </View>
      {children}
    </View>
  </View>
);

/**
 * Credited cashback and pending cashback bring their orders in different types. OrderLine reads
 * only the ID, the product title and the payment time of either.
 */
type CashbackOrder = Cashback['orderInfo'][number] | Order;

/**
 * The purchase time is left out if the order has no payment time. The link passes both the order's
 * ID and the order already at hand to the detail screen.
 */
function OrderLine({ order }: { order: CashbackOrder }) {
  const navigation = useAppNavigation();
  return (
    <View style={styles.line}>
      <View style={styles.words}>
        <BlackText
          fontSize={12}
          lineHeight={17}
          text={`상품명: ${truncate(order.itemInfo.itemTitle, 24)}`}
        />
        {order.payedAt && (
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={10}
            text={`구매일시: ${toKoreanTime(order.payedAt).format('YYYY.MM.DD HH:mm')}`}
          />
        )}
      </View>
      <Touchable
        hitSlop={12}
        onPress={() =>
          navigation.navigate('OrderDetailScreen', { orderId: order._id, item: order as Order })
        }
        style={styles.detail}
      >
        <TextAtom color={ColorPalette.gray60} fontSize={12} text="주문 상세 " />
        <ImageManager size={8} source="Next" />
      </Touchable>
    </View>
  );
}

/** Points credited for a purchase, or deducted after its return. */
export const EarnedCashbackRow = ({
  cashbackLog: { point, checkedAt },
  orderInfo: [order] = [],
}: Cashback) => (
  <HistoryRow
    amount={`${point < 0 ? '-' : '+'} ${withCommas(Math.abs(point))}P`}
    label={point < 0 ? '회수' : '적립'}
    title={point < 0 ? '반품으로 캐시백 회수' : '캐시백 지급'}
    dateText={formatDay(checkedAt)}
  >
    {order && <OrderLine order={order} />}
  </HistoryRow>
);

/**
 * The parentheses and the grey, normal weight set this amount apart from points that were really
 * credited. An order is required here, whereas EarnedCashbackRow leaves out the order line if its
 * list is empty.
 */
export const PendingCashbackRow = ({ order }: { order: Order }) => (
  <HistoryRow
    amount={`(+ ${withCommas(cashbackOf(order))}P)`}
    isPending
    label="예정"
    title="캐시백 지급 예정"
    dateText="배송완료 시 지급예정"
  >
    <OrderLine order={order} />
  </HistoryRow>
);

export const CouponExchangeRow = ({ receivedCoupons }: CouponExchangeRecord) => {
  // The record holds either one coupon or an array of them; wrapping and flattening makes both an
  // array. Only the first is shown, and there must be at least one, since destructuring undefined
  // would throw.
  const { receivedAt, couponInfo } = [receivedCoupons].flat()[0]!;
  // Normally a coupon costs as many points as its value, so a value of 3000 is shown as 3000
  // points spent. The special coupon is the exception at 500, the same number as the cost of
  // specialCoupon in CheckInCouponScreen. A missing value counts as 0.
  const spentPoints = couponInfo.origin === 'daily_check_in_special_1000' ? 500 : couponInfo.value;
  return (
    <HistoryRow
      amount={`- ${withCommas(spentPoints ?? 0)}P`}
      label="교환"
      title={couponInfo.couponTitle ?? ''}
      dateText={formatDay(receivedAt)}
    />
  );
};

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', paddingVertical: 14, backgroundColor: ColorPalette.white },
  label: {
    width: '15%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRightWidth: 1,
    borderColor: ColorPalette.line,
  },
  content: { flex: 1, gap: 10, paddingHorizontal: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flex: 1, gap: 4 },
  detail: { flexDirection: 'row', alignItems: 'center' },
});
