import { testBackend } from '../../../backend/startTestBackend';
import { BackendApis } from '../../net/BackendApis';
import { provideRequestSession } from '../../net/requestSession';
import { loadRewardCountdown } from './loadRewardCountdown';

const backend = testBackend();

test('the newcomer shop closes three days after the user has started the farm', async () => {
  const createdAt = '2030-01-01T00:00:00.000Z';
  const farm = { _id: 'farm', itemType: 'potato', createdAt };
  const { token } = await backend.simulate('user', { phoneNumber: '01099990000', farm });
  provideRequestSession({ token: () => token });
  const loadAt = async (now: string) => {
    await backend.simulate('clock', { now });
    return loadRewardCountdown('newbieWater');
  };
  expect(await loadAt('2030-01-03T23:59:00Z')).toMatchObject({ startedAt: createdAt });
  expect(await loadAt('2030-01-04T00:01:00Z')).toBe('over');
});

test.each([
  [
    'still open after 119 minutes',
    119,
    { minutes: 120, textAfter: expect.stringContaining('30g') },
  ],
  ['closed after 121 minutes', 121, 'over'],
])('the shop that a scratch card unlocks is %s', async (_label, minutes, entry) => {
  const now = Date.parse('2030-01-01T12:00:00Z');
  const createdAt = new Date(now - minutes * 60_000).toISOString();
  const older = { createdAt: '2029-12-31T00:00:00Z', prize: 1, multiply: 1 };
  jest.spyOn(BackendApis, 'getGrovioSecretScratchHistory').mockResolvedValue({
    data: { secretScratchHistory: [older, { createdAt, prize: 10, multiply: 3 }] },
  } as never);
  await backend.simulate('clock', { now: new Date(now).toISOString() });
  const countdown = await loadRewardCountdown('secretScratch');
  if (entry === 'over') expect(countdown).toBe('over');
  else expect(countdown).toMatchObject(entry as object);
});
