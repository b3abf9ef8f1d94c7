import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { repurchaseMarksOf } from '../../backend/payments/afterPayment';
import { products } from '../../backend/seeds/productList';
import { sellers } from '../../backend/seeds/sellerList';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/openScreen';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { SellerItemsScreen } from './SellerItemsScreen';

const backend = testBackend();

/** Thanks for a purchase with a coupon for the next one. */
const seller = sellers.find(
  (each) =>
    repurchaseMarksOf(each).didAgreeIssuingCoupon &&
    products.some(({ sellerId }) => sellerId === each._id),
)!;

test.each([
  ['of this seller can be spent here', seller._id, '쿠폰 사용 가능!'],
  ['of another seller counts for nothing here', 'other', '쿠폰 즉시 발급'],
])('a coupon %s', async (_what, sellerId, text) => {
  const coupon = {
    _id: 'coupon',
    couponInfo: { discountType: 'amount', value: 1000 },
    condition: { type: 'bySeller', sellerId },
    expiresAt: new Date(Date.now() + 3_600_000),
  };
  await backend.local('rules', { path: '/users/coupons', body: { status: 200, data: [coupon] } });
  await signInForTest(backend);
  await waitFor(() => expect(UserStore.couponsInfo).toHaveLength(1));
  const screens = { Home: null, SellerItemsScreen, SellerReviewsScreen: null };
  await openScreen(screens, 'SellerItemsScreen', { sellerId: seller._id });
  await screen.findByText(text);
  expect(screen.getAllByText(seller.displayName).length).toBeGreaterThan(0);
  await act(async () => fireEvent.press(screen.getByText('후기')));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'SellerReviewsScreen',
    params: { sellerInfo: { _id: seller._id } },
  });
});
