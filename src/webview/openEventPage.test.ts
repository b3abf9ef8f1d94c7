import { BackendApis } from '../net/BackendApis';
import { openEventPage } from './openEventPage';

const visit = {
  screen: 'WebScreen',
  eventPageName: 'summer',
  pairs: { friend: 'boram' },
  params: { isFrom: 'banner' },
} as const;

test('returns whether the event has a page', async () => {
  const navigate = jest.fn();
  const eventPageSpy = jest.spyOn(BackendApis, 'getEventPageMapping');
  const data = { redirectUrl: 'https://event.example/summer', eventPageName: 'summer' };
  eventPageSpy.mockResolvedValueOnce({ status: 200, data } as never);
  expect(await openEventPage({ navigate }, visit)).toBe(true);
  expect(eventPageSpy).toHaveBeenCalledWith('summer');
  const redirectUrl = expect.stringMatching(/^https:\/\/event\.example\/summer\/\?friend=boram&/);
  expect(navigate.mock.calls).toEqual([
    ['WebScreen', { isFrom: 'banner', eventPageMapping: { ...data, redirectUrl } }],
  ]);
  eventPageSpy.mockResolvedValueOnce({ status: 404 } as never);
  expect(await openEventPage({ navigate }, visit)).toBe(false);
  expect(navigate).toHaveBeenCalledTimes(1);
});
