/*
 * Narrows the user's orders to those accepted by `isListedAsUnpaid` and renders each as a card
 * with its own delete and pay actions. The cards report nothing back to the screen: they change
 * `OrderStore`, and `observer` renders the screen again when observable state that it read has
 * changed.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import { isListedAsUnpaid } from '../../stores/order/orderStage';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOwnOrders } from '../../ui/lists/useOwnOrders';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { PrePayItemComponent } from './PrePayItemComponent';

/**
 * Goes to the list and to each card, which passes it on to the product screen and the cart as the
 * place the user came from.
 */
const isFrom = 'MyOrder_PrePay';

/** Lists unpaid orders from earlier checkouts. */
export const PrePayItemsScreen = observer(function PrePayItemsScreen() {
  // `useOwnOrders` is a hook although it is called inside the JSX, so nothing may return before it
  // or make it conditional.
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
        hasRowActions
        isFrom={isFrom}
        list={useOwnOrders(isListedAsUnpaid)}
        renderEntry={(order) => <PrePayItemComponent isFrom={isFrom} item={order} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  question: { padding: 16, backgroundColor: ColorPalette.white },
});
