import type { FlashListRef } from '@shopify/flash-list';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { ScrollView, Text } from 'react-native';
import { BaseRecyclingList } from './BaseRecyclingList';

/** Window width and row height of the simulated phone. */
let mockPhone = { width: 690, rowHeight: 400 };

jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: mockPhone.width, height: 800 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: mockPhone.width, height: 0 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: mockPhone.width, height: mockPhone.rowHeight }),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
async function scrollTo(y: number) {
  const layoutMeasurement = { width: mockPhone.width, height: 800 };
  const contentSize = { width: mockPhone.width, height: 24_000 };
  const nativeEvent = { contentOffset: { x: 0, y }, contentSize, layoutMeasurement };
  await act(() => fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), { nativeEvent }));
  await settle();
}

const rows = Array.from({ length: 60 }, (_, index) => `row ${index}`);

test('keeps the top row in place when the phone is folded', async () => {
  const ref = createRef<FlashListRef<string>>();
  const list = () => (
    <BaseRecyclingList
      data={rows}
      keyExtractor={(row) => row}
      ref={ref}
      renderItem={({ item }) => <Text>{item}</Text>}
    />
  );
  const { rerender } = await render(list());
  await settle();
  const { scrollTo: scrolled } = screen.UNSAFE_getByType(ScrollView).instance;
  const turnTo = async (phone: typeof mockPhone) => {
    mockPhone = phone;
    await rerender(list());
    await settle();
  };
  await turnTo({ width: 390, rowHeight: 300 });
  await turnTo({ width: 690, rowHeight: 400 });
  for (let y = 500; y <= 4100; y += 400) await scrollTo(y);
  expect(scrolled).not.toHaveBeenCalled();

  await turnTo({ width: 390, rowHeight: 300 });
  const { y } = ref.current!.getLayout(10)!;
  expect(scrolled).toHaveBeenLastCalledWith({ x: 0, y: y + 75, animated: false });

  // Scrolls to the top immediately after the phone is unfolded.
  mockPhone = { width: 690, rowHeight: 400 };
  await rerender(list());
  await act(() => ref.current!.scrollToOffset({ offset: 0, animated: true }));
  await scrollTo(2000);
  await scrollTo(0);
  expect(scrolled).toHaveBeenLastCalledWith({ x: 0, y: 0, animated: false });
});

test('turns on maintainVisibleContentPosition after the phone is folded', async () => {
  const list = (data: string[]) => (
    <BaseRecyclingList
      data={data}
      keyExtractor={(row) => row}
      maintainVisibleContentPosition={{ disabled: true }}
      renderItem={({ item }) => <Text>{item}</Text>}
    />
  );
  mockPhone = { width: 690, rowHeight: 400 };
  const { rerender } = await render(list(rows));
  await settle();
  const followsRows = () =>
    Boolean(screen.UNSAFE_getByType(ScrollView).props.maintainVisibleContentPosition);
  await scrollTo(4100);
  expect(followsRows()).toBe(false);

  mockPhone = { width: 390, rowHeight: 300 };
  await rerender(list(rows));
  await settle();
  expect(followsRows()).toBe(true);
  await rerender(list([...rows, 'next page']));
  expect(followsRows()).toBe(true);

  const [first, ...otherRows] = rows;
  await rerender(list([first!, ...otherRows.reverse()]));
  expect(followsRows()).toBe(false);
  await rerender(list(rows));
  expect(followsRows()).toBe(false);
});
