import { act, render, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { orderState } from '../stores/order/orderState';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { IsolatedHook } from './IsolatedHook';
import { ReviewNudgeStore } from './ReviewNudgeStore';
import { TabsFocusStore } from './TabsFocusStore';
import { useReviewNudge } from './useReviewNudge';

const backend = testBackend();

test("asks for a review of a delivered order, even if the server's time loads after the orders", async () => {
  const yesterday = new Date(Date.now() - 86_400_000).toISOString();
  const order = {
    _id: 'delivered',
    status: 'arrived',
    payedAt: yesterday,
    itemInfo: { teamPurchasePrice: 9000 },
    shippingInfo: { trackingDetail: [{ kind: '배송완료', timeString: yesterday }] },
  };
  await signInForTest(backend, { orders: [order] });
  UserStore.setToggles([{ reviewModalOn: true, abRatio: [0] }]);
  TabsFocusStore.setAreTabsFocused(true);
  await render(<IsolatedHook use={useReviewNudge} />);
  await waitFor(() => expect(orderState.loadedUserArrivedOrdersList.length).toBe(1));
  await act(UserStore.loadCurrentTime);
  await waitFor(() => expect(ReviewNudgeStore.order?._id).toBe('delivered'));
});
