import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../OrderStore';

const cartItem = (_id: string, itemTitle: string) =>
  ({
    _id,
    itemInfo: { itemTitle },
    totalPrice: 9500,
    shippingFee: 3000,
    taxFreeAmount: 9500,
  }) as Order;

test("prepares a KakaoPay payment and requests its approval with KakaoPay's token", async () => {
  const reserve = jest.spyOn(BackendApis, 'prepareKakaoSinglePay').mockResolvedValue({
    tid: 'T1',
    next_redirect_mobile_url: 'https://pay',
    android_app_scheme: 'kakaotalk://pay',
  });
  OrderStore.setCurrentUserOrdersList([]);
  await OrderStore.prepareKakaoSinglePay();
  expect(reserve.mock.lastCall?.slice(0, 2)).toEqual([
    'registerKakaoSubscriptionPay',
    '주미보 카카오페이 간편결제',
  ]);

  OrderStore.setCurrentUserOrdersList([
    cartItem('64f1', '사과'),
    cartItem('65a2', '배'.repeat(96)),
  ]);
  await OrderStore.prepareKakaoSinglePay();
  const title = `사과 + ${'배'.repeat(90)}...`;
  expect(reserve.mock.lastCall).toEqual(['64f+65a', title, 1, 25000, 19000]);
  expect(OrderStore.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri).toBe(
    'https://pay',
  );

  const approve = jest.spyOn(BackendApis, 'approveKakaoSinglePay');
  approve.mockResolvedValue({ status: 400 });
  jest.spyOn(BackendApis, 'confirmPayableOrders').mockResolvedValue({ status: 404 });
  expect(await OrderStore.setKakaoPayPgToken('token')).toEqual({ status: 400 });
  expect(approve).toHaveBeenCalledWith('T1', '64f+65a', 'token', expect.any(Array));
  expect(Object.values(OrderStore.kakaoPaySubscriptionRequirementParams)).toEqual(['', '', '']);
});
