import { AppConfig } from '../../config/AppConfig';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { openOutside } from '../../platform/links';
import { callMartByPhone } from './callMartByPhone';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
jest.mock('../../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

const mart = { contactNumber: '0212345678', startHour: 9, endHour: 18 };
test.each<[string, object | undefined, string, string | undefined]>([
  ['while it is open', mart, '2026-03-01T08:59:00Z', undefined],
  ['once it has closed', mart, '2026-03-01T09:00:00Z', '9 ~ 18시'],
  ['before it opens', mart, '2026-02-28T23:59:00Z', '9 ~ 18시'],
  [
    'without a number',
    { ...mart, contactNumber: '' },
    '2026-03-01T03:00:00Z',
    AppConfig.supportPhoneNumber,
  ],
  ['that nobody knows', undefined, '2026-03-01T03:00:00Z', AppConfig.supportPhoneNumber],
])('a mart is called %s', async (_when, data, now, told) => {
  jest.useFakeTimers({ now: new Date(now) });
  const ask = jest.spyOn(BackendApis, 'getSellerDetailedInfo');
  ask.mockResolvedValue({ status: 2000, data } as never);
  await callMartByPhone({ itemInfo: { itemId: 'apple', sellerId: 'mart' } } as Order, () => {});
  jest.useRealTimers();
  expect(ask).toHaveBeenCalledWith('mart');
  if (told) expect(jest.mocked(alert).mock.lastCall![1]).toContain(told);
  expect(jest.mocked(openOutside).mock.calls).toEqual(told ? [] : [['tel:0212345678']]);
});
