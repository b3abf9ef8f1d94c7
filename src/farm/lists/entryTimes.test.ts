import { testBackend } from '../../../backend/startTestBackend';
import { provideRequestSession } from '../../net/requestSession';
import { loadEntryTime } from './entryTimes';

const backend = testBackend();

test('the shop for newcomers says that its three days are over', async () => {
  const createdAt = '2030-01-01T00:00:00.000Z';
  const farm = { _id: 'farm', itemType: 'potato', createdAt };
  const { data } = await backend.local('act', { do: 'user', phoneNumber: '01099990000', farm });
  provideRequestSession({ token: () => data.token });
  const at = async (now: string) => {
    await backend.local('act', { do: 'clock', now });
    return loadEntryTime('newbieWater');
  };
  expect(await at('2030-01-03T23:59:00Z')).toMatchObject({ since: createdAt });
  expect(await at('2030-01-04T00:01:00Z')).toBe('over');
});
