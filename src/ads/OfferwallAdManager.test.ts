import { advertisingId } from '../platform/advertisingId';
import { OfferwallAdManager } from './OfferwallAdManager';

jest.mock('../platform/advertisingId', () => ({ advertisingId: jest.fn() }));
const advertisingIdMock = jest.mocked(advertisingId);

const emptyId = '00000000-0000-0000-0000-000000000000';

const expected = { isAdTrackingLimited: false, ifa: emptyId, ifv: '' };

beforeEach(() => {
  advertisingIdMock.mockReset();
  const initialInfo = { isAdvertisingInfoReady: false, isAdTrackingLimited: false, ifa: emptyId };
  Object.assign(OfferwallAdManager, initialInfo);
});

test('reads the advertising id again after a failure', async () => {
  advertisingIdMock.mockRejectedValueOnce(new Error('no Google services'));
  expect(await OfferwallAdManager.getAdId()).toEqual(expected);
  advertisingIdMock.mockResolvedValueOnce('id');
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...expected, ifa: 'id' });
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...expected, ifa: 'id' });
  expect(advertisingIdMock).toHaveBeenCalledTimes(2);
});

test('reports limited ad tracking if the user has opted out', async () => {
  advertisingIdMock.mockResolvedValueOnce(undefined);
  expect(await OfferwallAdManager.getAdId()).toEqual({ ...expected, isAdTrackingLimited: true });
});
