import { act, render, screen } from '@testing-library/react-native';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { AppBrowsingRewardContext } from './AppBrowsingRewardContext';
import { BrowsingRewardBanner } from './BrowsingRewardBanner';
import { ScreenBrowsingRewardProvider } from './ScreenBrowsingRewardProvider';
import { BrowsingRewardStore } from './useBrowsingRewardStore';

const event = { nativeEvent: {} } as NativeSyntheticEvent<NativeScrollEvent>;
beforeEach(() => {
  jest.useFakeTimers();
  BrowsingRewardStore.resetSecondsLeftUntilReward();
  BrowsingRewardStore.enable();
});
afterEach(() => jest.useRealTimers());

function openList(disabled: boolean) {
  const app = { onScroll: jest.fn() };
  const ownOnScroll = jest.fn();
  let scroll = (_event: typeof event) => {};
  render(
    <AppBrowsingRewardContext.Provider value={app}>
      <ScreenBrowsingRewardProvider
        disabled={disabled}
        onScroll={ownOnScroll}
        render={({ onScroll, isScrolling }) => {
          scroll = onScroll;
          return <BrowsingRewardBanner isScrolling={isScrolling} renderWrapper={(pill) => pill} />;
        }}
      />
    </AppBrowsingRewardContext.Provider>,
  );
  return { app, ownOnScroll, scroll: () => act(() => scroll(event)) };
}
const isIdle = () => screen.queryByText('스크롤 해야 시간이 줄어요') !== null;

test('`isScrolling` becomes false a moment after the last scroll event', () => {
  const { app, ownOnScroll, scroll } = openList(false);
  expect(isIdle()).toBe(true);
  scroll();
  act(() => jest.advanceTimersByTime(900));
  scroll();
  act(() => jest.advanceTimersByTime(900));
  expect(isIdle()).toBe(false);
  act(() => jest.advanceTimersByTime(50));
  expect(isIdle()).toBe(true);
  expect(app.onScroll).toHaveBeenCalledTimes(2);
  expect(ownOnScroll).toHaveBeenCalledTimes(2);
});

test('the initial banner invites the user to browse the products below', () => {
  render(<BrowsingRewardBanner initial renderWrapper={(pill) => pill} />);
  screen.getByText('아래 상품을 구경해보세요');
  expect(isIdle()).toBe(false);
});

test("`disabled` stops the countdown, but not the screen's own `onScroll`", () => {
  const { app, ownOnScroll, scroll } = openList(true);
  scroll();
  expect(isIdle()).toBe(true);
  expect(app.onScroll).not.toHaveBeenCalled();
  expect(ownOnScroll).toHaveBeenCalledWith(event);
});

test('the banner disappears when the countdown has ended', () => {
  openList(false);
  const step = () => act(() => BrowsingRewardStore.decreaseSecondsLeftUntilReward());
  let rewards = 0;
  act(() => {
    for (let steps = 0; steps < 29; steps++) {
      if (BrowsingRewardStore.decreaseSecondsLeftUntilReward().shouldReward) rewards++;
    }
  });
  expect(rewards).toBe(0);
  expect(screen.getByText(/00:01/)).toBeTruthy();
  step();
  expect(screen.queryByText(/00:/)).toBeNull();
  expect(BrowsingRewardStore.decreaseSecondsLeftUntilReward()).toEqual({ shouldReward: false });
});
