import { render, screen } from '@testing-library/react-native';
import { ServiceRewardMark } from './serviceRewards';

test.each([
  ['Pemzi_basicPurchase', 'journey'],
  ['DramaPurchaseScreen', 'journey'],
  ['Shorts_Search_clip', 'product'],
  // Lists and product pages tell of these themselves.
  ['Grovio_SelmuBrowsing', undefined],
  ['CheckInDeal', undefined],
  ['SearchScreen', undefined],
  [undefined, undefined],
])('a purchase from %s has the mark of its service on the %s', async (label, marked) => {
  for (const place of ['journey', 'product'] as const) {
    await render(<ServiceRewardMark label={label} place={place} />);
    expect(screen.queryAllByLabelText('구매 혜택 안내')).toHaveLength(place === marked ? 1 : 0);
  }
});
