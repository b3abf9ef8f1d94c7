import { shouldPush } from './navigatorPath';

interface Route {
  name: string;
  params?: object;
}
const tabs: Route = { name: 'MainBottomTabNavigator' };
const checkout = { name: 'OrderMain' };
const cards = { name: 'Payment' };
const orders = { name: 'MyOrderListScreen' };
const product = { name: 'ProductDetailScreen', params: { itemId: 'apple' } };
const friendsTeam = { ...product, params: { ...product.params, teamDealId: 'team' } };

test.each<[string, Route, Route[], string]>([
  ['returns to checkout from the payment cards', checkout, [checkout, cards], 'returns'],
  ['opens checkout again on top of a product', checkout, [checkout, product], 'opens on top'],
  ['opens checkout again on top of the orders', checkout, [checkout, orders], 'opens on top'],
  ['opens the payment cards on top of checkout', cards, [cards, product, checkout], 'opens on top'],
  ['returns to the orders from a product', orders, [orders, product], 'returns'],
  [
    "opens the orders again on top of a friend's team",
    orders,
    [orders, friendsTeam],
    'opens on top',
  ],
  ["returns to the tabs from a friend's team", tabs, [friendsTeam], 'returns'],
  ['returns to the focused product', product, [product], 'returns'],
  [
    "opens the product again on top of a friend's team for it",
    product,
    [friendsTeam],
    'opens on top',
  ],
  ["returns to the focused page of a friend's team", friendsTeam, [friendsTeam], 'returns'],
  [
    'opens the product again if the purchase earns another reward',
    { ...product, params: { ...product.params, enteringComponent: 'Grovio_Harvest' } },
    [product],
    'opens on top',
  ],
])('navigate %s', (_what, { name, params }, open, expected) => {
  const isPushed = shouldPush(name, { ...params }, [tabs, ...open]);
  expect(isPushed).toBe(expected === 'opens on top');
});
