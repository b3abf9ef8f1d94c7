/*
 * Chooses how the end screen joins the navigation stack once a purchase is paid. A viral purchase
 * first tries the waiting event page, and if that opens, the end screen isn't shown. Otherwise the
 * purchase kind and the first order decide between rebuilding the stack, replacing the current
 * route and plain navigation.
 */
import { fetchFarmStatus } from '../../links/enterFarm';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { openEventPage } from '../../webview/openEventPage';
import { isPurchaseFromFarm, type PurchaseKind } from './classifyPurchase';

const mainTabs = { name: 'MainBottomTabNavigator' };

export function resetTo(navigation: AppNavigation, routes: { name: string; params?: object }[]) {
  // The last route is the visible one, and those before it lie behind it: with two routes, `index`
  // is 1.
  navigation.reset({ index: routes.length - 1, routes: routes as never });
}

async function farmRoutes() {
  const farm = await fetchFarmStatus();
  // Without a farm status the stack is built without the farm, so the main tabs lie directly
  // behind the end screen.
  return farm ? [{ name: 'GrovioMain', params: farm }] : [];
}

/** Returns whether the event page opened. */
async function openWaitingEventPage(navigation: AppNavigation) {
  // Read into a local first, because the store's value is overwritten before the page opens.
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

export async function openEndOrderScreen(
  navigation: AppNavigation,
  kind: PurchaseKind,
  currentOrders: Order[],
) {
  const [firstOrder] = currentOrders;
  // The end screen gets a viral purchase as `joinedTeam`, while the checks below still see `viral`
  // and so end in plain navigation.
  const params = { currentOrders, orderState: kind === 'viral' ? 'joinedTeam' : kind };
  const endRoute = { name: 'EndOrderScreen', params };
  if (kind === 'viral' && (await openWaitingEventPage(navigation))) return;
  // Must come before the next branch: an `individualTenKPurchase` from the farm could match both,
  // and only this one can put the farm back behind the end screen.
  if (farmPurchaseKinds.includes(kind) && firstOrder && isPurchaseFromFarm(firstOrder))
    resetTo(navigation, [mainTabs, ...(await farmRoutes()), endRoute]);
  else if (
    kind === 'individualTenKPurchase' &&
    firstOrder?.itemInfo.characteristicItem?.removeNaviationStack
  )
    resetTo(navigation, [mainTabs, endRoute]);
  // The end screen must not replace the main tabs.
  else if (replacesRoute.includes(kind) && navigation.getState().index > 0)
    navigation.replace('EndOrderScreen', params);
  else navigation.navigate('EndOrderScreen', params);
}
