import { fetchRunningFarm } from '../../links/enterFarm';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { openEventPage } from '../../webview/openEventPage';
import { isPurchaseFromFarm, type PurchaseKind } from './classifyPurchase';

const mainTabs = { name: 'MainBottomTabNavigator' };

export function resetTo(navigation: AppNavigation, routes: { name: string; params?: object }[]) {
  navigation.reset({ index: routes.length - 1, routes: routes as never });
}

/** The farm as it stands lies below the end screen. Without an answer of the game the shop does. */
async function farmRoutes() {
  const farm = await fetchRunningFarm();
  return farm ? [{ name: 'GrovioMain', params: farm }] : [];
}

/** An event page that has filled the cart waits for the end of its purchase. */
async function openWaitingEventPage(navigation: AppNavigation) {
  const { eventPageMapping: eventPageName } = OrderStore;
  if (!eventPageName) return false;
  OrderStore.setEventPageMapping('');
  return openEventPage(navigation, {
    screen: 'WebEventPage',
    eventPageName,
    pairs: { randomString: Math.random().toString(36).slice(2, 10), isFrom: 'OrderMain' },
  });
}

const farmPurchaseKinds: PurchaseKind[] = [
  'openingTeam',
  'joiningTeam',
  'joinedTeam',
  'individualTenKPurchase',
];
const replacesRoute: PurchaseKind[] = ['reviewExperienceOrder', 'sampleExperienceOrder'];

/** Shows the buyer what the payment has achieved. */
export async function openEndOrderScreen(
  navigation: AppNavigation,
  kind: PurchaseKind,
  currentOrders: Order[],
) {
  const [firstOrder] = currentOrders;
  const params = { currentOrders, orderState: kind === 'viral' ? 'joinedTeam' : kind };
  const endRoute = { name: 'EndOrderScreen', params };
  if (kind === 'viral' && (await openWaitingEventPage(navigation))) return;
  if (farmPurchaseKinds.includes(kind) && firstOrder && isPurchaseFromFarm(firstOrder))
    resetTo(navigation, [mainTabs, ...(await farmRoutes()), endRoute]);
  else if (
    kind === 'individualTenKPurchase' &&
    firstOrder?.itemInfo.characteristicItem?.removeNaviationStack
  )
    resetTo(navigation, [mainTabs, endRoute]);
  // The tabs themselves stay, or no way would lead back.
  else if (replacesRoute.includes(kind) && navigation.getState().index > 0)
    navigation.replace('EndOrderScreen', params);
  else navigation.navigate('EndOrderScreen', params);
}
