import { QueryClientProvider } from '@tanstack/react-query';
import { render, screen, waitFor } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { press } from '../../platform/pressInTest';
import { WindowInTest } from '../../platform/WindowInTest';
import { queryClient } from '../../stores/queryClient';
import { type FarmInviteModalName, FarmInviteModals } from './FarmInviteModals';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

afterEach(() => jest.restoreAllMocks());

const createModals = (openModal: FarmInviteModalName | undefined, onRewarded = () => {}) => (
  <WindowInTest>
    <QueryClientProvider client={queryClient}>
      <FarmInviteModals
        onClose={() => {}}
        onRewarded={onRewarded}
        sharing={{} as never}
        openModal={openModal}
      />
    </QueryClientProvider>
  </WindowInTest>
);
const mockInvitedFriends = (invited: number, maxInviteCount?: number) => {
  const friends = Array.from({ length: invited }, (_, index) => ({
    water: index ? 10 : undefined,
  }));
  jest.spyOn(BackendApis, 'getInviteList').mockResolvedValueOnce(friends as never);
  jest
    .spyOn(BackendApis, 'getLastClearedInviteQuestTime')
    .mockResolvedValueOnce({ status: 200, buttonClickable: true });
  const dailyInviteInfo = { maxInviteCount } as never;
  jest.spyOn(BackendApis, 'getDailyInviteInfo').mockResolvedValueOnce({ dailyInviteInfo });
};

test("doesn't offer a claimed reward again while the refetch is in flight", async () => {
  mockInvitedFriends(3);
  jest.spyOn(BackendApis, 'clearedInviteQuest').mockResolvedValue({ status: 200 });
  const onRewarded = jest.fn();
  const dialog = (openModal?: 'quest') => createModals(openModal, onRewarded);
  const { rerender } = await render(dialog('quest'));
  await press('비료 받기');
  await waitFor(() => expect(onRewarded).toHaveBeenCalledTimes(1));
  await rerender(dialog());

  jest.spyOn(BackendApis, 'getInviteList').mockReturnValue(new Promise(() => {}));
  await rerender(dialog('quest'));
  expect(await screen.findByLabelText('내일 또 만나요')).toBeTruthy();
});

test.each([
  [9, 'can invite another', false],
  [10, 'is full', true],
])(
  'offers another invitation only to users with fewer than 10 friends (tested with %i friends)',
  async (count, _label, isFull) => {
    jest.spyOn(BackendApis, 'getGganbuList').mockResolvedValue(Array(count).fill({}) as never);
    await render(createModals('friend'));
    await waitFor(() =>
      expect(screen.queryAllByLabelText('친구 초대하기')).toHaveLength(isFull ? 0 : 1),
    );
    expect(screen.queryAllByText('농장 친구가 꽉 찼어요.')).toHaveLength(isFull ? 1 : 0);
  },
);

test("shows the user's rewards for invited friends, and buttons to invite more friends", async () => {
  mockInvitedFriends(2, 5);
  await render(createModals('quest'));
  await screen.findByText('친구 5명을 초대하면 비료를 받아요.');
  expect(screen.getAllByLabelText('친구 초대하기')).toHaveLength(4);
  for (const source of ['GrovioDailyInviteFert', 'GrovioDailyInviteReward10'])
    expect(screen.UNSAFE_getAllByProps({ source }).length).toBeGreaterThan(0);
});

test.each(['getInviteList', 'getLastClearedInviteQuestTime'] as const)(
  'offers a retry if `%s` fails, instead of an empty list or a claimed reward',
  async (request) => {
    mockInvitedFriends(3);
    mockInvitedFriends(3);
    jest.spyOn(BackendApis, request).mockReset().mockResolvedValueOnce(undefined);
    await render(createModals('quest'));
    await screen.findByText('불러오지 못했어요.');
    // Only the button at the bottom, and no empty places for friends.
    expect(screen.getAllByLabelText('친구 초대하기')).toHaveLength(1);
    mockInvitedFriends(3);
    await press('다시 시도');
    await screen.findByLabelText('비료 받기');
  },
);

test("doesn't notify the game of a reward that the backend refused", async () => {
  mockInvitedFriends(3);
  jest.spyOn(BackendApis, 'clearedInviteQuest').mockResolvedValue({ status: 500 });
  const onRewarded = jest.fn();
  await render(createModals('quest', onRewarded));
  await press('비료 받기');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith('', '보상을 받지 못했어요. 잠시 후 다시 시도해주세요.'),
  );
  expect(onRewarded).not.toHaveBeenCalled();
});
