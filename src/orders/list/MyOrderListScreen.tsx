/*
 * Shows the user's orders as a paged list with filters for status and period. The filter lives in
 * `OrderStore`: the tabs, the period sheet and the route params all write to it through
 * `changeFilter`, and the page hook supplies the matching rows. When the screen is opened for a
 * particular team order, that order also brings up a team dialog once it appears among the rows.
 * Each time the screen gains focus, it marks arrived orders as seen and refetches the store's own
 * order list.
 */
import { useFocusEffect, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useRouteParams } from '../../navigation/useRouteParams';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import {
  MY_ORDER_FILTER_PERIODS,
  MY_ORDER_FILTER_STATUS,
  type MyOrderFilter,
} from '../../stores/order/myOrderFilters';
import { useMyInfoOrderPages } from '../../stores/order/useMyInfoOrderPages';
import { GoShoppingButton } from '../../ui/buttons/GoShoppingButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { DropdownButton } from '../../ui/inputs/DropdownButton';
import { ListStateView } from '../../ui/lists/ListStateView';
import { listStatePropsOf } from '../../ui/lists/PagedList';
import { DropdownBottomSheet } from '../../ui/modals/DropdownBottomSheet';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { TeamJoinOrderEndModal } from '../sharing/TeamJoinOrderEndModal';
import { MyOrderItem } from './MyOrderItem';
import { MyOrderStatusTabs } from './MyOrderStatusTabs';
import { markArrivedAsSeen } from './markArrivedAsSeen';

/**
 * Merges the choice into the current filter, so a new status keeps the period and a new period
 * keeps the status.
 */
const changeFilter = (choice: Partial<MyOrderFilter>) =>
  OrderStore.setMyInfoOrderListParams({ ...OrderStore.myInfoOrderListParams, ...choice });

export const MyOrderListScreen = observer(function MyOrderListScreen() {
  const params = useRouteParams('MyOrderListScreen');
  const { period } = OrderStore.myInfoOrderListParams;
  const [isPeriodSheetOpen, setIsPeriodSheetOpen] = useState(false);
  // The route params can change while the list is open.
  useEffect(() => {
    // Params without a status, or with one that isn't a known filter, give `undefined` here and
    // leave the filter as it is.
    const status = MY_ORDER_FILTER_STATUS.find(({ value }) => value === params.status);
    // The effect compares `params` by reference, so new params with equal contents apply the
    // status again, even if the user has picked another tab since.
    if (status) changeFilter({ status });
  }, [params]);
  const list = useMyInfoOrderPages(useRoute().params);
  useFocusEffect(
    useCallback(() => {
      // Runs on each focus and not only on mount, so it also covers coming back from the order
      // details. The callback needs its empty dependency list: a new function on every render
      // would make `useFocusEffect` run again each time.
      markArrivedAsSeen();
      OrderStore.refetchUserOrdersList();
    }, []),
  );

  // The rows mix two kinds: a string is a heading, and an object is an order. Code that reads a
  // row has to check which one it has.
  const rows = list.items;
  const retry = () => {
    list.retry();
    // Also retries the order counts, because they have probably failed to load too.
    OrderStore.fetchMyInfoOrderCounts();
  };
  /**
   * The team order from the push notification that the user has tapped. Don't clear this value when a filter hides the
   * order. Otherwise, the team dialog would open again when the order reappears.
   */
  const notified = useRef<Order>(undefined);
  // Headings and orders without team data are skipped. When a row matches, the newest copy of the
  // order replaces the remembered one; when none does, `??` keeps the earlier value.
  notified.current =
    rows.find(
      (row): row is Order =>
        typeof row === 'object' && row._id === params.orderId && Boolean(row.teamDealInfo),
    ) ?? notified.current;
  // The dialog is keyed by the order id, so it keeps its state while rows reload and starts afresh
  // only for another order. `slice` gives `FlatList` a new array on each render, because it would
  // ignore changes inside the same array. The message for an empty list waits for the `end` state,
  // so it doesn't flash up during the first load. Heading keys include the index, since the same
  // heading text may occur twice.
  return (
    <View style={styles.screen}>
      <BasicHeader border title="주문/배송" />
      {notified.current && (
        <TeamJoinOrderEndModal
          key={notified.current._id}
          orderFromPushNotification={notified.current}
        />
      )}
      <FlatList
        contentContainerStyle={styles.list}
        data={rows.slice()}
        keyExtractor={(row, index) => (typeof row === 'string' ? `${row} ${index}` : row._id!)}
        ListFooterComponent={
          list.state === 'end' && !rows.length ? (
            <View style={styles.empty}>
              <ImageManager size={80} source="OpenBox" />
              <TextAtom color={ColorPalette.gray60} text="내역이 없어요" />
              <GoShoppingButton />
            </View>
          ) : (
            <ListStateView {...listStatePropsOf(list)} onRetry={retry} />
          )
        }
        ListHeaderComponent={
          <View style={styles.head}>
            <MyOrderStatusTabs
              setSelectedStatus={(selected) => changeFilter({ status: selected })}
            />
            <View style={styles.period}>
              <DropdownButton
                onPress={() => setIsPeriodSheetOpen(true)}
                text={`최근 ${period.text}`}
              />
            </View>
          </View>
        }
        onEndReached={list.loadMore}
        onEndReachedThreshold={0.1}
        renderItem={({ item: row }) =>
          typeof row === 'string' ? (
            <BlackText fontSize={15} fontWeight="bold" style={styles.heading} text={row} />
          ) : (
            <MyOrderItem item={row} />
          )
        }
      />
      <DropdownBottomSheet
        data={MY_ORDER_FILTER_PERIODS}
        selectData={(selected) => changeFilter({ period: selected })}
        selectedData={period.value}
        setIsVisible={setIsPeriodSheetOpen}
        title="조회 기간"
        visible={isPeriodSheetOpen}
      />
    </View>
  );
});

/**
 * `flexGrow` on the content lets it fill the screen when there are few rows, and still scroll when
 * there are many.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  list: { flexGrow: 1, gap: 8, paddingBottom: 32 },
  head: { gap: 12, padding: 16, backgroundColor: ColorPalette.white },
  period: { alignItems: 'flex-end' },
  heading: { paddingTop: 12, paddingHorizontal: 16 },
  empty: { alignItems: 'center', justifyContent: 'center', gap: 12, paddingVertical: 80 },
});
