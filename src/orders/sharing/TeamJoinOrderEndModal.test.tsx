/*
 * Opens the dialog with an order that knows only one of three members, so that its visibility
 * depends on the members that the mocked backend returns.
 */
import { screen } from '@testing-library/react-native';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { TeamJoinOrderEndModal } from './TeamJoinOrderEndModal';

const friend = (userId: string) => ({ userId, userName: userId });
test.each([
  ['congratulates when all members have joined', ['me', 'you', 'they'], true],
  ["doesn't congratulate while a member is missing", ['me', 'you'], false],
])('%s', async (_label, members, isShown) => {
  // With 1 of 3 members, the order counts as incomplete, which forces the request.
  const order = {
    _id: 'order',
    teamDealId: 'team',
    itemInfo: { itemTitle: '꿀사과' },
    teamDealInfo: { membersInfo: [friend('me')], teamDealThreshold: 3 },
  } as Order;
  // The answer has no threshold, so the order's own value of 3 must survive the merge.
  const getTeamDealMembersInfo = jest
    .spyOn(BackendApis, 'getTeamDealMembersInfo')
    .mockResolvedValue({
      status: 200,
      data: { membersInfo: members.map(friend) },
    } as never);
  await openScreen({ List: () => <TeamJoinOrderEndModal orderFromPushNotification={order} /> });
  expect(getTeamDealMembersInfo).toHaveBeenCalledWith('team');
  // Checks the title and the text below it.
  for (const text of ['팀구매 성공!', '팀구매가 성사되었어요!'])
    expect(Boolean(screen.queryByText(text))).toBe(isShown);
});
