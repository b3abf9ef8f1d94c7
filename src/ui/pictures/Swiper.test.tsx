import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { ScrollView, Text } from 'react-native';
import { Swiper } from './Swiper';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const banners = (...names: string[]) => names.map((name) => ({ name }));
const getRenderedTexts = () => screen.UNSAFE_getAllByType(Text).map((text) => text.props.children);

function swipeTo(page: number) {
  const scroller = screen.UNSAFE_getByType(ScrollView);
  fireEvent(scroller, 'scrollBeginDrag');
  fireEvent.scroll(scroller, { nativeEvent: { contentOffset: { x: page * 100, y: 0 } } });
  fireEvent(scroller, 'scrollEndDrag');
  advanceTime(200);
}

const carousel = (data: { name: string }[], onSnap = (_page: number) => {}, autoplay = false) => (
  <Swiper
    autoplay={autoplay}
    data={data}
    onSnap={onSnap}
    renderItem={({ name }) => <Text>{name}</Text>}
    width={100}
  />
);

test('continues at the other end after a swipe past the first or last page', () => {
  const pages: number[] = [];
  render(carousel(banners('a', 'b', 'c', 'd', 'e'), (page) => pages.push(page)));
  swipeTo(2);
  swipeTo(6);
  swipeTo(0);
  expect(pages).toEqual([1, 2, 1, 5]);
  expect(screen.getByText('5/5')).toBeTruthy();
});

test('returns to the first page when the data changes', () => {
  const { rerender } = render(carousel(banners('a', 'b', 'c', 'd', 'e', 'f', 'g', 'h')));
  swipeTo(5);
  rerender(carousel(banners('i', 'j', 'k', 'l', 'm', 'n', 'o', 'p')));
  advanceTime(0);
  expect(screen.getByText('1/8')).toBeTruthy();
  expect(screen.getByText('i')).toBeTruthy();
  // Only pages near the visible page have content.
  expect(getRenderedTexts()).not.toContain('m');
});

test('advances automatically, but not while it is touched', () => {
  render(carousel(banners('a', 'b', 'c'), undefined, true));
  advanceTime(5000);
  expect(screen.getByText('2/3')).toBeTruthy();
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'touchStart');
  advanceTime(20_000);
  expect(screen.getByText('2/3')).toBeTruthy();
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'touchEnd');
  advanceTime(6000);
  expect(screen.queryByText('2/3')).toBeNull();
});

test('starts again after the last page', () => {
  render(carousel(banners('a', 'b'), undefined, true));
  advanceTime(5000);
  expect(screen.getByText('2/2')).toBeTruthy();
  advanceTime(5000);
  expect(screen.getByText('1/2')).toBeTruthy();
});

test('does not advance while another screen covers it', () => {
  let isFocused = false;
  const navigation = { isFocused: () => isFocused };
  render(
    <NavigationContext.Provider
      value={navigation as ComponentProps<typeof NavigationContext.Provider>['value']}
    >
      {carousel(banners('a', 'b', 'c'), undefined, true)}
    </NavigationContext.Provider>,
  );
  advanceTime(20_000);
  expect(screen.getByText('1/3')).toBeTruthy();
  isFocused = true;
  advanceTime(5000);
  expect(screen.getByText('2/3')).toBeTruthy();
});

test('renders nothing without data', () => {
  render(carousel([]));
  expect(screen.toJSON()).toBeNull();
});
