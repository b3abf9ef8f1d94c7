import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { wholeList } from '../../ui/lists/PagedList';
import { PrePayItemComponent } from './PrePayItemComponent';

const isFrom = 'MyOrder_PrePay';

const canBePaidHere = ({ status, itemInfo }: Order) =>
  status === 'pre-pay' &&
  itemInfo.teamPurchasePrice >= 100 &&
  !itemInfo.characteristicItem?.isEventOnlyItem;

/** What the buyer took to checkout and didn't pay. */
export const PrePayItemsScreen = observer(function PrePayItemsScreen() {
  const orders = OrderStore.loadedUserOrdersList.filter(canBePaidHere);
  return (
    <View style={styles.screen}>
      <BasicHeader border title="결제대기" />
      <ImpressionTrackedItemList
        header={
          <View style={styles.question}>
            <BlackText
              fontWeight="bold"
              lineHeight={20}
              text="결제창에서 고민하시던 상품인데, 혹시 필요하지 않으세요?"
            />
          </View>
        }
        isFrom={isFrom}
        // A notification leads here before the orders are there.
        list={{
          ...wholeList(orders as (Order & { _id: string })[]),
          state: OrderStore.finishedLoadingUserOrders ? 'end' : 'loading',
        }}
        renderEntry={(order) => <PrePayItemComponent isFrom={isFrom} item={order} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  question: { padding: 16, backgroundColor: ColorPalette.white },
});
