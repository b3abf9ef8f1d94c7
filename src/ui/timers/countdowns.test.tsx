import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, Profiler } from 'react';
import { Text } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import { readServerClock } from '../../stores/serverClock';
import { IntersectionObserverContext } from '../visibility/IntersectionObserverContext';
import type { ViewObserver } from '../visibility/ViewObserver';
import { VisibilityProvider } from '../visibility/VisibilityProvider';
import { BlackTextTimer } from './BlackTextTimer';
import { GrayTextTimer } from './GrayTextTimer';
import { ImageTextTimer } from './ImageTextTimer';
import { Timer } from './Timer';
import { WhiteTextTimer } from './WhiteTextTimer';

const start = new Date('2024-03-05T09:00:00+09:00');
beforeEach(() => jest.useFakeTimers({ now: start }));
afterEach(() => jest.useRealTimers());

const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const texts = () => screen.UNSAFE_getAllByType(Text).map((text) => text.props.children);

// A countdown that ends in 26:03:04.
const clock = {
  timeStamp: start.getTime() + 93_784_000,
  timerMinutes: 0,
  interval: 1000,
  isEventDeal: true,
};
test.each([
  ['black text', <BlackTextTimer key="" {...clock} />, ['26:03:04']],
  [
    'gray text after a label',
    <GrayTextTimer key="" {...clock} text="남은 시간 " />,
    ['남은 시간 26:03:04'],
  ],
  ['band on an image', <ImageTextTimer key="" {...clock} />, ['26:03:04']],
  ['tag', <WhiteTextTimer key="" {...clock} isBoxDesigned isTagDesigned />, ['26:03:04']],
  [
    'small boxes',
    <WhiteTextTimer key="" {...clock} isSmallBoxDesigned />,
    ['26', ':', '03', ':', '04'],
  ],
  [
    'large boxes',
    <WhiteTextTimer key="" {...clock} isLargeBoxDesigned />,
    ['26', ':', '03', ':', '04'],
  ],
  ['no boxes', <WhiteTextTimer key="" {...clock} isNonBoxDesigned />, ['26', ':', '03', ':', '04']],
  ['one box per digit', <WhiteTextTimer key="" {...clock} isBoxDesigned />, [...'26:03:04']],
])('renders the remaining time in the design "%s"', (_name, timer, expectedTexts) => {
  render(timer);
  expect(texts()).toEqual(expectedTexts);
});

test('counts down second by second, ends once and stays at zero', () => {
  const onTimeEnd = jest.fn();
  render(
    <WhiteTextTimer
      interval={1000}
      onlySeconds
      onTimeEnd={onTimeEnd}
      timerMinutes={0.5}
      timeStamp={start}
    />,
  );
  const shownTexts = [texts()[0]];
  for (let second = 0; second < 29; second++) {
    advanceTime(1000);
    shownTexts.push(texts()[0]);
  }
  expect(shownTexts).toEqual(Array.from({ length: 30 }, (_, second) => String(30 - second)));
  expect(onTimeEnd).not.toHaveBeenCalled();
  advanceTime(60_000);
  expect(texts()).toEqual(['00:00:00']);
  expect(onTimeEnd).toHaveBeenCalledTimes(1);
});

test('calls `onTimeEnd` after one `interval` if the countdown has already ended at the first render', () => {
  const onTimeEnd = jest.fn();
  render(<BlackTextTimer interval={1000} onTimeEnd={onTimeEnd} timeStamp={0} />);
  expect(texts()).toEqual(['00:00:00']);
  advanceTime(900);
  expect(onTimeEnd).not.toHaveBeenCalled();
  advanceTime(100);
  expect(onTimeEnd).toHaveBeenCalledTimes(1);
  advanceTime(5000);
  expect(onTimeEnd).toHaveBeenCalledTimes(1);
});

test('shows nothing without a date', () => {
  const onTimeEnd = jest.fn();
  render(<BlackTextTimer onTimeEnd={onTimeEnd} timeStamp={undefined} />);
  advanceTime(10_000);
  expect(texts()).toEqual(['']);
  expect(onTimeEnd).not.toHaveBeenCalled();
});

