/*
 * Shows one box per status group with its number of orders, and lets the user filter the list by
 * tapping one. The selection and the counts are both read from `OrderStore`, while a tap is only
 * reported to the parent, which changes the filter. The boxes act as checkboxes: tapping the
 * selected one clears the choice.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { OrderStore } from '../../stores/OrderStore';
import { MY_ORDER_FILTER_STATUS, type MyOrderFilter } from '../../stores/order/myOrderFilters';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';

type Status = MyOrderFilter['status'];
/**
 * Relies on the order of the filter list: its first entry must be the one for all orders. It gets
 * no box of its own and is reached by tapping the selected box again.
 */
const [allOrders, ...statusGroups] = MY_ORDER_FILTER_STATUS;

export const MyOrderStatusTabs = observer(function MyOrderStatusTabs({
  setSelectedStatus,
}: {
  setSelectedStatus: (status: Status) => void;
}) {
  const selected = OrderStore.myInfoOrderListParams.status.value;
  // Fetches the counts once per mount. Changing the filter doesn't fetch them again.
  useEffect(() => {
    OrderStore.fetchMyInfoOrderCounts();
  }, []);
  // A missing count and a count of 0 share the pale color, but only a missing one is shown as a
  // dash. For example, a count of 2 for `배송중` gives a red 2 and the label `배송중 2건`.
  return (
    <View style={styles.row}>
      {statusGroups.map((status) => {
        // `undefined` until the counts have loaded.
        const count = OrderStore.myInfoOrderCounts[status.value];
        const isSelected = status.value === selected;
        return (
          <Touchable
            accessibilityLabel={count === undefined ? status.text : `${status.text} ${count}건`}
            accessibilityRole="checkbox"
            aria-checked={isSelected}
            key={status.value}
            onPress={() => setSelectedStatus(isSelected ? allOrders : status)}
            style={[styles.box, isSelected && styles.selected]}
          >
            <TextAtom
              color={count ? ColorPalette.red : ColorPalette.border}
              fontSize={20}
              fontWeight="bold"
              text={count ?? '-'}
            />
            <TextAtom
              color={isSelected ? ColorPalette.red : ColorPalette.gray60}
              fontSize={12}
              text={status.text}
            />
          </Touchable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  box: {
    flex: 1,
    alignItems: 'center',
    gap: 4,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
    backgroundColor: ColorPalette.white,
  },
  selected: { borderColor: ColorPalette.red, backgroundColor: '#FFF5F5' },
});
