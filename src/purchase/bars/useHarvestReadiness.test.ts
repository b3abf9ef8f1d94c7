import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { useHarvestReadiness } from './useHarvestReadiness';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
const mockNavigation = { popToTop: jest.fn() };
jest.mock('../../navigation/useAppNavigation', () => ({ useAppNavigation: () => mockNavigation }));

test.each([
  ['stays', 1],
  ['has left the page', 0],
])('a player who is not verified and %s reads %i notices', async (what, notices) => {
  jest.mocked(alert).mockClear();
  jest.spyOn(BackendApis, 'getGrovioKey').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getAuthenticatedUsers').mockResolvedValue({ status: 200, data: [] });
  let answer: (value: { status: number; data: [] }) => void = () => {};
  jest
    .spyOn(BackendApis, 'getAuthenticatedSubUsers')
    .mockReturnValue(new Promise((done) => (answer = done)));

  const { unmount } = await renderHook(() => useHarvestReadiness({ isLastHarvest: false }));
  if (what !== 'stays') await unmount();
  await act(async () => answer({ status: 200, data: [] }));
  expect(alert).toHaveBeenCalledTimes(notices);
});

test('a press waits for what could not be found out before', async () => {
  jest.mocked(alert).mockClear();
  jest.spyOn(BackendApis, 'getGrovioKey').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getAuthenticatedUsers').mockResolvedValue({ status: 200, data: [{}] });
  const subUsers = jest.spyOn(BackendApis, 'getAuthenticatedSubUsers').mockResolvedValue(undefined);
  const { result } = await renderHook(() => useHarvestReadiness({ isLastHarvest: false }));

  expect(await result.current.mayHarvest()).toBe(false);
  expect(alert).toHaveBeenCalledWith('오류가 발생했어요.', expect.anything(), expect.anything());
  subUsers.mockResolvedValue({ status: 200, data: [] });
  expect(await result.current.mayHarvest()).toBe(true);
});

test.each([
  ['one hour', 1, true],
  ['four hours', 4, false],
])('an account that was forgiven %s ago may harvest: %s', async (_since, hours, isAllowed) => {
  UserStore.changeUserInfo({ _id: 'me' });
  const forgivenAt = new Date(Date.now() - hours * 3_600_000).toISOString();
  const accounts = [{ subUserIdList: [{ subUserId: 'me', forgivenAt }] }];
  jest.spyOn(BackendApis, 'getGrovioKey').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getAuthenticatedUsers').mockResolvedValue({ status: 200, data: [] });
  jest
    .spyOn(BackendApis, 'getAuthenticatedSubUsers')
    .mockResolvedValue({ status: 200, data: accounts } as never);
  const { result } = await renderHook(() => useHarvestReadiness({ isLastHarvest: false }));
  expect(await result.current.mayHarvest()).toBe(isAllowed);
});
