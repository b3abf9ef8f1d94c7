/*
 * Checks that the coupons on an open page follow a change of user. A member claims a coupon, a
 * guest then opens the product page, and the member signs in again while the page stays open. The
 * claim must appear without the page being opened anew.
 */
import { act, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { products } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import { issueSellerItemCoupon } from '../../coupons/claimSellerCoupon';
import { openScreen } from '../../navigation/screensInTest';
import { AuthStore } from '../../stores/AuthStore';
import { ItemStore } from '../../stores/ItemStore';
import { setUpRequestSession } from '../../stores/setUpRequestSession';
import { UserStore } from '../../stores/UserStore';
import { useLoadProductCoupons } from './useLoadProductCoupons';

const backend = testBackend();
beforeAll(setUpRequestSession);

async function signIn(token: string) {
  AuthStore.setToken(token);
  await UserStore.loadUserInfo();
}

test('marks claimed coupons after a guest has signed in', async () => {
  const { _id } = products.find(({ itemIndex, deal }) => itemIndex % 24 === 4 && deal === null)!;
  const getReceived = () => ItemStore.itemCouponsInfo.map(({ isReceived }) => isReceived);
  const [member, guest] = await Promise.all(
    [{}, { needsLogin: true }].map((userFields) => backend.simulate('user', userFields)),
  );
  await signIn(member.token);
  await ItemStore.loadCouponInfos(_id);
  const [offer] = ItemStore.itemCouponsInfo;
  // Claims as often as one user may, so that no download is left for the member.
  for (let time = 0; time < offer!.couponInfo.userDownloadCap!; time++)
    await issueSellerItemCoupon(_id, offer!._id);

  await signIn(guest.token);
  // The hook reads `userId` from a MobX store, so the page must be an `observer` to render again
  // after the sign-in.
  const Page = observer(() => {
    useLoadProductCoupons(_id);
    return null;
  });
  await openScreen({ ProductDetailScreen: Page });
  // Waits for the guest's result first. Otherwise the member's earlier `true` in the shared store
  // could satisfy the last check.
  await waitFor(() => expect(getReceived()).toEqual([false]));
  await act(() => signIn(member.token));
  await waitFor(() => expect(getReceived()).toEqual([true]));
});