test('a hundred countdowns share one timer', () => {
  const renderCounts = { owner: 0, minutes: 0, days: 0 };
  const fifty = (timerMinutes: number) =>
    Array.from({ length: 50 }, (_, index) => (
      <BlackTextTimer
        key={String(index)}
        interval={1000}
        timerMinutes={timerMinutes}
        timeStamp={start}
      />
    ));
  function Owner() {
    renderCounts.owner++;
    return (
      <>
        <Profiler id="minutes" onRender={() => renderCounts.minutes++}>
          {fifty(30)}
        </Profiler>
        <Profiler id="days" onRender={() => renderCounts.days++}>
          {fifty(3010)}
        </Profiler>
      </>
    );
  }
  render(<Owner />);
  expect(jest.getTimerCount()).toBe(1);
  for (let second = 0; second < 10; second++) advanceTime(1000);
  expect(renderCounts).toEqual({ owner: 1, minutes: 1 + 10, days: 1 });
  screen.unmount();
  expect(jest.getTimerCount()).toBe(0);
});

test("a countdown doesn't tick while another screen is open", () => {
  let isFocused = true;
  const focused = new Set<() => void>();
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_event: string, listener: () => void) => {
      focused.add(listener);
      return () => focused.delete(listener);
    },
  } as unknown as ComponentProps<typeof NavigationContext.Provider>['value'];
  render(
    <NavigationContext.Provider value={navigation}>
      <BlackTextTimer {...clock} />
    </NavigationContext.Provider>,
  );
  isFocused = false;
  advanceTime(3000);
  expect(texts()).toEqual(['26:03:04']);
  isFocused = true;
  act(() => {
    for (const listener of focused) listener();
  });
  expect(texts()).toEqual(['26:03:01']);
});

describe('the Timer component', () => {
  // Loads the server time, because `Timer` calls `onEnded` only after this request.
  beforeEach(async () => {
    const data = start.toISOString();
    jest.spyOn(BackendApis, 'getCurrentDate').mockResolvedValue({ status: 200, data });
    await readServerClock();
  });

  const render_ = ({ leftTimes, isEnded }: { leftTimes: number; isEnded: boolean }) => (
    <Text>{isEnded ? 'ended' : String(leftTimes)}</Text>
  );

  test('calls `onEnded` only once', async () => {
    const onEnded = jest.fn();
    const timer = () => (
      <Timer endedAt={start.getTime() + 2000} onEnded={() => onEnded()} render={render_} />
    );
    const { rerender } = render(timer());
    expect(texts()).toEqual(['2000']);
    advanceTime(1000);
    expect(texts()).toEqual(['1000']);
    advanceTime(1000);
    expect(texts()).toEqual(['ended']);
    rerender(timer());
    advanceTime(5000);
    // Moves the clock forward. `onEnded` must not be called again.
    const data = new Date(Date.now() + 3000).toISOString();
    jest.spyOn(BackendApis, 'getCurrentDate').mockResolvedValue({ status: 200, data });
    await act(() => readServerClock(true));
    advanceTime(1000);
    expect(onEnded).toHaveBeenCalledTimes(1);
  });

  test('ends immediately if `endedAt` has passed', () => {
    const onEnded = jest.fn();
    render(<Timer endedAt="2024-01-01T00:00:00Z" onEnded={onEnded} render={render_} />);
    expect(texts()).toEqual(['ended']);
    expect(onEnded).toHaveBeenCalledTimes(1);
  });

  test('the countdown never ends if `endedAt` is missing', () => {
    render(<Timer render={render_} />);
    advanceTime(5000);
    expect(texts()).toEqual(['Infinity']);
  });

  test("the countdown doesn't tick while it is scrolled out of view", async () => {
    const onEnded = jest.fn();
    let setVisible = (_intersecting: boolean) => {};
    const observe: ViewObserver['observe'] = ({ onEntry }) => {
      setVisible = (intersecting) => act(() => onEntry({ intersecting }));
      return () => {};
    };
    const timer = (left: number) => (
      <IntersectionObserverContext.Provider value={{ observer: { observe } as never }}>
        <VisibilityProvider testID="section">
          <Timer endedAt={start.getTime() + left} onEnded={onEnded} render={render_} />
        </VisibilityProvider>
      </IntersectionObserverContext.Provider>
    );
    const { rerender } = render(timer(9000));
    fireEvent(screen.getByTestId('section'), 'layout', {});
    setVisible(false);
    expect(jest.getTimerCount()).toBe(0);
    advanceTime(3000);
    rerender(timer(9000));
    expect(texts()).toEqual(['9000']);
    rerender(timer(8000));
    expect(texts()).toEqual(['5000']);
    advanceTime(1000);
    setVisible(true);
    expect(texts()).toEqual(['4000']);
    setVisible(false);
    advanceTime(5000);
    expect(onEnded).not.toHaveBeenCalled();
    setVisible(true);
    expect(texts()).toEqual(['ended']);
    expect(onEnded).toHaveBeenCalledTimes(1);
  });
});
