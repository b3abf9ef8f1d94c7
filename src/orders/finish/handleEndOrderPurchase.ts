import type { AppNavigation } from '../../navigation/useAppNavigation';
import { OrderStore } from '../../stores/OrderStore';
import type { PaymentAnswer } from '../../stores/order/pay';

export interface EndOrderMovement {
  /** How many screens close first. */
  pop?: number;
  /** Ends the waiting of the screen that has paid. */
  loading?: { setState: (isLoading: boolean) => void; value: boolean };
}

/** What follows every paid order. */
export async function handleEndOrderPurchase(
  navigation: AppNavigation,
  answer: PaymentAnswer,
  { pop = 0, loading }: EndOrderMovement = {},
) {
  if (pop) navigation.pop(pop);
  loading?.setState(loading.value);
  const currentOrders = answer?.data?.ordersListProcessed ?? [];
  navigation.navigate('EndOrderScreen', { currentOrders, orderState: 'individualTenKPurchase' });
  OrderStore.resetItemInfo();
}
