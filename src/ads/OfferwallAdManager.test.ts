import { advertisingId } from '../platform/advertisingId';
import { OfferwallAdManager } from './OfferwallAdManager';

jest.mock('../platform/advertisingId', () => ({ advertisingId: jest.fn() }));
const advertisingIdMock = jest.mocked(advertisingId);

const emptyId = '00000000-0000-0000-0000-000000000000';

test('the advertising id is read once it can be, and stays unknown where the user keeps it to themselves', async () => {
  advertisingIdMock.mockRejectedValueOnce(new Error('no Google services'));
  const expected = { isAdTrackingLimited: false, ifa: emptyId, ifv: '' };
  expect(await OfferwallAdManager.getAdId()).toEqual(expected);
  advertisingIdMock.mockResolvedValueOnce('id');
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...expected, ifa: 'id' });
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...expected, ifa: 'id' });
  expect(advertisingIdMock).toHaveBeenCalledTimes(2);

  Object.assign(OfferwallAdManager, { isAdvertisingInfoReady: false, ifa: emptyId });
  advertisingIdMock.mockResolvedValueOnce(undefined);
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...expected, isAdTrackingLimited: true });
});
