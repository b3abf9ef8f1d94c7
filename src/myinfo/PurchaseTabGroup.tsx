/*
 * Shows a row of tiles with numbers and opens the matching screen on a press. The order numbers
 * are computed from `useOwnOrders` during rendering; the others are fetched whenever the screen
 * gains focus and merged into the local state. A number can be unknown, which is kept apart from 0
 * throughout. The voucher tile also has a badge, which a press hides for the rest of the day.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fetchGifticonData } from '../coupons/gifticons/gifticonData';
import type { RouteName } from '../navigation/routes';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import type { OrderStatus } from '../net/records/Order';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useOwnOrders } from '../ui/lists/useOwnOrders';
import { Badge } from '../ui/pictures/Badge';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * The statuses counted under '주문/배송'. Orders that wait for payment have their own tile, and
 * arrived orders are not counted.
 */
const activeOrderStatuses: OrderStatus[] = [
  'team-gathering',
  'pre-shipping',
  'shipping',
  'canceling-shipping',
  'refunding',
];

/**
 * The date is stored as the mark for the voucher badge and compared as text, so the badge can
 * return when the date in Korea changes, not the date on the phone.
 */
const today = () => toKoreanTime().format('YYYY-MM-DD');

/** Numbers on the tiles. If a request fails, its number stays as it was. */
interface Counts {
  couponQuickLink?: number;
  gifticonQuickLink?: number;
  review?: number;
  questionQuickLink?: number;
}

/**
 * Describes one tile. `stack` takes precedence over `screen` as the target, and an undefined
 * `count` means that the number isn't known.
 */
interface PurchaseTabEntry {
  text: string;
  source: PictureName;
  screen?: RouteName;
  stack?: RouteName;
  count?: number;
  props?: object;
  ping?: boolean;
}

async function fetchCounts(): Promise<Counts> {
  // The four requests run at the same time, so the tiles wait for the slowest one and not for the
  // sum.
  const [coupons, reviews, questions, gifticons] = await Promise.all([
    UserStore.loadUserCoupons(),
    BackendApis.loadUserReviewNum(),
    UserStore.loadUserQuestions(0),
    fetchGifticonData(),
  ]);
  // `undefined` marks a number that couldn't be loaded. A successful review response without data
  // counts as 0, and the questions are counted in the store once their request has succeeded.
  const counts = {
    couponQuickLink: coupons?.length,
    review: reviews?.status === 200 ? (reviews.data?.reviews ?? 0) : undefined,
    questionQuickLink: questions?.status === 200 ? UserStore.userQuestions.length : undefined,
    gifticonQuickLink: gifticons?.useable.length,
  };
  // Unknown numbers must be removed and not just left undefined: spreading `{ review: undefined }`
  // over `{ review: 5 }` would erase the 5. A 0 passes the filter.
  return Object.fromEntries(Object.entries(counts).filter(([, count]) => count !== undefined));
}

function PurchaseTabComponent({
  text,
  source,
  screen,
  stack,
  count,
  props,
  ping,
}: PurchaseTabEntry) {
  const navigation = useAppNavigation();
  const target = stack ?? screen;
  const open = () => {
    BackendApis.recordEventLog('shippingQuickLink', screen);
    // Stores today's date as the mark, which makes `ping` false until the date changes.
    if (source === 'GifticonQuickLink') UserStore.addPermanentMarks({ gifticonPing: today() });
    if (target) navigation.navigate(target, props as never);
  };
  // An unknown count leaves the label as '문의', while 0 gives '문의 0건'. Both use the gray color, and
  // a positive number is red.
  return (
    <Touchable
      accessibilityLabel={count === undefined ? text : `${text} ${count}건`}
      onPress={open}
      style={styles.tile}
    >
      <View>
        <ImageManager size={32} source={source} />
        {ping && <Badge animation="ping" />}
      </View>
      <BlackText fontSize={12} text={text} />
      <TextAtom
        color={count ? ColorPalette.red : ColorPalette.gray50}
        fontWeight="bold"
        text={count}
      />
    </Touchable>
  );
}

/** Tiles that open orders, coupons, reviews and questions. */
export const PurchaseTabGroup = observer(function PurchaseTabGroup() {
  const [counts, setCounts] = useState<Counts>({});
  const orders = useOwnOrders();
  // The callback must keep its identity. A new one on every render would run the effect again, and
  // since the fetch sets state, that would fetch in a loop.
  useFocusEffect(
    useCallback(() => {
      // Merges into the latest state, so numbers missing from this fetch keep their earlier
      // values.
      fetchCounts().then((fetched) =>
        setCounts((previousCounts) => ({ ...previousCounts, ...fetched })),
      );
    }, []),
  );

  // Counts only after the whole list has loaded. Before that the result is undefined, so the tile
  // shows no number instead of one that is too low.
  const countOrders = (statuses: OrderStatus[]) =>
    orders.state === 'end'
      ? orders.items?.filter(({ status }) => status && statuses.includes(status)).length
      : undefined;
  // Built on each render, so that changed orders and marks take effect. `source` serves as the key
  // because two tiles share the same `screen`. The voucher badge needs at least one usable voucher
  // and a mark that isn't from today.
  const entries: PurchaseTabEntry[] = [
    {
      text: '결제대기',
      source: 'PrePay',
      screen: 'PrePayItemsScreen',
      count: countOrders(['pre-pay']),
    },
    {
      text: '주문/배송',
      source: 'InDelivery',
      screen: 'MyOrderListScreen',
      count: countOrders(activeOrderStatuses),
    },
    {
      text: '쿠폰',
      source: 'CouponQuickLink',
      screen: 'CouponListScreen',
      count: counts.couponQuickLink,
      props: { initialTab: '상품 쿠폰' },
    },
    {
      text: '기프티콘',
      source: 'GifticonQuickLink',
      screen: 'CouponListScreen',
      count: counts.gifticonQuickLink,
      props: { initialTab: '모바일 쿠폰' },
      ping:
        Boolean(counts.gifticonQuickLink) &&
        UserStore.userInfo.permanentMarks?.gifticonPing !== today(),
    },
    { text: '구매후기', source: 'Review', screen: 'TotalItemReviewScreen', count: counts.review },
    {
      text: '문의',
      source: 'QuestionQuickLink',
      stack: 'QuestionTabNavigator',
      count: counts.questionQuickLink,
    },
  ];
  return (
    <View style={styles.row}>
      {entries.map((entry) => (
        <PurchaseTabComponent key={entry.source} {...entry} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 8, paddingBottom: 16 },
  tile: { flex: 1, alignItems: 'center', gap: 6, minHeight: 72 },
});
