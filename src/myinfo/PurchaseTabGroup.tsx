import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fetchGifticonData } from '../coupons/gifticons/gifticonData';
import type { RouteName } from '../navigation/routes';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import type { OrderStatus } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { inKorea } from '../text/inKorea';
import { Badge } from '../ui/Badge';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { TextAtom } from '../ui/TextAtom';
import { Touchable } from '../ui/Touchable';

const onTheirWay: OrderStatus[] = [
  'team-gathering',
  'pre-shipping',
  'shipping',
  'canceling-shipping',
  'refunding',
];

const countOrders = (...wanted: OrderStatus[]) =>
  OrderStore.loadedUserOrdersList.filter(({ status }) => status && wanted.includes(status)).length;

/** What the server counts. A request that fails leaves the number as it was. */
interface Counts {
  coupons: number;
  gifticons: number;
  reviews: number;
  questions: number;
}

async function fetchCounts(): Promise<Partial<Counts>> {
  const [coupons, reviews, questions, gifticons] = await Promise.all([
    BackendApis.getUserCoupons(),
    BackendApis.loadUserReviewNum(),
    UserStore.loadUserQuestions(0),
    fetchGifticonData(),
  ]);
  const counts = {
    coupons: coupons?.status === 200 ? coupons.data?.length : undefined,
    reviews: reviews?.status === 200 ? reviews.data?.reviews : undefined,
    questions: questions?.status === 200 ? questions.data?.length : undefined,
    gifticons: gifticons.useable.length,
  };
  return Object.fromEntries(Object.entries(counts).filter(([, count]) => count !== undefined));
}

/** The ways to orders, coupons and questions, with how many there are. */
export const PurchaseTabGroup = observer(function PurchaseTabGroup() {
  const navigation = useAppNavigation();
  const [counts, setCounts] = useState<Counts>({
    coupons: 0,
    gifticons: 0,
    reviews: 0,
    questions: 0,
  });
  useFocusEffect(
    useCallback(() => {
      OrderStore.renewUserOrdersList();
      fetchCounts().then((fetched) => setCounts((before) => ({ ...before, ...fetched })));
    }, []),
  );

  const today = inKorea().format('YYYY-MM-DD');
  const { permanentMarks } = UserStore.userInfo;
  const isPinging = counts.gifticons > 0 && permanentMarks?.gifticonPing !== today;
  const entries: [
    text: string,
    source: string,
    screen: RouteName,
    count: number,
    props?: object,
  ][] = [
    ['결제대기', 'PrePay', 'PrePayItemsScreen', countOrders('pre-pay')],
    ['주문/배송', 'InDelivery', 'MyOrderListScreen', countOrders(...onTheirWay)],
    ['쿠폰', 'CouponQuickLink', 'CouponListScreen', counts.coupons, { initialTab: '상품 쿠폰' }],
    [
      '기프티콘',
      'GifticonQuickLink',
      'CouponListScreen',
      counts.gifticons,
      { initialTab: '모바일 쿠폰' },
    ],
    ['구매후기', 'Review', 'TotalItemReviewScreen', counts.reviews],
    ['문의', 'QuestionQuickLink', 'QuestionTabNavigator', counts.questions],
  ];
  const open = (source: string, screen: RouteName, props?: object) => {
    BackendApis.recordEventLog('shippingQuickLink', screen);
    if (source === 'GifticonQuickLink')
      UserStore.changeUserInfo({ permanentMarks: { ...permanentMarks, gifticonPing: today } });
    navigation.navigate(screen, props as never);
  };

  return (
    <View style={styles.row}>
      {entries.map(([text, source, screen, count, props]) => (
        <Touchable
          accessibilityLabel={`${text} ${count}건`}
          key={source}
          onPress={() => open(source, screen, props)}
          style={styles.tile}
        >
          <View>
            <ImageManager size={32} source={source} />
            {source === 'GifticonQuickLink' && isPinging && <Badge animation="ping" />}
          </View>
          <BlackText fontSize={12} text={text} />
          <TextAtom
            color={count ? ColorPalette.red : ColorPalette.gray50}
            fontWeight="bold"
            text={count}
          />
        </Touchable>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 8, paddingBottom: 16 },
  tile: { flex: 1, alignItems: 'center', gap: 6, minHeight: 72 },
});
