import { canReopenFromHistory } from './canReopenFromHistory';

const card = { enteringComponent: 'ItemScreen_RelatedItems', initialComponent: 'recommend' };
test.each([
  ['a card on another product’s page', true, { ...card, type: 'timeDeal' }],
  ['a friend’s team', false, { ...card, teamDealId: '1', invitorId: '2' }],
  ['a friend’s recommendation', false, { ...card, zumivoInvitorId: '2' }],
  ['a journey that the farm rewards', false, { ...card, initialComponent: 'Grovio_Harvest' }],
  ['a list with coupons of its own', false, { enteringComponent: 'seasonDeal_tab2' }],
  ['a link that says nothing', false, {}],
])('a product to which %s has led shows the same from any list: %s', (_label, expected, params) => {
  expect(canReopenFromHistory(params)).toBe(expected);
});
