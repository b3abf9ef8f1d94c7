import { testBackend } from '../startTestBackend';

const backend = testBackend();

test('a member gets the welcome coupon on each phone, but not again after using it', async () => {
  const { token } = await backend.simulate('user', { phoneNumber: '01011112222' });
  const call = (method: string, path: string, body?: object) =>
    backend.call(method, `/backend/users/coupons${path}`, body, token);
  const { data: coupon } = await call('GET', '/welcome');
  expect((await call('GET', '/welcome')).data).toEqual(coupon);
  await call('DELETE', '', { couponId: coupon._id });
  expect((await call('GET', '/welcome')).data).toBeUndefined();
});
