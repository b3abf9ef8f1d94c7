import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { AuthStore } from '../../stores/AuthStore';
import { connectRequests } from '../../stores/connectRequests';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { couponPrice } from './couponPrice';
import { DownloadableCouponComponent } from './DownloadableCouponComponent';

const backend = testBackend();
beforeAll(connectRequests);

test.each([
  [3000, 0, 7000],
  [9899, 0, 101],
  [9990, 0, 100],
  [3000, 10_000, 7000],
  [3000, 10_001, undefined],
])('a coupon of %d won from %d won on leaves %s of 10,000', (value, minOrderPrice, price) => {
  const couponInfo = { discountType: 'amount' as const, value, minOrderPrice };
  const offer = { teamPurchasePrice: 10_000, couponInfo } as ItemCouponOffer;
  expect(couponPrice(offer)).toBe(price);
});

test('a coupon is claimed once, counts down on its card, and leaves when its time is over', async () => {
  const { data } = await backend.local('act', { do: 'user' });
  AuthStore.setToken(data.token);
  await UserStore.loadUserInfo();
  await ItemStore.loadItemCouponInfoList(0);
  const [offer] = ItemStore.itemCouponInfoList;
  const Card = () => (
    <DownloadableCouponComponent isFrom="test" item={ItemStore.itemCouponInfoList[0]!} />
  );
  const Stack = createNativeStackNavigator();
  const draw = () => (
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen component={Card} name="CouponDealScreen" />
      </Stack.Navigator>
    </NavigationContainer>
  );
  render(draw());
  const button = screen.getByText('쿠폰 받기');
  await act(async () => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  await waitFor(() => expect(UserStore.couponsInfo).toHaveLength(1));
  await waitFor(() => expect(ItemStore.itemCouponInfoList[0]!.isReceived).toBe(true));
  expect(await backend.local('requests?path=/users/coupons/item-coupon')).toHaveLength(1);
  expect(ItemStore.itemCouponInfoList[0]!.downloadedCouponsNum).toBe(
    (offer!.downloadedCouponsNum ?? 0) + 1,
  );

  screen.unmount();
  // The list may have been loaded before its user signed in.
  ItemStore.setItemCouponInfoList([offer!]);
  const [coupon] = UserStore.couponsInfo;
  UserStore.setCouponsInfo([{ ...coupon!, expiresAt: new Date(Date.now() + 300) }]);
  render(draw());
  screen.getByText('남은 시간');
  await waitFor(() => expect(UserStore.couponsInfo).toEqual([]));
});
