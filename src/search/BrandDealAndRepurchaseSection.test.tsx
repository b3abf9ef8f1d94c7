/*
 * Checks which of the two titles appear for each experiment group, by setting the toggle in
 * UserStore and opening the section as the search screen.
 */
import { screen } from '@testing-library/react-native';
import { openScreen } from '../navigation/screensInTest';
import { UserStore } from '../stores/UserStore';
import { BrandDealAndRepurchaseSection } from './BrandDealAndRepurchaseSection';

/**
 * One deal is enough, since the section asks just whether the list is empty.
 */
const deals = [{ key: 'brand', name: '들찬농장', onPress: () => {} }];
const items = [{ _id: 'one' }, { _id: 'two' }] as never;
const brands = '브랜드 특가';
const repurchaseTitle = '다시 구매하세요';

beforeEach(() => UserStore.changeUserInfo({ _id: 'somebody' }));

// The ratios fix the group whoever the user is: [100] gives a, [0, 100] gives b and [0, 0] gives
// c. Two items meet a minLength of 2 but not one of 3.
test.each([
  ['group a sees brand deals', { abRatio: [100], minLength: 2 }, deals, [brands]],
  [
    'group b sees brand deals and products to buy again',
    { abRatio: [0, 100], minLength: 2 },
    deals,
    [brands, repurchaseTitle],
  ],
  [
    'group b sees no products to buy again if there are too few',
    { abRatio: [0, 100], minLength: 3 },
    deals,
    [brands],
  ],
  [
    'group c sees products to buy again',
    { abRatio: [0, 0], minLength: 2 },
    deals,
    [repurchaseTitle],
  ],
  ['group c sees nothing without brand deals', { abRatio: [0, 0], minLength: 2 }, [], []],
])('%s', async (_name, toggle, brandDeals, titles) => {
  UserStore.setToggles([{ testName: 'repurchaseItems0422', ...toggle }]);
  await openScreen({
    SearchScreen: () => (
      <BrandDealAndRepurchaseSection
        deals={brandDeals}
        hasNumberedLabels={false}
        repurchaseEnteringComponent=""
        repurchaseItems={items}
      />
    ),
  });
  // The filter keeps the order brands, then repurchaseTitle, so the expected titles have to be
  // listed in that order too.
  expect([brands, repurchaseTitle].filter((title) => screen.queryByText(title))).toEqual(titles);
});
