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
  /** How many screens close first. */
  pop?: number;
  /** Ends the waiting of the screen that has paid. */
  loading?: { setState: (isLoading: boolean) => void; value: boolean };
}

/**
 * Tells everybody who waits for a purchase whose end nobody sees, since its outcome came late. What the buyer has
 * cancelled since earns nothing.
 */
export async function applyLatePurchaseEffects(processedOrders: readonly Order[]): Promise<void> {
  const paidOrders = processedOrders.filter(({ status }) => !status?.startsWith('cancel'));
  const [firstOrder] = paidOrders;
  if (!firstOrder) return;
  const effects = applyPurchaseEffects(paidOrders);
  if (entryPointOf(firstOrder.itemInfo.enteringComponent).harvest)
    await recordHarvestOrder(firstOrder);
  await effects;
}

/** Where every other payment ends: opens what the buyer sees next, and tells everybody who waits for the purchase. */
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
    // A link may have led to another product: from KakaoPay's page, or while the farm was asked.
    const isInCart = OrderStore.currentUserOrdersList.some(({ _id }) => _id === firstOrder?._id);
    if (isInCart || !firstOrder) OrderStore.resetItemInfo();
    // The farming page has attached it to this purchase, a harvest as well, not to the next one.
    appBridge.setOrderPayload(null);
  };
  if (!isFromFarm) {
    if (pop) navigation.pop(pop);
    // The next product may be in the cart soon.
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
  // The buyer looks at checkout until the farm has answered.
  if (isFromFarm) endCheckout();
  await effects;
}
