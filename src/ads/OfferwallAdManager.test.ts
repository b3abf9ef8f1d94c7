import { advertisingId } from '../platform/advertisingId';
import { OfferwallAdManager } from './OfferwallAdManager';

jest.mock('../platform/advertisingId', () => ({ advertisingId: jest.fn() }));
const ask = jest.mocked(advertisingId);

const unknown = '00000000-0000-0000-0000-000000000000';

test('the advertising id is read once it can be, and stays unknown where the user keeps it to themselves', async () => {
  ask.mockRejectedValueOnce(new Error('no Google services'));
  const found = { isAdTrackingLimited: false, ifa: unknown, ifv: '' };
  expect(await OfferwallAdManager.getAdId()).toEqual(found);
  ask.mockResolvedValueOnce('id');
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...found, ifa: 'id' });
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...found, ifa: 'id' });
  expect(ask).toHaveBeenCalledTimes(2);

  Object.assign(OfferwallAdManager, { isAdvertisingInfoReady: false, ifa: unknown });
  ask.mockResolvedValueOnce(undefined);
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...found, isAdTrackingLimited: true });
});
