/*
 * Checks that the price screen loads its pages to the end, starts again for another price, and
 * opens the right product. A mocked backend hands out 70 deals the way the screen expects: a first
 * page with the indices of the rest, then the deals for the indices it is sent.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { press } from '../../platform/pressInTest';
import { PriceSortDealScreen } from './PriceSortDealScreen';

// Tall enough to render all rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../../ui/lists/createListLayoutMock').createListLayoutMock(20_000, 200),
);
testBackend();

test('loads all pages of deals for the selected maximum price', async () => {
  const indices = Array.from({ length: 70 }, (_, index) => index);
  const getDealItemsV3 = jest.spyOn(BackendApis, 'getDealItemsV3');
  getDealItemsV3.mockImplementation(async (_type, start, _from, next = [], condition) => {
    const { priceUpperLimit } = condition as { priceUpperLimit: number };
    // The first request has start 0 and gets indices 0 to 31. Later ones get exactly what they ask
    // for, so a wrong slice in the screen shows up as missing or repeated rows.
    const indexesOfPage = start ? next : indices.slice(0, 32);
    const data = indexesOfPage.map((index) => ({
      _id: `${priceUpperLimit} ${index}`,
      itemTitle: `${priceUpperLimit}원까지 ${index}`,
    }));
    return { status: 200, data, itemIndices: start ? undefined : indices.slice(32) } as never;
  });
  await openScreen({ PriceSortDealScreen, ProductDetailScreen: null }, 'PriceSortDealScreen', {
    enteringComponent: 'Grovio_priceSortDeal',
  });
  // Index 69 is on the third page, after 32 and 32 deals, so finding it proves that paging went on
  // to the end.
  await screen.findByText('5900원까지 69');
  fireEvent.press(screen.getByText('9,900'));
  await screen.findByText('9900원까지 69');
  expect(screen.queryAllByText(/^9900원까지/)).toHaveLength(indices.length);
  await press('9900원까지 40');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    params: { itemId: '9900 40', type: 'timeDeal' },
  });
});
