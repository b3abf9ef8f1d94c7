/*
 * Runs `useHarvestGuard` alone against faked answers to four requests: game key, game data,
 * authenticated users and sub-users. The hook starts loading when it mounts, so the first answers
 * must be in place before `renderHook`; answers changed later show what a tap loads. `isRipe` and
 * `canHarvest` are checked separately, because the first is a plain value and the second is
 * asynchronous and may show an alert. Tests write to `UserStore` and `GameStore` directly.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Crop } from '../../net/endpoints/farm';
import { alert } from '../../platform/dialogs';
import { answerDialog } from '../../platform/pressInTest';
import { GameStore } from '../../stores/GameStore';
import { UserStore } from '../../stores/UserStore';
import { useHarvestGuard } from './useHarvestGuard';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
const mockNavigation = { popToTop: jest.fn(), push: jest.fn() };
jest.mock('../../navigation/useAppNavigation', () => ({ useAppNavigation: () => mockNavigation }));

// The number is both the expected count of alerts and the switch between the cases: 0 means that
// the user leaves before the response arrives.
test.each([
  ['asks an unverified user to verify their identity', 1],
  ['shows no alert if the user has already left the page', 0],
])('%s', async (_label, notices) => {
  jest.mocked(alert).mockClear();
  jest.spyOn(BackendApis, 'getGrovioKey').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getAuthenticatedUsers').mockResolvedValue({ status: 200, data: [] });
  // Holds the `resolve` function of the pending request, so the test decides when the response
  // arrives. In the second case, that is after the hook has been unmounted.
  let resolveResponse: (value: { status: number; data: [] }) => void = () => {};
  jest
    .spyOn(BackendApis, 'getAuthenticatedSubUsers')
    .mockReturnValue(new Promise((resolve) => (resolveResponse = resolve)));

  const { unmount } = await renderHook(() => useHarvestGuard({ isLastHarvest: false }));
  if (!notices) await unmount();
  await act(async () => resolveResponse({ status: 200, data: [] }));
  expect(alert).toHaveBeenCalledTimes(notices);
  if (!notices) return;
  await answerDialog('확인');
  // If the user leaves the identity check, the app returns to the tabs.
  expect(mockNavigation.push).toHaveBeenCalledWith(
    'SelfAuthenticationScreen',
    expect.objectContaining({ onLeave: mockNavigation.popToTop }),
  );
});

// The second column is the answer to the repeated request. An empty list of sub-users is enough
// there, because the authenticated users already contain an entry.
test.each([
  ['getAuthenticatedUsers', [{}]],
  ['getAuthenticatedSubUsers', []],
] as const)('if the request %s fails, the next tap repeats it', async (name, data) => {
  jest.mocked(alert).mockClear();
  jest.spyOn(BackendApis, 'getGrovioKey').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue({ status: 200, data: {} });
  jest.spyOn(BackendApis, 'getAuthenticatedUsers').mockResolvedValue({ status: 200, data: [{}] });
  jest.spyOn(BackendApis, 'getAuthenticatedSubUsers').mockResolvedValue({ status: 200, data: [] });
  // Spying on a method again returns the existing spy, so the failure replaces the good answer of
  // just this one request.
  const failingRequest = jest.spyOn(BackendApis, name as 'getAuthenticatedUsers');
  failingRequest.mockResolvedValue({ status: 500 });
  const { result } = await renderHook(() => useHarvestGuard({ isLastHarvest: false }));

  expect(await result.current.canHarvest()).toBe(false);
  expect(alert).toHaveBeenCalledWith('오류가 발생했어요.', expect.anything());
  failingRequest.mockResolvedValue({ status: 200, data: [...data] });
  expect(await result.current.canHarvest()).toBe(true);
});

// The last column is how many hours ago the exemption was granted. One hour is still accepted and
// four hours are not, and an entry for 'other' doesn't help the user 'me'.
test.each([
  ['allows a harvest while the user is exempt from identity verification', true, 'me', 1],
  ['refuses a harvest after the exemption from identity verification has expired', false, 'me', 4],
  ['refuses a harvest if only another user is exempt from verification', false, 'other', 1],
])('%s', async (_label, isAllowed, subUserId, hours) => {
  UserStore.changeUserInfo({ _id: 'me' });
  const forgivenAt = new Date(Date.now() - hours * 3_600_000).toISOString();
  const accounts = [{ subUserIdList: [{ subUserId, forgivenAt }] }];
  jest.spyOn(BackendApis, 'getGrovioKey').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue({ status: 200, data: {} });
  // With no authenticated user, the exemption alone decides the result.
  jest.spyOn(BackendApis, 'getAuthenticatedUsers').mockResolvedValue({ status: 200, data: [] });
  jest
    .spyOn(BackendApis, 'getAuthenticatedSubUsers')
    .mockResolvedValue({ status: 200, data: accounts } as never);
  const { result } = await renderHook(() => useHarvestGuard({ isLastHarvest: false }));
  expect(await result.current.canHarvest()).toBe(isAllowed);
});

test.each([
  ['still grows', {}, undefined],
  [
    'was harvested',
    { finishedcompletedAt: '2026-05-01T00:00:00Z', isEnded: true },
    '이미 수확한 농작물이에요.',
  ],
])(
  "a tap on the harvest button loads missing data, but doesn't harvest a crop that %s",
  async (...crop) => {
    const [, data, alertTitle] = crop;
    jest.mocked(alert).mockClear();
    jest.spyOn(BackendApis, 'getGrovioKey').mockResolvedValue(undefined);
    jest.spyOn(BackendApis, 'getAuthenticatedUsers').mockResolvedValue({ status: 200, data: [{}] });
    jest
      .spyOn(BackendApis, 'getAuthenticatedSubUsers')
      .mockResolvedValue({ status: 200, data: [] });
    const game = jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue(undefined);
    const { result } = await renderHook(() => useHarvestGuard({ isLastHarvest: false }));
    // As long as the game data is missing, the hook reports a ripe crop, so the button can be
    // tapped and the tap can load the data.
    await waitFor(() => expect(result.current.isRipe).toBe(true));
    game.mockResolvedValue({ status: 200, data });
    expect(await act(() => result.current.canHarvest())).toBe(false);
    expect(jest.mocked(alert).mock.lastCall?.[0]).toBe(alertTitle);
    // After loading, the growing crop is no longer ripe and is refused without an alert. The
    // harvested one stays ripe, and the alert explains the refusal.
    expect(result.current.isRipe).toBe(Boolean(alertTitle));
  },
);

const finishedcompletedAt = '2026-05-01T00:00:00Z';
const shipped = { shippingLoggedAt: '2026-05-02T00:00:00Z' };
// The columns are the crop, the options of the hook and, if a harvest is refused, the title of the
// alert. A last harvest and a 'potatoTeam' count as ripe without `finishedcompletedAt`, while a
// shipped crop doesn't count despite having it.
test.each<[string, boolean, Crop, { isLastHarvest?: boolean; grovioItemType?: string }, string?]>([
  ['still grows', false, {}, {}],
  ['has grown', true, { finishedcompletedAt }, {}],
  ['was shipped', false, { finishedcompletedAt, permanentMarks: shipped }, {}],
  ['was harvested', true, { finishedcompletedAt, isEnded: true }, {}, '이미 수확한 농작물이에요.'],
  ['is the last one of the game', true, {}, { isLastHarvest: true }],
  ['belongs to a team', true, {}, { grovioItemType: 'potatoTeam' }],
])('for a crop that %s, `isRipe` is %s', async (_label, isRipe, farm, options, ...[alertTitle]) => {
  const { isLastHarvest = false, grovioItemType = '' } = options;
  GameStore.setGrovioItemType(grovioItemType);
  jest.spyOn(BackendApis, 'getGrovioKey').mockResolvedValue({ status: 200, data: { key: 'new' } });
  // The lists of users are empty, so this exception has to stand in for the identity check. It is
  // false for the last harvest, which is allowed all the same.
  const data = { ...farm, authenticateException: !isLastHarvest };
  jest.spyOn(BackendApis, 'getGrovioUserData').mockResolvedValue({ status: 200, data });
  jest.spyOn(BackendApis, 'getAuthenticatedUsers').mockResolvedValue({ status: 200, data: [] });
  jest.spyOn(BackendApis, 'getAuthenticatedSubUsers').mockResolvedValue({ status: 200, data: [] });
  const open = (grovioKey: string) =>
    renderHook(() => useHarvestGuard({ isLastHarvest, grovioKey }));
  const { result } = await open('new');
  await waitFor(() => expect(result.current.isRipe).toBe(isRipe));
  expect(await result.current.canHarvest()).toBe(!alertTitle);
  expect(result.current.isRipe).toBe(isRipe);
  expect(jest.mocked(alert).mock.lastCall?.[0]).toBe(alertTitle);
  // The farming game has issued a new key, so a page with the old key can't harvest.
  const { result: olderPage } = await open('old');
  expect(await olderPage.current.canHarvest()).toBe(false);
  // The store ends up with the key from the server, not with the old one that the page was opened
  // with.
  expect(UserStore.grovioKey).toBe('new');
});
