import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../navigation/openScreen';
import { BackendApis } from '../net/BackendApis';
import { TeamDealMemberAvatars } from './TeamDealMemberAvatars';

test('a large team, of which the first members are known, is loaded whole for who asks', async () => {
  const members = Array.from({ length: 28 }, (_, place) => ({
    userId: `${place}`,
    userName: `팀원 ${place}`,
  }));
  const team = { _id: 'team', teamDealThreshold: 30, membersNum: 28 };
  const load = jest.spyOn(BackendApis, 'getTeamDealMembersInfo').mockResolvedValue({
    status: 200,
    data: { ...team, membersInfo: members },
  } as never);
  const order = { teamDealInfo: { ...team, membersInfo: members.slice(0, 2) } } as never;
  await openScreen({ Page: () => <TeamDealMemberAvatars correspondingOrder={order} /> });
  screen.getByText('30명 중 28명 모집 완료');
  await act(async () => fireEvent.press(screen.getByText('참가 인원 보기')));
  expect(load).toHaveBeenCalledWith('team');
  screen.getByLabelText('팀원 27');
  await act(async () => fireEvent.press(screen.getByText('참가 인원 닫기')));
  expect(screen.queryByLabelText('팀원 27')).toBeNull();
});
