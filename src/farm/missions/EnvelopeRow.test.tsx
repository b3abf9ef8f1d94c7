import { fireEvent, render, screen } from '@testing-library/react-native';
import { EnvelopeRow } from './EnvelopeRow';

afterEach(() => jest.useRealTimers());

test.each([
  ['later today', '12:00', '13:30에 가능해요', '09:30'],
  ['four hours after the previous one', '12:00', '지금 가능해요', '07:59'],
  ['tomorrow', '22:00', '내일 다시 가능해요', '20:30'],
  ['at once if the user has opened none', '12:00', '지금 가능해요', undefined],
])('the user can open the next envelope %s', (_label, now, expectedText, lastOpened) => {
  const timeToday = (time: string) => new Date(`2030-01-01T${time}:00+09:00`);
  jest.useFakeTimers({ now: timeToday(now) });
  const openedCount = lastOpened ? 2 : 0;
  render(
    <EnvelopeRow
      lastOpenedAt={lastOpened && timeToday(lastOpened).toISOString()}
      openedCount={openedCount}
    />,
  );
  screen.getByText(expectedText);
  const openedEnvelopes = screen.UNSAFE_queryAllByProps({ source: 'EnvelopeOpenedCaptioned' });
  // If the next envelope comes tomorrow, all envelopes are shown closed.
  expect(openedEnvelopes).toHaveLength(expectedText.startsWith('내일') ? 0 : openedCount);
});

test('disables the mission button once the mission is completed', () => {
  const mission = { seconds: 30, onPress: jest.fn() };
  const row = (isCompleted: boolean) => (
    <EnvelopeRow hiddenMission={{ ...mission, isCompleted }} openedCount={0} />
  );
  const { rerender } = render(row(false));
  fireEvent.press(screen.getByText('받기'));
  rerender(row(true));
  fireEvent.press(screen.getByText('완료'));
  expect(mission.onPress).toHaveBeenCalledTimes(1);
});
