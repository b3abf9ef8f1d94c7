import { canBeReopened } from './canBeReopened';

const card = { enteringComponent: 'ItemScreen_RelatedItems', initialComponent: 'recommend' };
test.each([
  ["a card on another product's page", true, { ...card, type: 'timeDeal' }],
  ["a friend's team link", false, { ...card, teamDealId: '1', invitorId: '2' }],
  ["a friend's recommendation", false, { ...card, zumivoInvitorId: '2' }],
  [
    'a card in a visit that started in the farming game',
    false,
    { ...card, initialComponent: 'Grovio_Harvest' },
  ],
  ['a list with its own coupons', false, { enteringComponent: 'seasonDeal_tab2' }],
  ['a link without an `enteringComponent`', false, {}],
])('for %s, `canBeReopened` returns %s', (_label, expected, params) => {
  expect(canBeReopened(params)).toBe(expected);
});
