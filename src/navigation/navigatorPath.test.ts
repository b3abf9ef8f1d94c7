import { shouldPush } from './navigatorPath';

const tabs = { name: 'MainBottomTabNavigator' };
const checkout = { name: 'OrderMain' };
const cards = { name: 'Payment' };
const orders = { name: 'MyOrderListScreen' };
const product = { name: 'ProductDetailScreen', params: { itemId: 'apple' } };
const friendsTeam = { ...product, params: { ...product.params, teamDealId: 'team' } };

test.each<[string, { name: string; params?: object }, { name: string }[], string]>([
  ['checkout, from its cards', checkout, [checkout, cards], 'returns'],
  ['checkout, from a product', checkout, [checkout, product], 'opens on top'],
  ['checkout, from the orders', checkout, [checkout, orders], 'opens on top'],
  ['the cards, above a checkout', cards, [cards, product, checkout], 'opens on top'],
  ['the orders, from a product', orders, [orders, product], 'returns'],
  ["the orders, from a friend's team", orders, [orders, friendsTeam], 'opens on top'],
  ["the tabs, from a friend's team", tabs, [friendsTeam], 'returns'],
  ['the focused product', product, [product], 'returns'],
  ["the focused product, with a friend's team", product, [friendsTeam], 'opens on top'],
  ["the focused page of a friend's team", friendsTeam, [friendsTeam], 'returns'],
])('navigating to %s: %s', (_what, { name, params }, open, expected) => {
  const isPushed = shouldPush(name, { ...params }, [tabs, ...open]);
  expect(isPushed).toBe(expected === 'opens on top');
});
