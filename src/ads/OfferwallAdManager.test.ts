import { getAdvertisingId } from 'expo-tracking-transparency';
import { OfferwallAdManager } from './OfferwallAdManager';

jest.mock('expo-tracking-transparency', () => ({ getAdvertisingId: jest.fn() }));
const ask = jest.mocked(getAdvertisingId);

const unknown = '00000000-0000-0000-0000-000000000000';

test('the advertising id is read once it can be, and stays unknown where the user keeps it to themselves', async () => {
  ask.mockImplementationOnce(() => {
    throw new Error('no Google services');
  });
  const found = { isAdTrackingLimited: false, ifa: unknown, ifv: '' };
  expect(await OfferwallAdManager.getAdId()).toEqual(found);
  ask.mockReturnValueOnce('id');
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...found, ifa: 'id' });
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...found, ifa: 'id' });
  expect(ask).toHaveBeenCalledTimes(2);

  Object.assign(OfferwallAdManager, { isAdvertisingInfoReady: false, ifa: unknown });
  ask.mockReturnValueOnce(null);
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...found, isAdTrackingLimited: true });
});
