import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { openScreen } from '../navigation/openScreen';
import { TeamDealItemBase } from './TeamDealItemBase';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a team says how many it lacks and how long it gathers, until its time is over', async () => {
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
