import { appBridge } from '../../hosts/appBridge/appBridge';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import { OrderStore } from '../../stores/OrderStore';
import type { PaymentResponse } from '../../stores/order/paymentResponse';
import { showToast } from '../../stores/user/toast';
import { applyPurchaseEffects } from './applyPurchaseEffects';
import { classifyPurchase, harvestOf, isPurchaseFromFarm } from './classifyPurchase';
import { openEndOrderScreen, resetTo } from './openEndOrderScreen';

export interface EndOrderMovement {
  /** Number of screens to close before the end screen opens. */
  pop?: number;
  /** Ends the loading state of the screen that started the payment. */
  loading?: { setState: (isLoading: boolean) => void; value: boolean };
}

export async function handleEndOrderPurchase(
  navigation: AppNavigation,
  response: PaymentResponse,
  { pop = 0, loading }: EndOrderMovement = {},
): Promise<void> {
  const paidOrders = response?.data?.ordersListProcessed ?? [];
  const [firstOrder] = paidOrders;
  const isFromFarm = firstOrder !== undefined && isPurchaseFromFarm(firstOrder);
  const endCheckout = () => {
    loading?.setState(loading.value);
    // Keeps the cart if the user has put another product into the cart during the payment.
    const isInCart = OrderStore.currentUserOrdersList.some(({ _id }) => _id === firstOrder?._id);
    if (isInCart || !firstOrder) OrderStore.resetItemInfo();
    appBridge.setOrderPayload(null);
  };
  if (!isFromFarm) {
    if (pop) navigation.pop(pop);
    // Empties the cart at once, before the user can put the next product into it.
    endCheckout();
  }
  if (!firstOrder) return;

  const effects = applyPurchaseEffects(paidOrders);
  const { kind, orders } = classifyPurchase(paidOrders);
  OrderStore.setSharingOrdersInfo([...paidOrders]);
  OrderStore.setOrderIdsToShareToZumivo(paidOrders.map(({ _id }) => _id!));
  if (harvestOf(firstOrder)) {
    await effects;
    resetTo(navigation, [{ name: 'MainBottomTabNavigator' }]);
    showToast('수확한 농작물을 집으로 보내드릴게요!', 3000);
  } else await openEndOrderScreen(navigation, kind, orders);
  // Empties the cart only now, because checkout stays visible until the farming game has responded.
  if (isFromFarm) endCheckout();
  await effects;
}
