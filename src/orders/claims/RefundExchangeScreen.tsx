/*
 * Lists the user's canceled and returned orders, and picks the card for an order by its status.
 * The `cards` table drives both steps: `hasCard` tells `useOrderPages` which orders belong here,
 * and `renderEntry` looks up the component in the same table. The two therefore can't disagree
 * about which statuses are supported.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import type { Order, OrderStatus } from '../../net/records/Order';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { DateStatusText } from '../list/orderText';
import { useOrderPages } from '../list/useOrderPages';
import { ArrivedItemComponent } from './ArrivedItemComponent';
import { HistoryCard, type HistoryCardOrder } from './HistoryCard';
import { PreShippingItemComponent } from './PreShippingItemComponent';
import { ShippingItemComponent } from './ShippingItemComponent';

const isFrom = 'MyInfo_CanceledItems';

/** Card of an order that was canceled before its team was complete. */
const TeamGatherCanceledComponent = (props: HistoryCardOrder) => (
  <HistoryCard
    {...props}
    detailText="주문 및 취소 상세"
    mainText={DateStatusText(props.item) ?? ''}
  />
);

/**
 * A status added here is both listed and rendered. A pending and a finished claim share one card,
 * which reads the status itself: `PreShippingItemComponent` offers to withdraw
 * 'canceling-pre-shipping' but not 'canceled-pre-shipping'.
 */
const cards: Partial<Record<OrderStatus, ComponentType<HistoryCardOrder>>> = {
  'canceling-pre-shipping': PreShippingItemComponent,
  'canceled-pre-shipping': PreShippingItemComponent,
  'canceling-shipping': ShippingItemComponent,
  'canceled-shipping': ShippingItemComponent,
  refunding: ArrivedItemComponent,
  refunded: ArrivedItemComponent,
  'canceled-team-gathering': TeamGatherCanceledComponent,
};

/**
 * An order without a status has no card either.
 */
const hasCard = ({ status }: Order) => Boolean(status && cards[status]);

export const RefundExchangeScreen = observer(function RefundExchangeScreen() {
  const pages = useOrderPages('loadedUserOrdersCancelList', hasCard);
  return (
    <View style={styles.screen}>
      <BasicHeader border title="취소/교환/반품 내역" />
      <ImpressionTrackedItemList
        emptyText="아직 주문 취소/교환/반품 이력이 없어요."
        hasRowActions
        list={pages}
        isFrom={isFrom}
        renderEntry={(order) => {
          // Both assertions rely on `hasCard` having filtered the list.
          const Card = cards[order.status!]!;
          return <Card isFrom={isFrom} item={order} />;
        }}
      />
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.ground } });
