import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import {
  MY_ORDER_FILTER_PERIODS,
  MY_ORDER_FILTER_STATUS,
  type MyOrderFilter,
} from '../../stores/order/myOrderFilters';
import { BasicHeader } from '../../ui/BasicHeader';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { DropdownBottomSheet } from '../../ui/DropdownBottomSheet';
import { DropdownButton } from '../../ui/DropdownButton';
import { ImageManager } from '../../ui/ImageManager';
import { ListState } from '../../ui/lists/ListState';
import { TextAtom } from '../../ui/TextAtom';
import { TeamJoinOrderEndModal } from '../sharing/TeamJoinOrderEndModal';
import { MyOrderItem } from './MyOrderItem';
import { MyOrderStatusTabs } from './MyOrderStatusTabs';

const choose = (choice: Partial<MyOrderFilter>) =>
  OrderStore.setMyInfoOrderListParams({
    ...OrderStore.myInfoOrderListParams,
    hasMoreData: true,
    page: 1,
    ...choice,
  });

/** The buyer has seen what has arrived. */
function markAsSeen() {
  const orders = OrderStore.loadedUserArrivedOrdersList;
  const isNew = ({ status, checkedAt }: Order) => status === 'arrived' && !checkedAt;
  const ids = orders.filter(isNew).map(({ _id }) => _id!);
  if (!ids.length) return;
  BackendApis.checkOrders(ids);
  const checkedAt = new Date().toISOString();
  OrderStore.setLoadedUserArrivedOrdersList(
    orders.map((order) => (isNew(order) ? { ...order, checkedAt } : order)),
  );
}

type State = 'loading' | 'failed' | 'ready';

/** Loads the list under the filter, from its first page on. */
function useOrderPages() {
  const { period, status } = OrderStore.myInfoOrderListParams;
  const [state, setState] = useState<State>('loading');
  const latestLoad = useRef(0);
  const asked = useRef('');

  const load = useCallback(async (page: number) => {
    latestLoad.current++;
    const own = latestLoad.current;
    setState('loading');
    const isLoaded = await OrderStore.loadUserOrdersInfoForMyInfo(page, page > 1);
    if (own === latestLoad.current) setState(isLoaded ? 'ready' : 'failed');
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the screen may have changed the filter after this drawing
  useEffect(() => {
    const { myInfoOrderListParams: filter } = OrderStore;
    const wanted = `${filter.period.value} ${filter.status.value}`;
    if (wanted === asked.current) return;
    asked.current = wanted;
    load(1);
  }, [period.value, status.value]);

  const loadMore = () => {
    const { page, hasMoreData } = OrderStore.myInfoOrderListParams;
    const hasRows = OrderStore.loadedMyInfoOrdersList.length > 0;
    if (state !== 'loading' && hasMoreData) load(hasRows ? page + 1 : 1);
  };
  return { state, loadMore };
}

/** All orders of a time, by how they stand. */
export const MyOrderListScreen = observer(function MyOrderListScreen() {
  const params = useRouteParams('MyOrderListScreen');
  const { period } = OrderStore.myInfoOrderListParams;
  const [isChoosing, setIsChoosing] = useState(false);
  // Whoever leads here names a group, also when the list lies open further down.
  useEffect(() => {
    const status = MY_ORDER_FILTER_STATUS.find(({ value }) => value === params.status);
    if (status) choose({ status });
  }, [params]);
  const { state, loadMore } = useOrderPages();
  useEffect(() => () => OrderStore.resetMyInfoOrderListParams(), []);
  useFocusEffect(
    useCallback(() => {
      markAsSeen();
      OrderStore.renewUserOrdersList();
    }, []),
  );

  const rows = OrderStore.loadedMyInfoOrdersList;
  const notified = rows.find(
    (row): row is Order =>
      typeof row === 'object' && row._id === params.orderId && Boolean(row.teamDealInfo),
  );
  return (
    <View style={styles.screen}>
      <BasicHeader border title="주문/배송" />
      {notified && (
        <TeamJoinOrderEndModal key={notified._id} orderFromPushNotification={notified} />
      )}
      <FlatList
        contentContainerStyle={styles.list}
        data={rows.slice()}
        keyExtractor={(row, place) => (typeof row === 'string' ? `${row} ${place}` : row._id!)}
        ListFooterComponent={
          state === 'ready' && !rows.length ? (
            <View style={styles.empty}>
              <ImageManager size={80} source="OpenBox" />
              <TextAtom color={ColorPalette.gray60} text="내역이 없어요" />
            </View>
          ) : (
            <ListState
              count={rows.length}
              hasFailed={state === 'failed'}
              isLoading={state === 'loading'}
              onRetry={loadMore}
            />
          )
        }
        ListHeaderComponent={
          <View style={styles.head}>
            <MyOrderStatusTabs setSelectedStatus={(chosen) => choose({ status: chosen })} />
            <View style={styles.period}>
              <DropdownButton onPress={() => setIsChoosing(true)} text={`최근 ${period.text}`} />
            </View>
          </View>
        }
        // A page that failed is asked for again by the buyer.
        onEndReached={state === 'ready' && rows.length ? loadMore : undefined}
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
        selectData={(chosen) => choose({ period: chosen })}
        selectedData={period.value}
        setIsVisible={setIsChoosing}
        title="주문 상태"
        visible={isChoosing}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  list: { flexGrow: 1, gap: 8, paddingBottom: 32 },
  head: { gap: 12, padding: 16, backgroundColor: ColorPalette.white },
  period: { alignItems: 'flex-end' },
  heading: { paddingTop: 12, paddingHorizontal: 16 },
  empty: { alignItems: 'center', justifyContent: 'center', gap: 12, paddingVertical: 80 },
});
