import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/openScreen';
import { OptionPriceComparison } from './OptionPriceComparison';

const backend = testBackend();

const open = async (optionPrice: number) => {
  const priceComparisons = [
    { platform: 'coupang', lowestTotalPrice: 15_000 },
    { platform: 'zumivo', lowestTotalPrice: 9_000 },
    { platform: 'naver', lowestTotalPrice: 12_000 },
  ];
  await backend.local('rules', {
    path: '/bff/graphql',
    operation: 'OptionButtonQuery',
    body: { data: { priceComparisons: { priceComparisons } } },
  });
  await openScreen({
    Page: () => (
      <OptionPriceComparison optionPrice={optionPrice} optionText="빨강" skuCatalogId="catalog" />
    ),
  });
  await waitFor(async () =>
    expect(await backend.local('requests?path=/bff/graphql')).toMatchObject([{ status: 200 }]),
  );
  // What that answer leads to has happened when the next one is there.
  await act(() => backend.local('requests'));
};

test('an option tells what the cheapest other shop takes more, and all of them when asked', async () => {
  await open(10_000);
  await screen.findByText('타사 대비 2,000원 절약');
  fireEvent.press(screen.getByText('비교하기 >'));
  for (const price of ['12,000원', '15,000원']) screen.getByText(price);
});

test('an option that costs less elsewhere tells nothing', async () => {
  await open(12_500);
  expect(screen.queryByText(/절약/)).toBeNull();
});
