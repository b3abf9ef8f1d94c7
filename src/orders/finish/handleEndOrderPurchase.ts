import { appBridge } from '../../hosts/appBridge/appBridge';
import { entryPointOf } from '../../navigation/entryPoint';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import type { PaymentResponse } from '../../stores/order/paymentResponse';
import { showToast } from '../../stores/user/toast';
import { applyPurchaseEffects } from './applyPurchaseEffects';
import { classifyPurchase, isPurchaseFromFarm } from './classifyPurchase';
import { openEndOrderScreen, resetTo } from './openEndOrderScreen';
import { recordHarvestOrder } from './recordHarvestOrder';

export interface EndOrderMovement {
  /** Number of screens to close before the end screen opens. */
  pop?: number;
  /** Ends the loading state of the screen that started the payment. */
  loading?: { setState: (isLoading: boolean) => void; value: boolean };
}

/** Reports a purchase after a late confirmation of the payment, when no end screen opens. Ignores canceled orders. */
export async function applyLatePurchaseEffects(processedOrders: readonly Order[]): Promise<void> {
  const paidOrders = processedOrders.filter(({ status }) => !status?.startsWith('cancel'));
  const [firstOrder] = paidOrders;
  if (!firstOrder) return;
  const effects = applyPurchaseEffects(paidOrders);
  if (entryPointOf(firstOrder.itemInfo.enteringComponent).harvest)
    await recordHarvestOrder(firstOrder);
  await effects;
}

/** Completes a payment while the user is waiting for it: opens the next screen and reports the purchase. */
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
    // Keeps a cart with other orders, because the user may have opened another product during the payment.
    const isInCart = OrderStore.currentUserOrdersList.some(({ _id }) => _id === firstOrder?._id);
    if (isInCart || !firstOrder) OrderStore.resetItemInfo();
    // The next purchase must not use the payload from the farming game's web page.
    appBridge.setOrderPayload(null);
  };
  if (!isFromFarm) {
    if (pop) navigation.pop(pop);
    // Ends checkout immediately, because the user may soon put the next product into the cart.
    endCheckout();
  }
  if (!firstOrder) return;

  const effects = applyPurchaseEffects(paidOrders);
  const { kind, orders } = classifyPurchase(paidOrders);
  OrderStore.setSharingOrdersInfo([...paidOrders]);
  OrderStore.setOrderIdsToShareToZumivo(paidOrders.map(({ _id }) => _id!));
  if (entryPointOf(firstOrder.itemInfo.enteringComponent).harvest) {
    await recordHarvestOrder(firstOrder);
    resetTo(navigation, [{ name: 'MainBottomTabNavigator' }]);
    showToast('수확한 농작물을 집으로 보내드릴게요!', 3000);
  } else await openEndOrderScreen(navigation, kind, orders);
  // Ends checkout last, because the checkout screen stays visible until the farming game has responded.
  if (isFromFarm) endCheckout();
  await effects;
}
