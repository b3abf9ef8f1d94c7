import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import { press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { ExplainTeamOrderBottomModal } from './ExplainTeamOrderBottomModal';
import { hasGatheringEnded } from './gatheringWindow';
import { getMemberCount } from './getMemberCount';
import { TeamDealItemBase } from './TeamDealItemBase';
import { TeamDealMemberAvatars } from './TeamDealMemberAvatars';
import { TeamDealUserInformationBase } from './TeamDealUserInformationBase';

afterEach(() => jest.useRealTimers());

test('shows the number of missing members and the remaining time until the team ends', async () => {
  jest.useFakeTimers();
  const onEnded = jest.fn();
  const team = { informationNode: <Text>이보람</Text>, joinedMembers: 2, teamDealThreshold: 5 };
  const endedAt = Date.now() + 3_723_400;
  const Page = () => (
    <TeamDealItemBase {...team} completed={false} endedAt={endedAt} onEnded={onEnded} />
  );
  await openScreen({ Page, Other: null });
  screen.getByText('3명');
  screen.getByText(/^01:02:03\.\d$/);
  await act(async () => jest.advanceTimersByTime(3_700_000));
  await act(async () => navigationRef.dispatch(StackActions.push('Other')));
  await act(async () => jest.advanceTimersByTime(30_000));
  // The team has ended, but `onEnded` waits until the user returns to the screen.
  expect(onEnded).not.toHaveBeenCalled();
  await act(async () => navigationRef.goBack());
  await act(async () => jest.advanceTimersByTime(1000));
  screen.getByText('시간 만료');
  expect(onEnded).toHaveBeenCalledTimes(1);
});

test('loads all members of a large team when the user expands it', async () => {
  const members = Array.from({ length: 28 }, (_, index) => ({
    userId: `${index}`,
    userName: `팀원 ${index}`,
  }));
  const team = { _id: 'team', teamDealThreshold: 30, membersNum: 28 };
  const load = jest.spyOn(BackendApis, 'getTeamDealMembersInfo').mockResolvedValue({
    status: 200,
    data: { ...team, membersInfo: members },
  } as never);
  const order = { teamDealInfo: { ...team, membersInfo: members.slice(0, 2) } } as never;
  await openScreen({ Page: () => <TeamDealMemberAvatars correspondingOrder={order} /> });
  screen.getByText('30명 중 28명 모집 완료');
  await press('참가 인원 보기');
  expect(load).toHaveBeenCalledWith('team');
  screen.getByLabelText('팀원 27');
  await press('참가 인원 닫기');
  expect(screen.queryByLabelText('팀원 27')).toBeNull();
});

test("shows the user's avatar while the team is unknown", async () => {
  UserStore.changeUserInfo({ _id: 'me', userImageUri: 'https://shop.example/me.png' });
  await openScreen({ Page: () => <TeamDealMemberAvatars correspondingOrder={{}} /> });
  expect(JSON.stringify(screen.toJSON())).toContain('me.png');
});

test('the button "확인" closes the explanation of team purchases', async () => {
  const closeScreen = jest.fn();
  await openScreen({
    Page: () => <ExplainTeamOrderBottomModal modalVisible setModalVisible={closeScreen} />,
  });
  fireEvent.press(screen.getByText('확인'));
  await waitFor(() => expect(closeScreen).toHaveBeenCalledTimes(1));
});

test.each([
  ['hides the photos of members if the product needs privacy', true],
  ['shows the photos of members if the product needs no privacy', false],
])('%s', async (_label, isHidden) => {
  const team = { memberImageUris: ['https://shop.example/face.png'], memberName: '이보람' };
  await openScreen({
    Page: () => <TeamDealUserInformationBase {...team} needsPrivacyProtection={isHidden} />,
  });
  expect(JSON.stringify(screen.toJSON()).includes('shop.example')).toBe(!isHidden);
});

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();
test.each([
  ['is closed after 25 hours', true, { createdAt: hoursAgo(25) }, false],
  ['is open for new members after 23 hours', false, { createdAt: hoursAgo(23) }, false],
  [
    'is open for new members again after a restart',
    false,
    { createdAt: hoursAgo(30), restartedAt: hoursAgo(1) },
    false,
  ],
  ['is closed if the order is marked as finished', true, { createdAt: hoursAgo(1) }, true],
])('a team %s', (_label, hasEnded, teamDealInfo, isFinishedGathering) => {
  expect(hasGatheringEnded({ teamDealInfo, isFinishedGathering } as Order)).toBe(hasEnded);
});

test.each([
  ['is 1 if the team is unknown', {}, 1],
  [
    'is the number of loaded members if `membersNum` is lower',
    { membersInfo: [{}, {}, {}], membersNum: 2 },
    3,
  ],
  ['is `membersNum` if not all members are loaded', { membersInfo: [{}, {}], membersNum: 28 }, 28],
])('the number of members %s', (_label, team, count) => {
  expect(getMemberCount(team as never)).toBe(count);
});
