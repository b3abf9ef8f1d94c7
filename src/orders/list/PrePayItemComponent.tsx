/*
 * Shows one unpaid order as a card from which the user can delete it or pay for it. Both actions
 * run through the same `useOneAtATime` runner, whose busy flag covers the card with a loading
 * view. A deletion first rules out a pending or completed payment, then asks the backend to
 * cancel, and takes the order out of `OrderStore` last. A payment checks the order against the
 * current product, puts it into the cart and opens the checkout.
 */
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { tryRequest } from '../../net/discardServerError';
import type { Order } from '../../net/records/Order';
import { replicaLagMs } from '../../net/timeouts';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { getPendingPaymentOrderIds } from '../../stores/order/checkCartPayment';
import { isAnyOrderPaid } from '../../stores/order/isAnyOrderPaid';
import { optionText } from '../../stores/order/optionText';
import { overrideOrders } from '../../stores/order/orderOverrides';
import { refetchOrderStatus } from '../../stores/order/orderUpdates';
import { serverNow } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { ItemSummaryComponent } from '../../ui/ItemSummaryComponent';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { showCancellationFailure } from '../showCancellationFailure';
import { getDealType, getPendingOrderError, replaceCartWithOrder } from './pendingOrder';

/**
 * Passed to `optionText` as the text for an option that can't be resolved, so that the card can
 * recognize this case.
 */
const unknownOption = 'INVALID_OPTION';

export function PrePayItemComponent({ item, isFrom }: { item: Order; isFrom: string }) {
  const navigation = useAppNavigation();
  const [isBusy, run] = useOneAtATime();
  const { _id, itemInfo, isTeamDeal, selectedOption, quantity = 1, createdAt } = item;
  const options = optionText(item, unknownOption);
  // Hides an order whose option is unknown, even if only part of the text is the placeholder. The
  // return has to stay below the hooks, which React needs to run in the same order on each render.
  if (options.includes(unknownOption)) return null;
  // Price of one piece. The card multiplies it by the quantity and shows 0 if the order has no
  // such price.
  const unitPrice = isTeamDeal
    ? selectedOption?.teamPurchasePrice
    : selectedOption?.individualPurchasePrice;

  const remove = () =>
    run(async () => {
      // Keeps an order with a pending payment, because the user may already have been charged.
      if ((await getPendingPaymentOrderIds()).has(_id!))
        return alert(
          '결제 결과를 확인하지 못했어요',
          '이미 결제되었을 수 있어요. 잠시 후 다시 시도해주세요.',
        );
      // The backend would also cancel an order that the user has paid for on another device.
      const isPaid = await isAnyOrderPaid([_id!]);
      // `isPaid` has three outcomes: true, false, and undefined if the check gave no answer.
      if (isPaid) {
        // Not awaited, so the dialog appears at once while the store catches up with the paid
        // status.
        refetchOrderStatus(_id!);
        return alert('', '이미 결제된 주문이라 삭제하지 않았어요.');
      }
      const cancelReason = 'Changed my mind';
      const cancelInfo = { cancelReason, canceledAt: new Date(), refundAmount: 0 };
      // Cancels only after a definite "not paid". An unknown payment state sends nothing and
      // leaves `response` undefined, which is then handled like a lost response.
      const response =
        isPaid === false
          ? await tryRequest(() => BackendApis.cancelOrder(_id!, cancelInfo))
          : undefined;
      // Compares with the server's clock, because a wrong clock on the phone would make the order
      // look older or newer than it is.
      const isNew = serverNow() - toEpochMs(createdAt) < replicaLagMs;
      // The failure doesn't matter if the order no longer exists, for example because another device has deleted it.
      // After a lost response, a new order may only be missing because the replica doesn't know it yet.
      if (response?.status !== 2000 && ((await refetchOrderStatus(_id!)) || (!response && isNew)))
        return response ? showCancellationFailure() : showOutcomeUnknown('주문이 삭제되었는지');
      // Reached after status 2000 or once the order counts as gone. Reads the list only now, after
      // the requests, so changes made to the store in the meantime are kept.
      overrideOrders(OrderStore.loadedUserOrdersList.filter((order) => order._id !== _id));
    });
  // The runner starts with the confirming press, so the card isn't busy while the dialog is merely
  // open.
  const confirmRemove = () =>
    alert('주문 삭제 안내', '정말 이 주문을 삭제하시겠어요?', [
      { text: '삭제하기', onPress: remove },
      { text: '돌아가기', style: 'cancel' },
    ]);

  /** Opens the product with the same deal as in the order. */
  const openProduct = () =>
    navigation.navigate('ProductDetailScreen', {
      itemId: itemInfo.itemId,
      type: getDealType(item),
      enteringComponent: itemInfo.enteringComponent,
      initialComponent: itemInfo.initialComponent,
      cashbackItem: itemInfo.isCashbackItem,
      isCheckInDealItem: itemInfo.isCheckInDealItem,
      isFrom,
    });
  const pay = () =>
    run(async () => {
      // Nothing goes into the cart before this check, which compares the order with the product as
      // it is now.
      const error = await getPendingOrderError(item);
      // The user may have left during the check. A dialog or a new cart would then disturb another
      // screen.
      if (!navigation.isFocused()) return;
      if (error)
        return alert(error.title ?? '', error.message, [
          { text: '확인', onPress: error.leadsToProduct ? openProduct : undefined },
        ]);
      // Gets `isFocused` as a function rather than a value, so that it can ask again after its own
      // request. The checkout opens only if the cart was really replaced.
      if (await replaceCartWithOrder(item, isFrom, navigation.isFocused))
        navigation.navigate('OrderMain');
    });

  return (
    <View style={styles.card}>
      <ItemSummaryComponent
        border={false}
        imageUri={itemInfo.itemImageUri}
        isFrom={isFrom}
        itemId={itemInfo.itemId}
        itemInfo={itemInfo}
        mainText={itemInfo.itemTitle}
        Price={(unitPrice ?? 0) * quantity}
        text1={options}
        text2={`주문 수량 : ${quantity}개`}
      />
      <View style={styles.buttons}>
        <BasicButton height={36} onPress={confirmRemove} small text="삭제하기" />
        <BasicButton height={36} onPress={pay} red small text="결제하기" />
      </View>
      {isBusy && <FullPageLoading />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 8, backgroundColor: ColorPalette.white },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: 8,
    paddingBottom: 16,
    paddingHorizontal: 16,
  },
});
