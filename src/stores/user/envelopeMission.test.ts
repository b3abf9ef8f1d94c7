import { testBackend } from '../../../backend/startTestBackend';
import { enterAsGuestForTest, signInForTest } from '../signInForTest';
import { UserStore } from '../UserStore';

const backend = testBackend();
beforeEach(enterAsGuestForTest);

const mission = (accumulatedAmount: number, hoursAgo = 1) => ({
  envelopeMissionId: 'mission',
  accumulatedAmount,
  startedAt: new Date(Date.now() - hoursAgo * 3_600_000),
});
const start = (amount: number, hoursAgo?: number, envelopeMissionParameter?: number) =>
  UserStore.changeUserInfo({
    envelopeMissionInfo: mission(amount, hoursAgo),
    envelopeMissionParameter,
  });
const collected = () => UserStore.userInfo.envelopeMissionInfo?.accumulatedAmount;

test.each([
  [0, 1, 0],
  [4000, 1.1, 110],
  [4450, 1.5, 150],
  [4501, 0, 50],
  [4901, 1, 20],
])(
  'computes the reward for the next purchase from the collected amount %s and the factor %s',
  (amount, factor, step) => {
    start(amount, 1, factor);
    expect(UserStore.unitEnvelopeMissionIncrementAmount).toBe(step);
  },
);

test('pays out the collected amount as a coupon when the target is reached', async () => {
  await backend.callLocalApi('rules', { path: '/users/envelope-missions', body: { status: 200 } });
  await backend.callLocalApi('rules', {
    path: '/users/envelope-missions/coupons',
    body: { status: 200, data: 'coupon' },
  });
  start(4880);
  expect(await UserStore.updateUserEnvelopeMission(100, 'order-item:1')).toEqual({ success: true });
  expect(collected()).toBe(4980);
  expect(await UserStore.updateUserEnvelopeMission(50, 'order-item:2')).toEqual({ success: true });
  expect(collected()).toBeUndefined();
  expect(UserStore.couponsInfo).toEqual([
    {
      _id: 'coupon',
      couponInfo: { discountType: 'amount', value: 5030, origin: 'envelope-mission' },
      expiresAt: expect.any(Date),
    },
  ]);
  expect(UserStore.isNowMissionSucceed).toBe(true);
});

test('takes back the reward for an order when the order is canceled', async () => {
  const path = '/users/envelope-missions';
  await backend.callLocalApi('rules', {
    path: `${path}/order-info-request`,
    body: { status: 200, data: 300 },
  });
  await backend.callLocalApi('rules', { path, body: { status: 200 } });
  start(1000);
  await UserStore.cancelEnvelopeMissionPoint('apples');
  expect(collected()).toBe(700);
  const [{ body }] = await backend.callLocalApi(`requests?path=${path}`);
  expect(body).toEqual({
    envelopeMissionId: 'mission',
    amount: -300,
    action: 'canceled-order:apples',
  });
});

test('a purchase after the end of a mission deletes the mission', async () => {
  start(1000, 25);
  expect(await UserStore.updateUserEnvelopeMission(100, 'order-item:3')).toEqual({ success: true });
  expect(collected()).toBeUndefined();
});

test.each([
  ['was refused counts as failed', 400, false],
  ["has an unknown outcome doesn't count as failed", 500, true],
])('a request that %s', async (_label, status, expected) => {
  const path = '/users/envelope-missions*';
  await backend.callLocalApi('rules', { path, status, body: { status } });
  for (const amount of [1000, 4950]) {
    await signInForTest(backend, { envelopeMissionInfo: mission(amount) });
    const { success } = await UserStore.updateUserEnvelopeMission(100, `order-item:${amount}`);
    expect([success, collected()]).toEqual([expected, amount]);
  }
});
