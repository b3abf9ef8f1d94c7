/*
 * Lets the user pick one of their orders from the longest filter period and passes it to the
 * question form. The order filter lives in `OrderStore`, which other screens can change too, so
 * this screen sets it before the first load and checks it again on every focus. The selection
 * itself is local state.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { Order } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { defaultMyOrderFilter, MY_ORDER_FILTER_PERIODS } from '../stores/order/myOrderFilters';
import { useMyInfoOrderPages } from '../stores/order/useMyInfoOrderPages';
import { GoShoppingButton } from '../ui/buttons/GoShoppingButton';
import { ListStateView } from '../ui/lists/ListStateView';
import { NonRecyclingList } from '../ui/lists/NonRecyclingList';
import { listStatePropsOf } from '../ui/lists/PagedList';
import { OrderQuestionSelectionEntry } from './OrderQuestionSelectionEntry';
import { QuestionSelectionLayout } from './QuestionSelectionLayout';
import { useOpenMyQuestions } from './useOpenMyQuestions';

/**
 * Relies on the last period being the 12 months that the text for an empty list mentions.
 */
const lastYearPeriod = MY_ORDER_FILTER_PERIODS.at(-1)!;
/**
 * Starts from the default filter, so other choices left in the store don't narrow the list.
 */
const selectLastYear = () =>
  OrderStore.setMyInfoOrderListParams({ ...defaultMyOrderFilter, period: lastYearPeriod });

export const OrderQuestionSelection = observer(function OrderQuestionSelection() {
  const navigation = useAppNavigation();
  const openMyQuestions = useOpenMyQuestions();
  // Holds the whole order and not just its id, because the question form receives the order
  // itself.
  const [selected, setSelected] = useState<Order>();
  // The filter must be set before the list loads.
  useLayoutEffect(selectLastYear, []);
  // `reload` is taken out to serve as a dependency of the focus effect; the rest object is new on
  // every render and would run the effect each time.
  const { reload, ...list } = useMyInfoOrderPages();
  // Another screen may have changed the filter for the user's orders.
  useFocusEffect(
    useCallback(() => {
      // On the first focus the layout effect has already set the period, so nothing is loaded
      // twice. Returning to an unchanged filter keeps the loaded list too.
      if (OrderStore.myInfoOrderListParams.period.value === lastYearPeriod.value) return;
      // Must come before `reload`, which would otherwise request the orders with the other
      // screen's filter.
      selectLastYear();
      reload();
    }, [reload]),
  );

  // The list also contains date headings.
  const orders = list.items.filter((row) => typeof row !== 'string');
  return (
    <QuestionSelectionLayout
      canConfirm={selected !== undefined}
      onConfirm={() =>
        navigation.navigate('AddOrderQuestionScreen', {
          origin: selected?.status,
          orderInfo: selected,
          onSubmit: openMyQuestions,
        })
      }
    >
      <NonRecyclingList
        data={orders}
        extraData={selected}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ _id }) => _id!}
        ListFooterComponent={
          <ListStateView
            {...listStatePropsOf(list)}
            emptyText="최근 12개월 동안 주문한 상품이 없어요."
            emptyAction={<GoShoppingButton />}
          />
        }
        onEndReached={list.loadMore}
        onEndReachedThreshold={0.1}
        renderItem={({ item }) => (
          <OrderQuestionSelectionEntry
            isSelected={item._id === selected?._id}
            item={item}
            onSelect={setSelected}
          />
        )}
      />
    </QuestionSelectionLayout>
  );
});

/**
 * Defined outside the component so that its identity is stable; a new function on each render
 * would remount every separator.
 */
const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ gap: { height: 12 } });
