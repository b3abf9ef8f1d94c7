/*
 * Checks when a call to the mart opens the phone app and when it ends in a dialog instead. Each
 * case fixes the clock and the seller data, makes the call, and compares the opened links and the
 * last dialog.
 */
import { AppConfig } from '../../config/AppConfig';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { openOutside } from '../../platform/links';
import { callMartByPhone } from './callMartByPhone';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
// Has to return a promise, because the caller attaches `catch` to the result.
jest.mock('../../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

const mart = { contactNumber: '0212345678', startHour: 9, endHour: 18 };
// Korea is nine hours ahead of UTC. 08:59Z is 17:59 there and still open, 09:00Z is 18:00 and
// already closed, and 23:59Z is 08:59 on the next day, a minute before opening.
test.each<[string, object | undefined, string, string | undefined]>([
  ['opens the phone app during opening hours', mart, '2026-03-01T08:59:00Z', undefined],
  ['shows the opening hours after the mart has closed', mart, '2026-03-01T09:00:00Z', '9 ~ 18시'],
  ['shows the opening hours before the mart opens', mart, '2026-02-28T23:59:00Z', '9 ~ 18시'],
  [
    'shows the support number if the mart has no number',
    { ...mart, contactNumber: '' },
    '2026-03-01T03:00:00Z',
    AppConfig.supportPhoneNumber,
  ],
  [
    'shows the support number if the mart is unknown',
    undefined,
    '2026-03-01T03:00:00Z',
    AppConfig.supportPhoneNumber,
  ],
])('calling a mart %s', async (_label, data, now, expectedMessage) => {
  // Must precede the call, which reads the current hour itself.
  jest.useFakeTimers({ now: new Date(now) });
  const getSellerDetailedInfo = jest.spyOn(BackendApis, 'getSellerDetailedInfo');
  getSellerDetailedInfo.mockResolvedValue({ status: 2000, data } as never);
  await callMartByPhone({ itemInfo: { itemId: 'apple', sellerId: 'mart' } } as Order, () => {});
  jest.useRealTimers();
  expect(getSellerDetailedInfo).toHaveBeenCalledWith('mart');
  if (expectedMessage) expect(jest.mocked(alert).mock.lastCall![1]).toContain(expectedMessage);
  expect(jest.mocked(openOutside).mock.calls).toEqual(expectedMessage ? [] : [['tel:0212345678']]);
});
