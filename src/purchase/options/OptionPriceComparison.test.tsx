/*
 * Renders the comparison against a test backend with fixed shop prices, and checks the saving, the
 * list after a tap, and the empty result when another shop is cheaper.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/screensInTest';
import { OptionPriceComparison } from './OptionPriceComparison';

const backend = testBackend();

/**
 * `Page` stores its state setter here, so that a test can change the price of the page already on
 * screen.
 */
let setOption = (_optionPrice: number) => {};
beforeEach(async () => {
  // The lowest price belongs to `zumivo` and must be ignored: 12,000 - 10,000 gives the expected
  // saving of 2,000.
  const priceComparisons = [
    { platform: 'coupang', lowestTotalPrice: 15_000 },
    { platform: 'zumivo', lowestTotalPrice: 9_000 },
    { platform: 'naver', lowestTotalPrice: 12_000 },
  ];
  await backend.callLocalApi('rules', {
    path: '/bff/graphql',
    operation: 'OptionButtonQuery',
    body: { data: { priceComparisons: { priceComparisons } } },
  });
  const Page = () => {
    const [optionPrice, setOptionPrice] = useState(10_000);
    setOption = setOptionPrice;
    return (
      <OptionPriceComparison optionPrice={optionPrice} optionText="빨강" skuCatalogId="catalog" />
    );
  };
  await openScreen({ Page });
  await screen.findByText('타사 대비 2,000원 절약');
});

test('shows the saving compared with the cheapest other shop, and the prices of the other shops after a tap', () => {
  fireEvent.press(screen.getByText('비교하기 >'));
  // `getByText` throws if the text is absent, so it serves as the assertion.
  for (const price of ['12,000원', '15,000원']) screen.getByText(price);
});

test('shows nothing if another shop is cheaper', () => {
  // The saving is now 12,000 - 12,500 = -500, so the component must render nothing.
  act(() => setOption(12_500));
  expect(screen.queryByText(/./)).toBeNull();
});
