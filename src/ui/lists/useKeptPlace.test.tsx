import type { FlashListRef } from '@shopify/flash-list';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { ScrollView, Text } from 'react-native';
import { BaseRecyclingList } from './BaseRecyclingList';

/** The phone, and how high a row is on it. */
let mockPhone = { width: 690, rowHeight: 400 };

jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: mockPhone.width, height: 800 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: mockPhone.width, height: 0 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: mockPhone.width, height: mockPhone.rowHeight }),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const rows = Array.from({ length: 60 }, (_, place) => `row ${place}`);

test('who folds the phone goes on with the row that was on top, and as much of it', async () => {
  const ref = createRef<FlashListRef<string>>();
  const list = () => (
    <BaseRecyclingList
      data={rows}
      keyExtractor={(row) => row}
      ref={ref}
      renderItem={({ item }) => <Text>{item}</Text>}
    />
  );
  const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
  const { rerender } = await render(list());
  await settle();
  const scroller = screen.UNSAFE_getByType(ScrollView);
  const { scrollTo } = scroller.instance;
  const turnTo = async (phone: typeof mockPhone) => {
    mockPhone = phone;
    await rerender(list());
    await settle();
  };
  await turnTo({ width: 390, rowHeight: 300 });
  await turnTo({ width: 690, rowHeight: 400 });
  for (let y = 500; y <= 4100; y += 400) {
    const layoutMeasurement = { width: 690, height: 800 };
    const contentSize = { width: 690, height: 24_000 };
    const nativeEvent = { contentOffset: { x: 0, y }, contentSize, layoutMeasurement };
    await act(() => fireEvent.scroll(scroller, { nativeEvent }));
    await settle();
  }
  expect(scrollTo).not.toHaveBeenCalled();

  await turnTo({ width: 390, rowHeight: 300 });
  const { y } = ref.current!.getLayout(10)!;
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, y: y + 75, animated: false });
});
