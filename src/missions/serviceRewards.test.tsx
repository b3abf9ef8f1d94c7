/*
 * Checks where `ServiceRewardBadge` shows a badge for a given entry label, and that its
 * explanation opens and closes by tapping. The badge is found by its accessibility label, so the
 * tests don't depend on which picture a service uses.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ServiceRewardBadge } from './serviceRewards';

test.each([
  ['Pemzi_basicPurchase', 'journey'],
  ['DramaPurchaseScreen', 'journey'],
  ['Shorts_Search_clip', 'product'],
  // The farming game and the check-in don't use `ServiceRewardBadge`.
  ['Grovio_SelmuBrowsing', 'nowhere'],
  ['CheckInDeal', 'nowhere'],
  ['SearchScreen', 'nowhere'],
  [undefined, 'nowhere'],
])(
  'location of the reward badge for a user who came from %s: %s',
  async (label, markedLocation) => {
    // Renders both locations for each label, so a row also proves that the other place stays
    // empty. 'nowhere' equals neither location and therefore expects 0 badges twice.
    for (const location of ['journey', 'product'] as const) {
      await render(<ServiceRewardBadge label={label} location={location} />);
      expect(screen.queryAllByLabelText('구매 혜택 안내')).toHaveLength(
        location === markedLocation ? 1 : 0,
      );
    }
  },
);

test('a tap on the badge shows an explanation, and a tap on the explanation hides it', () => {
  render(<ServiceRewardBadge label="Shorts_Search_clip" location="product" />);
  fireEvent.press(screen.getByLabelText('구매 혜택 안내'));
  fireEvent.press(screen.getByText('상품을 구매하면 혜택을 받아요'));
  expect(screen.queryByText('상품을 구매하면 혜택을 받아요')).toBeNull();
});
