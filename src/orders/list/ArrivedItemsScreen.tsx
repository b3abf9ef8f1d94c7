import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { ArrivedItemComponent } from '../claims/ArrivedItemComponent';
import { markArrivedAsSeen } from './markArrivedAsSeen';
import { useOrderPages } from './useOrderPages';

const isFrom = 'MyOrder_Arrived';

/** What has arrived, for whoever wants to check it, ask about it or review it. */
export const ArrivedItemsScreen = observer(function ArrivedItemsScreen() {
  const orders = OrderStore.loadedUserArrivedOrdersList;
  const pages = useOrderPages('loadedUserArrivedOrdersList');
  useFocusEffect(useCallback(markArrivedAsSeen, []));
  return (
    <View style={styles.screen}>
      <BasicHeader border title="배송완료" />
      <ImpressionTrackedItemList
        {...pages}
        entries={orders as (Order & { _id: string })[]}
        header={
          <View style={styles.head}>
            <BlackText
              fontWeight="bold"
              text="상품은 잘 받아보셨나요? 문제시 고객센터로 알려 주세요!"
            />
          </View>
        }
        isFrom={isFrom}
        renderEntry={(order) => <ArrivedItemComponent isFrom={isFrom} item={order} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  head: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
});
