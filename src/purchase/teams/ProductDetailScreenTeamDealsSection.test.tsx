/*
 * Renders the section with five teams, one for each case that its filter, sorting and join check
 * tell apart. The purchase hook is replaced, so the test ends where the section calls `buy`. The
 * presses build on each other, because `mockBuy` keeps its calls from one step to the next.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../../navigation/screensInTest';
import { autoDismissDialogs, press } from '../../platform/pressInTest';
import { UserStore } from '../../stores/UserStore';
import { ProductDetailScreenTeamDealsSection } from './ProductDetailScreenTeamDealsSection';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  // Fragments return the record they are given, so the teams below use the aliased field names,
  // such as `teamDealThreshold` for `threshold`.
  useFragment: (_document: unknown, record: unknown) => record,
}));
const mockBuy = jest.fn();
jest.mock('../entry/usePurchase', () => ({
  usePurchase: () => ({ buy: mockBuy, teamDealThreshold: 3 }),
}));

test("lists the team from a friend's link before the other teams", async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  const team = (name: string, { members = [] as string[], isCompleted = false } = {}) => ({
    _id: `team of ${name}`,
    isCompleted,
    creator: { _id: name, name },
    membersInfo: [name, ...members].map((_id) => ({ _id })),
    createdAt: new Date().toISOString(),
    teamDealThreshold: 3,
  });
  const teamDeals = [
    team('me'),
    team('이보람', { isCompleted: true }),
    team('박서준', { members: ['me'] }),
    team('정다온'),
    team('최하늘'),
  ];
  const sectionProps = {
    productRef: { id: 'apple', teamDeals },
    params: { teamDealId: 'team of 최하늘' },
  } as never as Parameters<typeof ProductDetailScreenTeamDealsSection>[0];
  await openScreen({ Page: () => <ProductDetailScreenTeamDealsSection {...sectionProps} /> });
  const buttons = screen.getAllByLabelText(/님의 팀에 참여하기$/);
  expect(buttons.map(({ props }) => props.accessibilityLabel.slice(0, 2))).toEqual([
    '최하',
    '박서',
    '정다',
  ]);
  // These are the places left: 3 - 1 = 2 for a creator alone, and 3 - 2 = 1 for the team that the
  // user is in.
  expect(screen.getAllByText(/^\d명$/).map(({ props }) => props.children)).toEqual([
    '2명',
    '1명',
    '2명',
  ]);
  await act(async () => fireEvent.press(buttons[2]!));
  expect(mockBuy.mock.calls).toEqual([['listedTeam', 'team of 정다온']]);

  const alertSpy = autoDismissDialogs();
  // The user is already in this team, so a dialog appears and the number of `buy` calls stays at
  // 1.
  await act(async () => fireEvent.press(buttons[1]!));
  expect(alertSpy).toHaveBeenCalledTimes(1);
  expect(mockBuy).toHaveBeenCalledTimes(1);
  // The dialog with the team's details also has a button to join the team.
  await press(/^최하/);
  await press('팀구매 참여하기');
  await waitFor(() => expect(mockBuy.mock.lastCall).toEqual(['listedTeam', 'team of 최하늘']));
});
