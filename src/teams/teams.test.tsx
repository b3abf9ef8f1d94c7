import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { openScreen } from '../navigation/openScreen';
import { BackendApis } from '../net/BackendApis';
import { ExplainTeamOrderBottomModal } from './ExplainTeamOrderBottomModal';
import { TeamDealItemBase } from './TeamDealItemBase';
import { TeamDealMemberAvatars } from './TeamDealMemberAvatars';
import { TeamDealUserInformationBase } from './TeamDealUserInformationBase';

afterEach(() => jest.useRealTimers());

test('a team says how many it lacks and how long it gathers, until its time is over', async () => {
  jest.useFakeTimers();
  const onEnded = jest.fn();
  const team = { informationNode: <Text>이보람</Text>, joinedMembers: 2, teamDealThreshold: 5 };
  const endedAt = Date.now() + 3_723_400;
  await openScreen({
    Page: () => (
      <TeamDealItemBase {...team} completed={false} endedAt={endedAt} onEnded={onEnded} />
    ),
  });
  screen.getByText('3명');
  screen.getByText(/^01:02:03\.\d$/);
  await act(async () => jest.advanceTimersByTime(3_700_000));
  expect(onEnded).not.toHaveBeenCalled();
  await act(async () => jest.advanceTimersByTime(30_000));
  screen.getByText('시간 만료');
  expect(onEnded).toHaveBeenCalledTimes(1);
});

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

test('whoever has read what a team is goes on', async () => {
  const leave = jest.fn();
  await openScreen({
    Page: () => <ExplainTeamOrderBottomModal modalVisible setModalVisible={leave} />,
  });
  fireEvent.press(screen.getByText('확인'));
  await waitFor(() => expect(leave).toHaveBeenCalledTimes(1));
});

test.each([true, false])(
  'faces of a team are hidden where buyers want that: %s',
  async (isHidden) => {
    const team = { memberImageUris: ['https://shop.example/face.png'], memberName: '이보람' };
    await openScreen({
      Page: () => <TeamDealUserInformationBase {...team} needsPrivacyProtection={isHidden} />,
    });
    expect(JSON.stringify(screen.toJSON()).includes('shop.example')).toBe(!isHidden);
  },
);
